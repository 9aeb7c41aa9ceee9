#pragma once

#include "framework/ui/UIPopWindows.h"
#include "social/team/TeamForm.h"

/// Where the owner changes the team. It is opened with a `TeamDraft`, a copy of the team.
class TeamEditController final : public UIPopWindows {
public:
    void OnShow() override;

private:
    void OnClickBtnConfirm();

    Child<TeamForm> form{this, "form"};
    ActionButton btnConfirm{this, "btnConfirm", &TeamEditController::OnClickBtnConfirm};
};
