/*
 * Declares the tab that shows a team's members and reloads them when isLoaded has been reset.
 */
#pragma once

#include "engine/ui/Text.h"
#include "framework/ui/ActionButton.h"
#include "social/team/APITeamMeResult.h"
#include "social/team/MemberList.h"
#include "social/window/SocialTabController.h"

/// The tab with the members of the player's team.
class MyTeamController final : public SocialTabController {
public:
    void Init(const std::any& data) override;
    void ResetData() override;

    void OnCreate() override;

private:
    // `members` may be empty while they are still unknown; the count then comes from `team`.
    void Show(const TeamData& team, const std::vector<MemberData>& members);
    void OnClickBtnAbout();

    Child<MemberList> scrollMember{this, "scrollMember"};
    Child<SceneObject> noInternetMsg{this, "scrollMember/noInternetMsg"};
    Child<Text> txtMembers{this, "txtMembers"};
    ActionButton btnAbout{this, "btnAbout", &MyTeamController::OnClickBtnAbout};
    // True once a list of members has come for the present team.
    bool isLoaded = false;
};
