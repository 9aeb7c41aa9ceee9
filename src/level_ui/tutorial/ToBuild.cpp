// Bodies that are still to be built.
#include "level_ui/tutorial/TutorialManager.h"
#pragma GCC diagnostic ignored "-Wunused-parameter"
#pragma GCC diagnostic ignored "-Wshadow"

// The void bodies do nothing and the bool ones return `{}`, which is false: a caller hears that no
// tutorial music plays and that no tutorial took care of its event. No body reads its arguments or
// keeps state, so the order of calls makes no difference.
bool TutorialManager::IsPlayingTutorialMusic() { return {}; }
void TutorialManager::OnInit(bool onSyncServer) {}
void TutorialManager::OnSetupLevel() {}
void TutorialManager::OnStartGameplay() {}
void TutorialManager::OnQuitGameplay() {}
void TutorialManager::Dispose() {}
void TutorialManager::OnShowedFoodBubble(Vec2 barWorldPosition) {}
void TutorialManager::OnChangedStateCooked() {}
void TutorialManager::OnLostHeart() {}
void TutorialManager::OnCloseMenu() {}
bool TutorialManager::OnBurnt(HierachyItemPart& part) { return {}; }
bool TutorialManager::OnTrashed(HierachyItemPart& part) { return {}; }
bool TutorialManager::OnCusLeaved() { return {}; }
bool TutorialManager::OnBeforeShowWarningPopup_NMT_or_NMC(MODE_GAMEPLAY type) { return {}; }
bool TutorialManager::OnAfterShowWarningPopup_NSC(MODE_GAMEPLAY type) { return {}; }
