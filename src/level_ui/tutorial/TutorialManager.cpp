/*
 * Runs at most one tutorial at a time, the level's own or a general one, as a list of steps that
 * each wait for an event. The level reports through the On functions, and most of these pass the
 * event to SetupStep, which finds the step that is due, moves the index on and gives the step to
 * Apply. OnSetupLevel has to come first: it clears what the last level left in `state` and loads
 * the new tutorial. OnQuitGameplay ends it through Leave, which also takes away holes, speech and
 * music.
 */
#include "level_ui/tutorial/TutorialManager.h"

#include <algorithm>
#include <memory>

#include "content/audio/AudioConstant.h"
#include "content/audio/AudioManager.h"
#include "engine/time/Tween.h"
#include "framework/core/ExceptionMan.h"
#include "level_ui/focus/UIFocusHelper.h"
#include "level_ui/hud/UIManager.h"
#include "level_ui/tutorial/TutorialSteps.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/kitchen/HierachyItemPart.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/level/TutorialSwitches.h"
#include "simulation/restaurant/ConfigsManager.h"

using Gameplay::ConfigsManager;
using namespace GlobalKorvanes;

namespace TutorialManager {

namespace {

/// The tutorial that runs, if any, and what it has seen of the level.
struct State {
    std::shared_ptr<const TutorialData> data;
    // Points into `data`, so both are set and cleared together. Null means that no tutorial runs.
    const TutorialStepsForLevel* current = nullptr;
    std::size_t currentStepIndex = 0;  // of the step that comes next
    // Stays None while the level's own tutorial runs; MarkFinished chooses by it what to mark.
    TutorialEvent tutingGeneral = TutorialEvent::None;
    int run = 0;  // counts the tutorials
    // True while Apply runs, so that a step can't set off another one.
    bool isSettingUp = false;

