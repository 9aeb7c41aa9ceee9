#pragma once

#include "engine/base/Geometry.h"
#include "simulation/level/ModeGameplay.h"

class HierachyItemPart;

/// Teaches while a level is played, step by step. The level tells it what happens; what a step changes in the level,
/// the level reads from `tutorialSwitches`.
namespace TutorialManager {

/// Whether the level's tutorial runs.
bool HasTutorial();
/// Whether somebody is speaking on the screen.
bool IsBubbleActive();
bool IsPlayingTutorialMusic();

void OnInit(bool onSyncServer);
void OnSetupLevel();
void OnStartGameplay();
void OnQuitGameplay();
void Dispose();

void OnShowedFoodBubble(Vec2 barWorldPosition);
void OnChangedStateCooked();
void OnLostHeart();
void OnCloseMenu();

// True: the tutorial takes care of it, and the level does not.
bool OnBurnt(HierachyItemPart& part);
bool OnTrashed(HierachyItemPart& part);
bool OnCusLeaved();
bool OnBeforeShowWarningPopup_NMT_or_NMC(MODE_GAMEPLAY type);
bool OnAfterShowWarningPopup_NSC(MODE_GAMEPLAY type);

}  // namespace TutorialManager
