#pragma once

#include "framework/ui/UIPopWindows.h"
#include "social/team/TeamCard.h"

/// What there is to know of the player's own team. A member leaves it here, and its owner goes on to change it.
class TeamAboutController final : public UIPopWindows {
public:
    void OnShow() override;

private:
    void OnClickBtnEdit();
    void OnClickBtnLeave();

    Child<TeamCard> card{this, "card"};
    ActionButton btnEdit{this, "btnEdit", &TeamAboutController::OnClickBtnEdit};
    ActionButton btnLeave{this, "btnLeave", &TeamAboutController::OnClickBtnLeave};
};
