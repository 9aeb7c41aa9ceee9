/*
 * Lets the owner change a draft of the team and sends it on confirmation. The form writes into the
 * shared draft, which is read when the button is pressed; success closes the window and a refusal
 * keeps it open with the draft intact.
 */
#include "social/team/TeamEditController.h"

#include "backend/client/APIOperations.h"
#include "framework/ui/Notices.h"
#include "framework/ui/Shortcuts.h"
#include "social/team/ChangeTeam.h"
#include "social/window/StepAside.h"

ENGINE_COMPONENT(TeamEditController);

static void OpenMyTeam() { UIUtils::OpenSocial({SOCIAL_TAB::MY_TEAM}); }

void TeamEditController::OnShow() {
    UIPopWindows::OnShow();
    onHideCallBack = OpenMyTeam;
    const auto* team = Args<TeamDraft>();
    // Opened without a draft, the form starts from an empty team.
    form->Show(team ? *team : std::make_shared<TeamData>());
}

void TeamEditController::OnClickBtnConfirm() {
    if (!form->HasGoodName(btnConfirm)) return;
    const TeamData& team = *form->Draft();
    // The answer may come after the window has closed or been destroyed, so both are checked.
    const auto isThere = [window = Ref(this)] { return window && IsOpen(*window); };
    const auto close = [window = Ref(this), isThere] {
        if (isThere()) window->OnClickBtnClose();
    };
    const auto tell = [isThere](const APIFailure& failure) {
        if (failure.IsRefused() && isThere()) UIUtils::UnexpectErrorNotice();
    };
    ChangeTeam(APITeamEdit(team.name, static_cast<int>(team.type), team.description, team.avatar_id, team.id,
                           team.require_star),
               isThere, close, tell);
}
