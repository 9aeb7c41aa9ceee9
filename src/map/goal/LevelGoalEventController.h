/*
 * Declares the popup between the weekly event and its endless run. UpdateUI fills the bound
 * children, and the two buttons call the private click handlers.
 */
#pragma once

#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"
#include "level_ui/popups/UsingPrePlayBoost.h"
#include "map/goal/EventBoard.h"

/// Before the endless run of the weekly event.
class LevelGoalEventController final : public UIPopWindows {
public:
    /// Back to the event.
    void OnClickBtnClose() override;

protected:
    void UpdateUI() override;

private:
    void OnClickBtnPlay();
    void OnClickBtnUpgrade();
    void LoadEndless();

    Child<Text> txtTitle{this, "txtTitle"};
    Child<Image> imgCoin{this, "imgCoin"};
    Children<SceneObject> conditions{this, "conditions"};
    Child<SceneObject> iconNoteUpgrade{this, "iconNoteUpgrade"};
    Child<EventBoard> board{this, "board"};
    // LoadEndless calls each of these just before the run, so a booster card added to the scene
    // under this name takes part without new code.
    Children<UsingPrePlayBoost> boosters{this, "boosters"};
    ActionButton btnPlay{this, "btnPlay", &LevelGoalEventController::OnClickBtnPlay};
    ActionButton btnUpgrade{this, "btnUpgrade", &LevelGoalEventController::OnClickBtnUpgrade};
};
