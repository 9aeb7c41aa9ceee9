#pragma once

#include "engine/ui/InputField.h"
#include "framework/ui/UIPopWindows.h"

/// Where the player says by whom he was invited, which brings both a present.
class ReferalController final : public UIPopWindows {
    void OnClickBtnClaim();
    void Tell(const std::string& term, std::function<void()> onEnd = {});

    ActionButton btnClaim{this, "btnClaim", &ReferalController::OnClickBtnClaim};
    Child<InputField> inputReferal{this, "inputReferal"};
};
