#pragma once

#include "data/level/BoostType.h"
#include "framework/ui/ChoiceCards.h"
#include "framework/ui/UIPopWindows.h"

/// Where the player picks the booster to ask the team for. It is opened with an `OnSend`.
class ChooseBoostController final : public UIPopWindows {
public:
    using OnSend = std::function<void(BOOST_TYPE)>;

    void OnShow() override;

private:
    void OnClickBtnSend();

    Child<ChoiceCards> boosters{this, "boosters"};
    ActionButton btnSend{this, "btnSend", &ChooseBoostController::OnClickBtnSend};
};
