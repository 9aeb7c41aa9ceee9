/*
 * Turns the focuses of a bubble into holes in the cover, and taps on them into clicks in the
 * kitchen or on booster buttons. ShowBubble resolves each focus through HoleOf and TargetOf, lays
 * the cover with its holes and then lets the speech appear. What was shown stays in `shown`, from
 * which PlaceAgain works the holes out anew. A tap runs the target's action, if there is one, and
 * then reports an event to SetupStep, which may bring the next step.
 */
#include <algorithm>

#include "data/stores/DataManager.h"
#include "framework/ui/GetWorldPos.h"
#include "level_ui/focus/UIFocusHelper.h"
#include "level_ui/hud/UIManager.h"
#include "level_ui/tutorial/TutorialManager.h"
#include "level_ui/tutorial/TutorialSteps.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/level/GameplayHierachyManager.h"

namespace TutorialManager {

// Throws where the lookup finds nothing, so callers can use the result unchecked. Apply relies on
// it too, for `playUnlockEffectItem`.
HierachyItem& ItemNamed(const std::string& name) {
    if (HierachyItem* const item = RestaurantController::Instance()->TryGetHierachyItem(name)) return *item;
    throw FileError("Not found item of focus: " + name);
}

namespace {

/// What a hole lies over, and what a tap there does.
struct Target {
    Vec2 position;
    std::function<void()> tap{};
    bool isInRestaurant = false;  ///< and so it is drawn smaller on some screens
};

// Without a part the hole lies at the default position and its tap does nothing, but HoleOf still
// reports the tap, so the lesson can go on.
Target TargetOf(const Ref<HierachyItemPart>& part, UIFocusHandAnim hand) {
    if (!part) return {};
    return {part->ServeStartWorldPosition(),
            [part, hand] {
                // Tested again, as the tap comes later than the making of the hole.
                if (!part) return;
                HierachyItem& item = part->item_s;
                // The hand decides first. A single tap then goes to OnPointerDown if the item has
                // something attached to `onPointerDown`, and to OnClick if not.
                if (hand == UIFocusHandAnim::DOUBLE_CLICK)
                    item.OnDoubleClick(*part);
                else if (item.onPointerDown.Empty())
                    item.OnClick(*part);
                else
                    item.OnPointerDown(*part);
            },
            true};
}

// PlaceAgain comes through here as well, so the count is looked at on each call: with 1 or more in
// hand nothing is given.
Target TargetOf(BOOST_TYPE booster) {
    // Who has none tries one of the house. It is there before the button is pointed at, which would offer to buy some.
    if (APIManager::GetBoost(booster) <= 0) DataManager::GetDataModel().currency.SetBooster(booster, 1, {}, true);
    return {UIManager::Instance()->BoostButtonWorldPosition(booster),
            [booster] { UIManager::Instance()->OnBoostButtonPressed(booster); }};
}

/// `value` is the part of the kitchen with which it all began.
Target TargetOf(const TutorialFocusModel& focus, const Ref<HierachyItemPart>& value) {
    const UIManager& hud = *UIManager::Instance();
    switch (focus.positionType) {
        using enum TutorialFocusPositionType;
        case Item:
            return TargetOf(&ItemNamed(focus.itemName).GetPart(focus.partIndex), focus.handIndex);
        case ItemPart:
            return TargetOf(value, focus.handIndex);
        case LollipopBoost:
            return TargetOf(BOOST_TYPE::LOLLIPOP);
        case GroceriesBoost:
            return TargetOf(BOOST_TYPE::GROCERIES);
        case HappyHourBoost:
            return TargetOf(BOOST_TYPE::HAPPY_HOUR);
        case FoodBubble:
            return {.position = LastShowedFoodBubbleBarPos(), .isInRestaurant = true};
        case ComboBar:
            return {hud.ComboBarWorldPosition()};
        case GameplayIcon:
            return {hud.GameplayIconWorldPosition()};
        case CountdownPart:
            return {hud.CountdownWorldPosition()};
        case MenuButton:
            return {hud.MenuWorldPosition()};
        case TopBarIcon:
            return {hud.TopbarIconWorldPosition()};
        case PauseButton:
            return {hud.PauseButtonWorldPosition()};
        case AdsButton:
            return {GetWorldPos::Of("btnAds")};
        case WarningPopupButton:
            return {{0, -1.7f}};  // it stands still there
    }
    // For a value outside the enum, as the cases above cover it whole.
    return {};
}

void OnClickBackground() {
    SetupStep(TutorialEvent::OnClickBackgroundTutorial);
    // The slot is emptied before the call, so a callback may put the next one there without losing
    // it.
    if (const auto callback = std::exchange(*OnTapBackgroundCallback, nullptr)) callback();
}

Focus HoleOf(const TutorialFocusModel& focus, const Ref<HierachyItemPart>& value) {
    const Target target = TargetOf(focus, value);
    // Only targets in the restaurant follow this scale: at 0.8 both ways a size of 2 by 1 becomes
    // 1.6 by 0.8, while a hole over the HUD keeps 2 by 1.
    const Vec2 restaurant = GameplayHierachyManager::Instance()->screenScaler->Scale();
    Focus hole{.type = focus.type,
               .center = target.position,
               .size = target.isInRestaurant ? focus.size * restaurant : focus.size,
               .isShowImage = focus.isShowImage,
               .handIndex = focus.handIndex,
               .handDirection = focus.handDirection};
    // Without a hand the hole counts as background: the target's own tap is dropped, even over an
    // item, and the step waiting must have OnClickBackgroundTutorial as its trigger.
    if (focus.handIndex == UIFocusHandAnim::NONE) {
        hole.onClick = OnClickBackground;
        return hole;
    }
    // The action runs before the event is reported, so what it causes in the level is told first.
    // With `disableCallback` only the event is left.
    const bool isDouble = focus.handIndex == UIFocusHandAnim::DOUBLE_CLICK;
    (isDouble ? hole.onDoubleClick : hole.onClick) = [tap = focus.disableCallback ? nullptr : target.tap, isDouble] {
        if (tap) tap();
        SetupStep(isDouble ? TutorialEvent::OnDoubleClickFocus : TutorialEvent::OnClickFocus);
    };
    return hole;
}

/// What the holes lie over.
struct Shown {
    // Kept as models and not as finished holes, since positions and scale must be read again when
    // the screen changes.
    std::vector<TutorialFocusModel> focuses;
    Ref<HierachyItemPart> value;
};
Static<Shown> shown;

}  // namespace

void PlaceAgain() {
    // `shown` isn't emptied when the cover goes, so without this test the holes of an old bubble
    // would be worked out again.
    if (!HasTutorial() || !UIFocusHelper::Instance()->IsActiveFocus()) return;
    for (const TutorialFocusModel& focus : shown->focuses)
        UIFocusHelper::Instance()->ChangeOldFocusPositionSize(HoleOf(focus, shown->value));
}

void ShowBubble(const TutorialBubble& bubble, const Ref<HierachyItemPart>& value) {
    std::vector<Focus> holes;  // known before anything is covered, as one may fail
    for (const TutorialFocusModel& focus : bubble.focuses) holes.push_back(HoleOf(focus, value));
    UIFocusHelper& cover = *UIFocusHelper::Instance();
    // Takes the taps that land beside the holes; the holes are added to it afterwards.
    cover.SetFocusOne({.isShowImage = false, .onClickBackground = OnClickBackground});
    for (const Focus& hole : holes) cover.AddOneFocus(hole);
    shown = Shown{bubble.focuses, value};
    if (!bubble.focuses.empty() || !bubble.notShowBubble) SetIsPlayingTutorialMusic(true);
    if (bubble.notShowBubble) return Hide({}, true);
    // With no holes at all the test holds too, so a bare speech asks for a tap. One hole with a
    // hand is enough to drop that hint, as the player then has to tap there.
    ShowBubble({.content = "Tutorial/" + bubble.localTextCode,
                .localPosition = bubble.bubbleLocalPosition,
                .showTapToContinue = std::ranges::all_of(
                    holes, [](const Focus& hole) { return hole.handIndex == UIFocusHandAnim::NONE; })});
}

}  // namespace TutorialManager
