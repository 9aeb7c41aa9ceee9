#pragma once

#include "framework/ui/ChoiceCards.h"
#include "framework/ui/UIPopWindows.h"

/// Where an owner picks the badge of a team. It is opened with a `TeamDraft`.
class SocialAvatarController final : public UIPopWindows {
public:
    void OnShow() override;

private:
    void OnClickBtnConfirm();

    Child<ChoiceCards> scrollAvatar{this, "scrollAvatar/content"};
    ActionButton btnConfirm{this, "btnConfirm", &SocialAvatarController::OnClickBtnConfirm};
};
