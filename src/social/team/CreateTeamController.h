#pragma once

#include "backend/client/APIResultBase.h"
#include "social/team/TeamForm.h"
#include "social/window/SocialTabController.h"

/// The tab in which the player founds a team. The window may bring a `TeamDraft` that was begun before.
class CreateTeamController final : public SocialTabController {
public:
    void Init(const std::any& data) override;

private:
    void OnClickBtnCreate();
    void OnFailed(const APIFailure& failure);

    Child<TeamForm> form{this, "form"};
    Child<Text> txtCost{this, "btnCreate/price/value"};
    ActionButton btnCreate{this, "btnCreate", &CreateTeamController::OnClickBtnCreate};
};
