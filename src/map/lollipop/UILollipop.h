/*
 * Declares the popup of the lollipop machine and the effect that it starts on collecting. The
 * popup changes between waiting and ready, and between upgradable and full; the effect is made
 * from a template and removes itself.
 */
#pragma once

#include "engine/scene/Template.h"
#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"

/// The lollipop machine: collect what it has made, or make it better.
class UILollipop final : public UIPopWindows {
protected:
    void UpdateUI() override;

private:
    void OnInitData();
    void CreateObjCandy(int number);
    void CheckShowButtonClaim();
    void OnClickButtonUpgrade();
    void OnClickButtonCollect();
    void OnCreateFxClaim(int number);

    ActionButton btnUpgrade{this, "btnUpgrade", &UILollipop::OnClickButtonUpgrade};
    ActionButton btnCollect{this, "btnCollect", &UILollipop::OnClickButtonCollect};
    // Shown while the batch is being made; btnCollect is shown once it is ready, never both.
    Child<SceneObject> btnTime{this, "btnTime"};
    Child<Text> txtTime{this, "btnTime/txtTime"}, txtTimeCurrent{this, "txtTimeCurrent"};
    Child<Text> txtTimeUpgrade{this, "txtTimeUpgrade"}, txtPrice{this, "btnUpgrade/price/value"};
    Child<Text> txtNumCurrent{this, "txtNumCurrent"}, txtNumNext{this, "txtNumNext"};
    Child<SceneObject> groupNextUpdateTime{this, "groupNextUpdateTime"},
        groupNextUpgradeNum{this, "groupNextUpgradeNum"};
    // Just one of the two is active, depending on whether BetterMachine finds a row.
    Child<SceneObject> groupUpgrade{this, "groupUpgrade"}, groupFull{this, "groupFull"};
    Child<SceneObject> parentLollipop{this, "parentLollipop"};
    Child<Template> objLollipop{this, "objLollipop"}, fxLollipop{this, "FxLollipop"};
};

/// What was collected rises from the machine and fades.
class FxLollipop final : public Component {
public:
    // Sets the length of both the rise and the fade.
    Field<float> timeFly{this, "timeFly", 1.0f};

    void StartMove(int numberLollipop);

private:
    Child<Text> txtNumber{this, "txtNumber"};
};