    int foodBubbleShowCount = 0;
    Ref<SceneObject> lastShowedFoodBubbleBar;
    bool playedFirstBubbleSound = false;
};
Static<State> state;

constexpr GameplayFile::Texts missingFile{"TutorialManager - File not found: ",
                                          "TutorialManager - File not found (res): "};

GameplayFile FileOfRestaurant() {
    return GameplayFile::OfRestaurant(levelState->CurrentRestaurant, "Tutorials", missingFile);
}

// An unusable file or an unknown level throws before `state` is touched. The entry found must have
// steps, so index 0 exists right afterwards, and FindStep counts on that.
void Begin(const GameplayFile& file, int level, int stage, const char* missing) {
    auto data = std::make_shared<const TutorialData>(file.Read<TutorialData>());
    if (data->bubbles.empty() || data->steps.empty()) file.Refuse(file.Text(), "bubbles or steps are missing");
    const auto found = std::ranges::find_if(data->steps, [&](const auto& each) {
        return each.level == level && each.stage == stage && !each.steps.empty();
    });
    if (found == data->steps.end()) throw ExceptionMan::GetException_File(file.Path(), {missing});
    // Moving the shared pointer below leaves the data where it is, so this address stays good.
    state->current = &*found;
    state->data = std::move(data);
    state->currentStepIndex = 0;
    ++state->run;
    LoadBundle();
}

// Only forgets the tutorial: what is on the screen is for the caller to hide. The index can stay,
// as Begin resets it.
void End() {
    state->data = nullptr;
    state->current = nullptr;
    state->tutingGeneral = TutorialEvent::None;
    ++state->run;
}

/// General tutorials come once, the first time that their event happens, in any level.
bool BeginGeneral(TutorialEvent event) {
    // One general tutorial doesn't interrupt another; the event is simply not answered.
    if (state->tutingGeneral != TutorialEvent::None || APIManager::IsFinishedTutorial(event)) return false;
    const auto& all = ConfigsManager::Instance().Main.generalTutorialConfigs;
    const auto found = std::ranges::find(all, event, &GeneralTutorialConfig::trigger);
    if (found == all.end()) return false;
    if (HasTutorial()) LetGo();  // the level's own one makes room, and comes again
    Begin(GameplayFile::General("Tutorials", missingFile), found->id, 0, "Could not find steps data of Tutorial (Gen)");
    // Set after Begin, so a file that fails to load doesn't block the general tutorials that
    // follow.
    state->tutingGeneral = event;
    return true;
}

/// The step that the event sets up; none when nobody waits for it.
const TutorialStep* FindStep(TutorialEvent event) {
    // Looks the step up at each use, because BeginGeneral may have replaced `current` in between.
    const auto step = [] { return &state->current->steps[state->currentStepIndex]; };
    const bool isDue =
        HasTutorial() && state->currentStepIndex < state->current->steps.size() && step()->trigger == event;
    // An event that the running tutorial isn't waiting for may still start a general one, whose
    // first step is then taken.
    if (!isDue && !BeginGeneral(event)) return nullptr;
    // If a step wants order 2, the event of order 1 gives null and the index stays put; the next
    // order brings the count to 2 and the step is set up.
    const bool isOtherBubble =
        step()->trigger == TutorialEvent::FoodBubbleShowed && step()->foodBubbleShowCount != state->foodBubbleShowCount;
    return isOtherBubble ? nullptr : step();
}

void HideAll() {
    Hide();
    UIFocusHelper::Instance()->HideForcus();
}

/// Nothing of a tutorial outlives its level.
void Leave() {
    End();
    HideAll();
    SetIsPlayingTutorialMusic(false);
    // A step with `disableInteractions` may have turned them off, and no later step would turn
    // them on again.
    UIManager::Instance()->SetIsActiveInteractions(true);
}

// Must come before End, which resets `tutingGeneral`; a general tutorial would otherwise be marked
// as the level's.
void MarkFinished() {
    const LevelState& level = *levelState;
    if (state->tutingGeneral == TutorialEvent::None)
        APIManager::SetFinishedTutorial(level.CurrentRestaurant, level.CurrentLevel, level.CurrentClass);
    else
        APIManager::SetFinishedTutorial(state->tutingGeneral);
}

}  // namespace

bool HasTutorial() { return state->current; }
Vec2 LastShowedFoodBubbleBarPos() {
    return state->lastShowedFoodBubbleBar ? state->lastShowedFoodBubbleBar->Position() : Vec2();
}
Error FileError(const std::string& what) { return ExceptionMan::GetException_File(FileOfRestaurant().Path(), {what}); }

bool SetupStep(TutorialEvent tutorialEvent, const Ref<HierachyItemPart>& value) {
    // Events that come meanwhile are dropped, not kept for later.
    if (state->isSettingUp) return false;  // the step itself made it happen
    const TutorialStep* const step = FindStep(tutorialEvent);
    if (!step) return false;
    // Moved on before Apply, so a step that throws is used up and not tried again.
    ++state->currentStepIndex;
    const std::shared_ptr<const TutorialData> data = state->data;  // the step may end the tutorial
    // The destructor clears the flag even when Apply throws; if it stayed set, SetupStep would
    // refuse every later event.
    struct Busy {
        Busy() { state->isSettingUp = true; }
        ~Busy() { state->isSettingUp = false; }
    } busy;
    Apply(*step, *data, value);
    if (IsBubbleActive() && !state->playedFirstBubbleSound) {
        state->playedFirstBubbleSound = true;
        AudioManager::PlayMusicNormal(TypeAudio::Gameplay_FirstBubbleTutorialShow);
    }
    return true;
}

// With `turnAllOff` false the tutorial is marked and its music stops, but `current` stays and
// later steps still come.
void SetFinish(bool turnAllOff) {
    if (!HasTutorial()) return;
    MarkFinished();
    const bool isPaused = *AudioConstant::stateAudio == StateAudio::Pause;  // then all sounds come back together
    if (!isPaused) APIManager::IsActiveBackgroudMusic(true, false, true);
    SetIsPlayingTutorialMusic(false);
    if (!turnAllOff) return;
    End();
    Hide({}, true);
    UIFocusHelper::Instance()->HideForcus();
}

void FireCatchUp(float seconds) {
    // `run` goes up at Begin and at End. A delay started in run 3 finds 4 once that tutorial has
    // ended, and does nothing.
    Delay(seconds, [run = state->run] {
        if (run == state->run) SetupStep(TutorialEvent::CatchUp);
    });
}

void OnSetupLevel() {
    // Comes before the early return below, so a level without a tutorial also starts clear of the
    // last one.
    Leave();
    ConfigsManager::Instance().SetPreventTut();
    tutorialSwitches = TutorialSwitches();
    state->foodBubbleShowCount = 0;
    state->playedFirstBubbleSound = false;
    const LevelState& level = *levelState;
    if (!ConfigsManager::Instance().CurrentHasTutorial() ||
        APIManager::IsFinishedTutorial(level.CurrentRestaurant, level.CurrentLevel, level.CurrentClass))
        return;
    Begin(
        FileOfRestaurant(), level.CurrentLevel, level.CurrentClass,
        "Could not find steps data of Tutorial of current level (Try to repack Tutorial.json / GameplayConfigs.json)");
    SetupStep(TutorialEvent::SetupLevel);
}

void OnStartGameplay() {
    SetupStep(TutorialEvent::StartGameplay);
    // Asked after the step, which may have finished the tutorial; then its music must stay off.
    if (HasTutorial()) SetIsPlayingTutorialMusic(true);
}

// The tutorial itself stays, so OnQuitGameplay can still mark it by `breakMakesFinish`.
void OnLevelCompleted() { HideAll(); }

void OnQuitGameplay() {
    // Before Leave, which drops `current`.
    if (HasTutorial() && state->current->breakMakesFinish) MarkFinished();
    Leave();
}

void Dispose() { End(); }

void OnShowedFoodBubble(const Ref<SceneObject>& bar) {
    // Bar and count are updated first: FindStep compares the count, and a hole of the step may lie
    // over this bar. The first order of a level counts as 1.
    state->lastShowedFoodBubbleBar = bar;
    ++state->foodBubbleShowCount;
    SetupStep(TutorialEvent::FoodBubbleShowed);
}
void OnChangedStateCooked() { SetupStep(TutorialEvent::ChangedStateCooked); }
void OnLostHeart() { SetupStep(TutorialEvent::GameplayLostHeart); }
void OnCloseMenu() { SetupStep(TutorialEvent::CloseMenu); }

bool OnBurnt(HierachyItemPart& part) {
    // In this mode the lesson on burnt food waits until the one about the warning popup is
    // finished. Until then the result is false and the level deals with the burning.
    const bool isWarnedFirst = GameplayManager::Instance()->IsMode(MODE_GAMEPLAY::NO_BURNT) &&
                               !APIManager::IsFinishedTutorial(TutorialEvent::AfterShowWarningPopup_NSC);
    return levelState->LevelStarted && !isWarnedFirst && SetupStep(TutorialEvent::BurntFood, &part);
}
// No tutorial tells of these yet.
bool OnTrashed(HierachyItemPart&) { return false; }
bool OnCusLeaved() { return false; }

bool OnBeforeShowWarningPopup_NMT_or_NMC(MODE_GAMEPLAY type) {
    // The mode is tested first, so for other modes the event is not reported and can't use up a
    // step.
    return (type == MODE_GAMEPLAY::TIME || type == MODE_GAMEPLAY::RUSH_HOUR) &&
           SetupStep(TutorialEvent::BeforeShowWarningPopup_NMC_NMT);
}

bool OnAfterShowWarningPopup_NSC(MODE_GAMEPLAY type) {
    return (type == MODE_GAMEPLAY::CUSTOMER_NO_LEAVES || type == MODE_GAMEPLAY::NO_BURNT ||
            type == MODE_GAMEPLAY::NO_TRASH) &&
           SetupStep(TutorialEvent::AfterShowWarningPopup_NSC);
}

}  // namespace TutorialManager
