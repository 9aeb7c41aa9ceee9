/*
 * Holds two lists of teams in one tab, with a button and a marker for each; once Init has run, one
 * list is on and the other off.
 */
#pragma once

#include "engine/ui/Text.h"
#include "framework/ui/ActionButton.h"
#include "social/team/TeamList.h"
#include "social/window/SocialTabController.h"

/// The tab with the best teams: of the world, or of the player's country.
class TopTeamController final : public SocialTabController {
public:
    // Coming back to the tab starts on the world list again, whichever was chosen before; what the
    // opener brought is ignored.
    void Init(const std::any&) override { OnClickBtnGlobal(); }

private:
    void OnClickBtnGlobal();
    void OnClickBtnCountry();
    void Choose(bool isGlobal);

    Child<TeamList> topGlobal{this, "topGlobal"}, topCountry{this, "topCountry"};
    Child<SceneObject> globalChosen{this, "btnGlobal/chosen"}, countryChosen{this, "btnCountry/chosen"};
    Child<Text> txtCountry{this, "btnCountry/label"};
    ActionButton btnGlobal{this, "btnGlobal", &TopTeamController::OnClickBtnGlobal};
    ActionButton btnCountry{this, "btnCountry", &TopTeamController::OnClickBtnCountry};
};
