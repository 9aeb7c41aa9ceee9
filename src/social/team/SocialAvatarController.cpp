/*
 * Lists the configured badges and writes the confirmed one into the draft with which the window
 * was opened.
 */
#include "social/team/SocialAvatarController.h"

#include "data/config/GameConfigManager.h"
#include "social/profile/SocialResouces.h"
#include "social/team/TeamDraft.h"

ENGINE_COMPONENT(SocialAvatarController);

void SocialAvatarController::OnShow() {
    UIPopWindows::OnShow();
    const auto& badges = GameConfigManager::Instance()->tableSocialAvatar.config;
    scrollAvatar->Clear();
    for (const SocialAvatarData& badge : badges)
        scrollAvatar->Add(badge.id)->imgIcon->sprite = SocialResouces::Instance()->GetTeamAvatarSprite(badge.icon);
    const auto* team = Args<TeamDraft>();
    // Without a draft, or with a badge that is not in the list, the first one is chosen.
    if (!(team && scrollAvatar->Choose((*team)->avatar_id)) && !badges.empty()) scrollAvatar->Choose(badges[0].id);
}

void SocialAvatarController::OnClickBtnConfirm() {
    const auto* team = Args<TeamDraft>();
    // The draft is shared with the opener, who sees the new badge through it; closing without
    // confirming leaves it untouched.
    if (team && scrollAvatar->Chosen()) (*team)->avatar_id = scrollAvatar->Chosen()->Id();
    OnClickBtnClose();
}
