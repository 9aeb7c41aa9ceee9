#pragma once

#include "framework/ui/ActionButton.h"
#include "social/team/TeamList.h"
#include "social/window/SocialTabController.h"

/// The tab with teams that the player could join.
class JoinTeamController final : public SocialTabController {
public:
    void Init(const std::any& data) override;

private:
    Child<TeamList> scrollRect{this, "scrollRect"};
};

/// Leads from a tab to the search for teams, and back.
class TeamSearchButton final : public Component {
private:
    void OnClickBtnSearch();

    ActionButton btnSearch{this, ".", &TeamSearchButton::OnClickBtnSearch};
};
