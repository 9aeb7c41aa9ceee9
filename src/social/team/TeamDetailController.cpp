/*
 * Shows one team with its members and lets the player ask to join or take the request back.
 * Neither answer changes the buttons directly: both make `SocialManager` load the player's team
 * again and raise its event, and `OnTeamData` then updates the buttons or moves on to the chat.
 * The requests belong to the manager rather than to the window, so their answers still count after
 * it has closed.
 */
#include "social/team/TeamDetailController.h"

#include <algorithm>

#include "backend/client/APIOperations.h"
#include "backend/client/AskAndWait.h"
#include "data/account/DataLoginUtils.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/core/EventManager.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/Notices.h"
#include "framework/ui/Shortcuts.h"
#include "social/team/PlayerName.h"
#include "social/team/SocialManager.h"
#include "social/window/SocialTips.h"
#include "social/window/StepAside.h"

ENGINE_COMPONENT(TeamDetailController);

void TeamDetailController::OnCreate() {
    EventManager::onTeamDataEvent->Add(this, [this](const TeamData*, const TeamData*) { OnTeamData(); });
}

void TeamDetailController::OnShow() {
    UIPopWindows::OnShow();
    if (const auto* found = Args<APITeamMeResult>()) SetData(*found);
}

void TeamDetailController::SetData(const APITeamMeResult& found) {
    // A missing record gives an empty team and a missing member list an empty list, so nothing of
    // a team shown earlier remains.
    teamData = found.team_info.record.value_or(TeamData());
    card->Show(teamData);
    NeedCheckJoinTeam();
    std::vector<MemberData> members = found.mem.record.value_or(std::vector<MemberData>());
    // Most stars first; members with equal stars keep the order in which they came.
    std::ranges::stable_sort(members, std::greater(), &MemberData::star);
    scrollMembers->Show(std::move(members), teamData.owner_id);
}

/// Whether the player is in this team, waits to be let in, or could ask to.
void TeamDetailController::NeedCheckJoinTeam() {
    const TeamData* mine = SocialManager::GetMyTeamData();
    // The player's status matters here just for the same team. Someone who is in team 7 and looks
    // at team 9 gets -1 and sees the join button, while a request waiting for team 9 gives 1 and
    // shows cancel.
    const int status = mine && mine->id == teamData.id ? mine->join_status : -1;
    btnCancel->Owner().SetActive(status == 1);
    btnJoin->Owner().SetActive(status != 0 && status != 1);
}

void TeamDetailController::OnTeamData() {
    NeedCheckJoinTeam();
    if (!IsOpen(*this) || !SocialManager::Instance()->IsJoinTeam()) return;
    // Emptied before hiding, so that the way back to the list isn't taken while the chat opens.
    onHideCallBack = {};
    OnHide();
    UIUtils::OpenSocial({SOCIAL_TAB::CHAT});
}

// The conditions are checked from the outside in: connection, stars, room, name. With room for 50,
// a team of 49 passes and one of 50 is refused. A player who is already in a team must confirm
// before `Join` runs.
void TeamDetailController::OnClickBtnJoin() {
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    if (DataManager::GetDataModel().currency.TotalStars() < teamData.require_star)
        return SocialTips::Refuse(btnJoin, "Social/TipText_dont_have_star");
    if (teamData.member >= GameConfigManager::Instance()->tableSocial.totalMemberInTeam)
        return SocialTips::Refuse(btnJoin, "Social/this_team_is_full_msg");
    if (!PlayerName::IsOwn()) {
        // The window steps aside with the result it was opened with, so it can show the same team
        // afterwards.
        return SocialTips::Refuse(btnJoin, "Social/you_must_change_your_name",
                                  [this] { PlayerName::Change(StepAside(*this, *Args<APITeamMeResult>())); });
    }
    if (!SocialManager::Instance()->IsJoinTeam()) return Join();
    UIUtils::ShowMsgBox({.title = "Notice",
                         .message = "Social/leave_team_msg",
                         .yesText = "btn_yes",
                         .noText = "btn_no",
                         .chooseYes = [window = Ref(this)] {
                             if (window) window->Join();
                         }});
}

void TeamDetailController::Join() {
    // The team counts even if the window has closed in the meantime.
    const auto joined = [id = teamData.id] {
        SocialManager::Instance()->LoadTeamDatas({}, true);
        GameAnalyticManager::TrackEvent("TeamJoin", {{"user_id", DataLoginUtils::SyncUserId()}, {"team_id", id}});
    };
    // The backend's own message is shown at the button, and just for a refusal; a lost answer gets
    // no word from here.
    const auto refused = [window = Ref(this)](const APIFailure& failure) {
        if (window && failure.IsRefused()) SocialTips::Tell(*window->btnJoin, failure.Message());
    };
    AskAndWait(SocialManager::Instance(), {.atMost = 3, .at = scrollMembers->Owner().Position()},
               APITeamJoin(teamData.id, 1), joined, refused);
}

// A refusal is handled like success, because the request may no longer exist. If the player has
// been let in meanwhile, the reload finds that out and `OnTeamData` leads to the chat.
void TeamDetailController::OnClickBtnCancel() {
    const auto cancelled = [] { SocialManager::Instance()->LoadTeamDatas({}, true); };
    const auto failed = [window = Ref(this), cancelled](const APIFailure& failure) {
        if (failure.IsRefused()) return cancelled();  // it was answered, or the team has ended
        if (window && IsOpen(*window)) UIUtils::UnexpectErrorNotice();
    };
    AskAndWait(SocialManager::Instance(), {}, APITeamCancel(teamData.id, 1), cancelled, failed);
}
