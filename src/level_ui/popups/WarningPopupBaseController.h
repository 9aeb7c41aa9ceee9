#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "simulation/level/GameplayPopupBaseController.h"

/// The level is about to be lost, and the player may go on: with more time, with more customers, or with a second
/// chance after a condition has failed. That costs a stored continue or gems. Who declines has lost.
class WarningPopupBaseController final : public GameplayPopupBaseController {
public:
    GAMEPLAY_POPUP_TYPE Kind() const override { return GAMEPLAY_POPUP_TYPE::WARNING; }
    Vec2 ButtonWolrdPosition() const override { return warningPopupDealButton->Owner().Position(); }
    void OnClickBtnClose() override;
    void OnClickBtnOutSide() override {}

    void OnCreate() override;

protected:
    void UpdateUI() override;

private:
    void Setups();
    void OnPressed_Deal();

    Child<Text> warningPopupGameplayStatusText{this, "status/value"};
    Child<Image> statusIcon{this, "status/icon"};
    Child<Text> warningPopupReasonText{this, "reason"};
    ActionButton warningPopupDealButton{this, "btnDeal", &WarningPopupBaseController::OnPressed_Deal};
    Child<Text> warningPopupDealText{this, "txtPrice"};
    Child<SceneObject> gemGo{this, "gem"};         ///< beside the price
    Child<SceneObject> iconNumber{this, "count"};  ///< of stored continues
    Child<Text> txtNumBoost{this, "count/value"};
};
