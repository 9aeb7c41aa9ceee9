#pragma once

#include <functional>
#include <string>

#include "data/level/ModeGameplay.h"
#include "engine/base/Geometry.h"
#include "engine/base/Static.h"
#include "engine/scene/SceneObject.h"

class HierachyItemPart;

/// Teaches while a level is played, step by step. The level tells it what happens; what a step changes in the level,
/// the level reads from `tutorialSwitches`.
namespace TutorialManager {

/// Whether a tutorial runs in the level.
bool HasTutorial();

void OnSetupLevel();
void OnStartGameplay();
/// The result comes.
void OnLevelCompleted();
void OnQuitGameplay();
void Dispose();
/// What the lesson points at has moved with the screen: its holes follow.
void PlaceAgain();

void OnShowedFoodBubble(const Ref<SceneObject>& bar);
void OnChangedStateCooked();
void OnLostHeart();
void OnCloseMenu();

/// Is called once, at the next tap beside what a lesson shows.
inline Static<std::function<void()>> OnTapBackgroundCallback;

// True: the tutorial takes care of it, and the level does not.
bool OnBurnt(HierachyItemPart& part);
bool OnTrashed(HierachyItemPart& part);
bool OnCusLeaved();
bool OnBeforeShowWarningPopup_NMT_or_NMC(MODE_GAMEPLAY type);
bool OnAfterShowWarningPopup_NSC(MODE_GAMEPLAY type);

// The speech bubble, also for the tutorials of the map

struct Speech {
    std::string content;  ///< a term
    Vec2 localPosition;
    Vec2 bubbleScale{1, 1};
    bool showTapToContinue = false;
    bool showEffect = true;  ///< it grows
};

/// Makes it, once. Throws when its bundle lacks it.
void LoadBundle();
/// Whoever speaks already stops first.
void ShowBubble(const Speech& speech);
/// For the next speech, so the bubble must be hidden. A button without text or action stays away.
void SetupButtons(const std::string& leftText, const std::string& rightText, std::function<void()> leftAction,
                  std::function<void()> rightAction);
/// `onComplete` is not called when nobody speaks.
void Hide(std::function<void()> onComplete = {}, bool hideEffect = false);
bool IsBubbleActive();

/// The music of the tutorials, in place of that of the level.
bool IsPlayingTutorialMusic();
void SetIsPlayingTutorialMusic(bool on);

}  // namespace TutorialManager
