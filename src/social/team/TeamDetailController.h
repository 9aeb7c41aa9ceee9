#pragma once

#include "framework/ui/UIPopWindows.h"
#include "social/team/APITeamMeResult.h"
#include "social/team/MemberList.h"
#include "social/team/TeamCard.h"

/// A team with its members, which the player may join from here. It is opened with an `APITeamMeResult`.
class TeamDetailController final : public UIPopWindows {
public:
    void OnCreate() override;
    void OnShow() override;

private:
    void SetData(const APITeamMeResult& found);
    void NeedCheckJoinTeam();
    void OnTeamData();
    void OnClickBtnJoin();
    void OnClickBtnCancel();
    void Join();

    Child<TeamCard> card{this, "card"};
    Child<MemberList> scrollMembers{this, "scrollMembers"};
    ActionButton btnJoin{this, "btnJoin", &TeamDetailController::OnClickBtnJoin};
    ActionButton btnCancel{this, "btnCancel", &TeamDetailController::OnClickBtnCancel};
    TeamData teamData;
};
