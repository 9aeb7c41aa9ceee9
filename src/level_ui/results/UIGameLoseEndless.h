/*
 * Declares the window for the end of an endless run, where a panel with the reason gives way to a
 * panel with the scores.
 */
#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"

/// An endless run is over: first why, then how much it was worth.
class UIGameLoseEndless final : public UIPopWindows {
public:
    void OnEnable() override;

private:
    void ShowReason();
    void ShowScores();
    void OnClickButtonGreat();

    // One replaces the other within the same window.
    Child<SceneObject> panelFail{this, "panelFail"}, panelWin{this, "panelWin"};
    Child<SceneObject> confetti{this, "confetti"};
    Child<Image> iconFail{this, "iconFail"};
    // Shown when the run earned at least one coin.
    Child<SceneObject> mcWin{this, "mcWin"};
    Child<Text> txtFail{this, "txtFail"}, txtRun{this, "txtRun"};
    Child<Text> txtCurrentScore{this, "txtCurrentScore"}, txtBestScore{this, "txtBestScore"};
    // Goes straight to the scores; the window stays open.
    ActionButton btnNextFail{this, "btnNextFail", &UIGameLoseEndless::ShowScores};
    ActionButton btnGreat{this, "btnGreat", &UIGameLoseEndless::OnClickButtonGreat};
    Children<Image> coins{this, "coins"};
};
