/*
 * Declares the screen of a lost level. The buttons call its private handlers, and OnEnable fills
 * the rest through the Show methods. What is shown comes from the level state and the current
 * level row, so the class itself holds just scene parts and tuning values.
 */
#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"
#include "level_ui/popups/UsingPrePlayBoost.h"

/// The level is lost: what was missing, what might help, and another try.
class UIGameLose final : public UIPopWindows {
public:
    void OnEnable() override;

private:
    void ShowGoal();
    void ShowRecommendation(bool isTimeLevel);
    void ShowHelp();
    void MarkKitchen();
    void OnClickButtonReplay();
    void OnClickCancel();
    void OnClickUpgrade();

    Child<Text> txtLevel{this, "txtLevel"}, txtGoal{this, "txtGoal"}, txtReason{this, "txtReason"};
    Child<Image> imgTypeLevel{this, "imgTypeLevel"}, iconDoneGoal{this, "iconDoneGoal"};
    // Matched by index with LevelCondition::all.
    Children<Image> conditions{this, "conditions"};  ///< the first child of each is its tick or cross
    Child<SceneObject> bubbleRecoment{this, "bubbleRecoment"};
    Child<Image> imgBoostRecoment{this, "imgBoostRecoment"};
    Child<Text> txtRecoment{this, "txtRecoment"};
    Child<SceneObject> window{this, "window"}, help{this, "help"};  ///< boosters for another try
    // Replaces the height of the window when the booster section is hidden.
    Field<float> heightWithoutHelp{this, "heightWithoutHelp"};
    Children<UsingPrePlayBoost> boosters{this, "boosters"};
    Child<SceneObject> lostLife{this, "lostLife"}, upgradeRedDot{this, "upgradeRedDot"};
    ActionButton btnRetry{this, "btnRetry", &UIGameLose::OnClickButtonReplay};
    ActionButton btnCancel{this, "btnCancel", &UIGameLose::OnClickCancel};
    ActionButton btnUpgrade{this, "btnUpgrade", &UIGameLose::OnClickUpgrade};
    // Shared by the goal and the conditions.
    Field<SpritePtr> iconDone{this, "iconDone"}, iconError{this, "iconError"};
};
