#include "social/team/JoinTeamController.h"

#include "backend/client/APIOperations.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "social/window/StepAside.h"

ENGINE_COMPONENT(JoinTeamController);
ENGINE_COMPONENT(TeamSearchButton);

void JoinTeamController::Init(const std::any&) {
    // Who comes back from a team goes on where the list was left.
    scrollRect->IsLoaded() ? scrollRect->Refresh() : scrollRect->LoadOnce(APITeamOfferJoin());
}

void TeamSearchButton::OnClickBtnSearch() {
    const auto comeBack = StepAside(*this);
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UITeamSearch, {.onHideCallBack = comeBack});
}
