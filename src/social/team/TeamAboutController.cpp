/*
 * Shows the player's own team, first from what `SocialManager` holds and then again with the
 * backend's answer. Editing hands a copy of the team to another window. Leaving goes through a
 * message box to `Leave`, which sends the request and sorts its outcome into gone or still a
 * member; the way back from `StepAside` is carried along until one of these is known.
 */
#include "social/team/TeamAboutController.h"

#include "backend/client/APIOperations.h"
#include "backend/client/AskAndWait.h"
#include "data/account/DataLoginUtils.h"
#include "engine/time/Clock.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/Notices.h"
#include "framework/ui/Shortcuts.h"
#include "framework/ui/UIConstants.h"
#include "social/team/APITeamMeResult.h"
#include "social/team/ChangeTeam.h"
#include "social/team/SocialManager.h"
#include "social/team/TeamDraft.h"
#include "social/window/StepAside.h"

ENGINE_COMPONENT(TeamAboutController);

void TeamAboutController::OnShow() {
    UIPopWindows::OnShow();
    const TeamData* mine = SocialManager::GetMyTeamData();
    if (!mine) return;
    card->Show(*mine);
    btnEdit->Owner().SetActive(mine->owner_id == DataLoginUtils::SyncUserId());
    if (!GameUtils::HasInternet()) return;
    // The card is already filled, so a lost answer or one without a record leaves the known values
    // standing.
    AskAndWait(this, {}, APITeamGetInfo(mine->id), [this](const APITeamMeResult& found) {
        if (found.team_info.record) card->Show(*found.team_info.record);
    });
}

void TeamAboutController::OnClickBtnEdit() {
    const TeamData* mine = SocialManager::GetMyTeamData();
    if (!mine) return;
    StepAside(*this);  // the other one knows its own way back
    // A copy, so that what the owner types doesn't reach the manager's team before the backend has
    // agreed.
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UITeamEdit, {.args = std::make_shared<TeamData>(*mine)});
}

static void Leave(int team, const std::function<void()>& comeBack) {
    // Whoever has waited longer is elsewhere by now.
    const auto isThere = [until = Clock::Real() + 10] { return Clock::Real() < until; };
    // The team is reset however late the answer is, while the window change depends on the time:
    // asked at 100, an answer at 112 clears the team but opens nothing.
    const auto left = [isThere] {
        SocialManager::Instance()->ResetData();
        if (isThere()) UIUtils::OpenSocial({SOCIAL_TAB::CREATE_TEAM});
    };
    const auto stay = [isThere, comeBack] {
        if (isThere()) UIUtils::UnexpectErrorNotice(comeBack);
    };
    const auto failed = [left, stay](const APIFailure& failure) {
        if (!failure.IsRefused()) return stay();
        // Perhaps the player is out already.
        SocialManager& mine = *SocialManager::Instance();
        // A refusal doesn't tell whether the player is still a member, so the team is loaded again
        // and `IsJoinTeam` decides; with no answer to that either, the player is taken to have
        // stayed.
        mine.LoadTeamDatas([&mine, left, stay] { mine.IsJoinTeam() ? stay() : left(); }, true, stay);
    };
    ChangeTeam(APITeamLeave(team, 1), isThere, left, failed);
}

void TeamAboutController::OnClickBtnLeave() {
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    const TeamData* mine = SocialManager::GetMyTeamData();
    if (!mine) return;
    const auto comeBack = StepAside(*this);
    // Each way out of the box except yes leads straight back. The id is copied because the team
    // may be replaced while the box is open.
    UIUtils::ShowMsgBox({.title = "Social/msgbox_leave_team_title",
                         .message = "Social/msgbox_leave_team_msg",
                         .yesText = "Social/msgbox_leave_team_yes",
                         .noText = "Social/msgbox_leave_team_no",
                         .chooseYes = [team = mine->id, comeBack] { Leave(team, comeBack); },
                         .chooseNo = comeBack,
                         .chooseClose = comeBack,
                         .chooseOutside = comeBack,
                         .colorBtnLeft = ColorType::Red,
                         .colorBtnRight = ColorType::Green});
}
