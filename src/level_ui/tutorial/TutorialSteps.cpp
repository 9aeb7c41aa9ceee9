/*
 * Carries out one step on the running level. Apply goes through its fields in a fixed order: it
 * writes `tutorialSwitches`, holds countdowns, shows or hides the bubble, opens popups and puts
 * food in the kitchen. It is called from SetupStep, which keeps `data` alive even if the step ends
 * the tutorial, and turns away events raised meanwhile. Some settings are written anew by each
 * step, others stay until a step speaks of them, so a new field needs a choice between the two.
 * LetGo takes holds and switches back when a general tutorial steps in.
 */
#include "level_ui/tutorial/TutorialSteps.h"

#include <algorithm>

#include "devtools/debug/DebugGo.h"
#include "engine/base/Log.h"
#include "framework/core/ExceptionMan.h"
#include "framework/time/Countdown.h"
#include "level_ui/focus/UIFocusHelper.h"
#include "level_ui/hud/UIManager.h"
#include "level_ui/tutorial/TutorialManager.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/customers/OrderFoodPanel.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/kitchen/RestaurantUpgradeManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/level/TutorialSwitches.h"

using namespace GlobalKorvanes;
using Utilities::IsTrue;

namespace TutorialManager {

/// Something that counts down in the level, and stands still while a step holds it.
struct Hold {
    // Pointers to members, so one loop can read the step's field and write the matching switch for
    // each row of `holds`.
    BOOL_EXTRA TutorialStep::*wanted;
    bool TutorialSwitches::*isHeld;
    COUNTDOWN_TAG tag, releasedTo;
};
static constexpr Hold holds[]{
    {&TutorialStep::pauseFoodBubbleAfterActive, &TutorialSwitches::PauseFoodBubbleAfterActive,
     COUNTDOWN_TAG::FOOD_BUBBLE_TUTORIAL_PAUSE, COUNTDOWN_TAG::GAMEPLAY},
    {&TutorialStep::pauseClock, &TutorialSwitches::PauseClock, COUNTDOWN_TAG::CLOCK_TUTORIAL_PAUSE,
     COUNTDOWN_TAG::GAMEPLAY},
    {&TutorialStep::pauseHappyHour, &TutorialSwitches::PauseHappyHour, COUNTDOWN_TAG::HAPPY_HOUR_PAUSE,
     COUNTDOWN_TAG::GAMEPLAY},
    {&TutorialStep::pauseCombo, &TutorialSwitches::PauseCombo, COUNTDOWN_TAG::COMBO_PAUSE, COUNTDOWN_TAG::NONE},
};

/// The switch only says what this step asks for: without a word of it, what is held stays held.
static void HoldCountdowns(const TutorialStep& step) {
    for (const Hold& hold : holds) {
        // Say step 1 has `pauseClock` TRUE and step 2 leaves it unset: step 1 adds the tag and
        // sets PauseClock, step 2 leaves the tag alone but turns PauseClock off. Only FALSE, or
        // LetGo, takes the tag away.
        const BOOL_EXTRA wanted = step.*hold.wanted;
        if (Utilities::IsNotUseless(wanted))
            Korvane::Countdown::AddPausingTag(hold.tag, IsTrue(wanted), hold.releasedTo);
        (*tutorialSwitches).*hold.isHeld = IsTrue(wanted);
    }
}

// Releases every row whether held or not, since the switches alone don't tell what is still held.
// BeginGeneral needs this, as the new tutorial knows nothing of the pauses of the one it replaces.
void LetGo() {
    for (const Hold& hold : holds) Korvane::Countdown::AddPausingTag(hold.tag, false, hold.releasedTo);
    tutorialSwitches = TutorialSwitches();
}

static void CompleteAnimation(HierachyItemPart& part) {
    // Any value but FALSE takes the second way, which ends with the part paused again, so that it
    // doesn't move on while the level stands still.
    if (levelState->IsPausedOrStoppedAllMotions == BOOL_EXTRA::FALSE)
        part.SetPoseAtPercent(100);
    else
        part.UnPauseAndSetPoseAtPercentAndDelayToPause(100);
}

static void ShowBubbleID(const std::string& id, const TutorialData& data, const Ref<HierachyItemPart>& value) {
    // Done first, so the holes of the last step go even when this one has no bubble. An empty id
    // takes the speech away too: a bubble lasts only until the next step unless that names one.
    UIFocusHelper::Instance()->HideForcus();
    if (id.empty()) return Hide({}, true);
    const auto bubble = std::ranges::find(data.bubbles, id, &TutorialBubble::id);
    if (bubble == data.bubbles.end()) throw FileError("Not found bubble id: " + id);
    ShowBubble(*bubble, value);
}

/// Where the level doesn't ask for what the popup is about, it goes on.
static void OpenWarning(MODE_GAMEPLAY mode) {
    GameplayManager& level = *GameplayManager::Instance();
    // The automatic mode falls back to RUSH_HOUR without asking whether the level has it. A mode
    // named outright is checked, and if the level lacks it, the pause that Apply may just have set
    // is lifted, as no popup will open.
    if (mode == MODE_GAMEPLAY::AUTO_SELECT_TIME_OR_RUSH_HOUR)
        mode = level.IsMode(MODE_GAMEPLAY::TIME) ? MODE_GAMEPLAY::TIME : MODE_GAMEPLAY::RUSH_HOUR;
    else if (!level.IsMode(mode))
        return void(tutorialSwitches->PauseGame = false);
    level.OnActivePopup({.type = GAMEPLAY_POPUP_TYPE::WARNING, .pauseAllMotions = true, .mode = mode});
}

static bool IsValid(const CreateSpineWithOtherItemUpgrade& each) {
    if (each.animName.empty())
        throw ExceptionMan::GetException({"[TutStep - AlreadyItem - PlaySpineWithConditions] animName is null"});
    for (std::size_t i = 0; i < each.upgradeItemName.size(); ++i) {
        const std::string& name = each.upgradeItemName[i];
        if (!RestaurantController::Instance()->TryGetHierachyItem(name))
            throw ExceptionMan::GetException(
                {"[TutStep - AlreadyItem - PlaySpineWithConditions] not found item ", name});
        // The names are alternatives, and one match is enough. With names A and B and the single
        // index 2, A must be at 2, while B, having no index, is compared with -1.
        const int wanted = i < each.upgradeIndex.size() ? each.upgradeIndex[i] : -1;
        if (RestaurantUpgradeManager::GetUpgradeIndexFromItemName(name) == wanted) return true;
    }
    // Reached when nothing matched: true only if no upgrade was asked for.
    return each.upgradeItemName.empty();
}

/// The first that fits the player's upgrades; none when none does.
static std::string CurrentAnim(const PlaySpineWithConditions& part) {
    if (part.cases.empty()) throw ExceptionMan::GetException({"cases is null"});
    // Order matters: a case without upgrades fits at once, so the ones after it are never looked
    // at and it belongs last.
    const auto found = std::ranges::find_if(part.cases, IsValid);
    return found == part.cases.end() ? "" : found->animName;
}

static void SetAlreadyItem(const AlreadyItem& item) {
    RestaurantController& kitchen = *RestaurantController::Instance();
    // One item is created for each part. If no case fits, CreateItem is still called, with an
    // empty animation name.
    for (const PlaySpineWithConditions& part : item.partsWithConditions)
        kitchen.CreateItem(item.itemName, 1, {CurrentAnim(part), false});
    if (!item.partsWithConditions.empty()) return;
    for (const PlaySpine& part : item.parts) kitchen.CreateItem(item.itemName, 1, part);
}

/// What each field of a step does, in this order.
void Apply(const TutorialStep& step, const TutorialData& data, const Ref<HierachyItemPart>& value) {
    TutorialSwitches& switches = *tutorialSwitches;
    GameplayManager& level = *GameplayManager::Instance();
    UIManager& hud = *UIManager::Instance();
    CustomersManager& customers = *CustomersManager::Instance();

    if (DebugGo::Logs(&DebugGo::logTutStep)) Log::Info("tutorial step, bubble \"" + step.showBubbleID + "\"");
    switches.FoodNotBurnt = step.foodNotBurnt;
    switches.NotCallNewCustomer = step.notCallNewCustomer;
    // Written by each step, so a step that doesn't ask for the block lifts that of the one before.
    hud.SetIsActiveInteractions(!step.disableInteractions);
    // Off is -1, because 0 is a number that a step can ask for.
    switches.StartWithOneCustomerNumber =
        step.startWithOneCustomer ? static_cast<int>(step.startWithOneCustomerNumber) : -1;
    HoldCountdowns(step);
    switches.FastCustomersGoTime = IsTrue(step.fastCustomersGoTime);
    // Compared with FALSE on purpose: an unset field turns the switch off above but must not reset
    // the interval. `angryFoodBar` below makes the same distinction.
    if (step.fastCustomersGoTime == BOOL_EXTRA::FALSE) customers.ResetFireCallInterval();
    if (IsTrue(step.openPause)) level.OnActivePopup({GAMEPLAY_POPUP_TYPE::PAUSE, true});
    if (Utilities::IsNotUseless(step.pauseGame)) switches.PauseGame = IsTrue(step.pauseGame);
    // Many events, such as a lost heart, bring no part, and the field then has no effect.
    if (step.completeAnimationItemPart && value) CompleteAnimation(*value);
    if (Utilities::IsNotUseless(step.openMenu)) hud.ChangeMenuState(IsTrue(step.openMenu));
    if (Utilities::IsNotUseless(step.angryFoodBar)) switches.AngryFoodBar = IsTrue(step.angryFoodBar);
    if (step.angryFoodBar == BOOL_EXTRA::FALSE) OrderFoodPanel::OnSetupLevel();
    if (step.callOutCustomers) customers.FireAll(false);
    if (step.checkFinish) SetFinish(false);
    // SetFinish hides speech and holes itself, so the bubble of a finishing step is not looked up.
    // The fields below are applied all the same.
    if (step.finishTutorial)
        SetFinish(true);
    else
        ShowBubbleID(step.showBubbleID, data, value);
    // After SetFinish, so the delay takes the run number as the step leaves it. A negative time
    // starts none.
    if (step.fireCatchUp && step.catchUpTime >= 0) FireCatchUp(step.catchUpTime);
    if (!step.playUnlockEffectItem.empty()) ItemNamed(step.playUnlockEffectItem).GetPart(0).PlayEffectUnlockNew();
    // Has to follow `pauseGame`, which OpenWarning may take back.
    if (step.openWarningPopup != MODE_GAMEPLAY::NONE) OpenWarning(step.openWarningPopup);
    // Emptied by each step, so orders of an earlier one don't linger when this one names none.
    switches.OverrideOrders.clear();
    for (const OrderItems& order : step.overrideOrders) switches.OverrideOrders.push_back(order.item);
    for (const AlreadyItem& item : step.alreadyItems) SetAlreadyItem(item);
}

}  // namespace TutorialManager
