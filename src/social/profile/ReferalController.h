#pragma once

#include "engine/ui/InputField.h"
#include "framework/ui/UIPopWindows.h"

/// Where the player says by whom he was invited, which brings both a present.
class ReferalController final : public UIPopWindows {
protected:
    void InitBtnEvents() override { btnClaim->Clicked.Set(this, &ReferalController::OnClickBtnClaim); }

private:
    void OnClickBtnClaim();
    void Tell(const std::string& term, std::function<void()> onEnd = {});

    Child<Button> btnClaim{this, "btnClaim"};
    Child<InputField> inputReferal{this, "inputReferal"};
};
