#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "data/level/BoolExtra.h"
#include "data/level/ModeGameplay.h"
#include "data/tables/Focus.h"
#include "simulation/kitchen/ItemRecords.h"
#include "simulation/level/TutorialEvent.h"
#include "simulation/restaurant/GameplayFile.h"

// The tutorials of a restaurant's levels, and the general ones, which come when something happens for the first time.

/// What a hole of the cover lies over.
enum class TutorialFocusPositionType {
    Item,
    FoodBubble,  ///< the patience bar of the newest order
    ComboBar,
    GameplayIcon,  ///< the first condition
    LollipopBoost,
    HappyHourBoost,
    AdsButton,
    GroceriesBoost,
    ItemPart,  ///< the part of the kitchen with which it all began
    CountdownPart,
    MenuButton,
    TopBarIcon,  ///< the goal
    PauseButton,
    WarningPopupButton
};

struct TutorialFocusModel {
    UIFocusType type = UIFocusType::Circle1;
    UIFocusHandAnim handIndex = UIFocusHandAnim::NONE;
    UIFocusHandDirection handDirection = UIFocusHandDirection::BOTTOM_RIGHT;
    TutorialFocusPositionType positionType = TutorialFocusPositionType::Item;
    bool isShowImage = false;
    bool disableCallback = false;  ///< a tap only leads to the next step
    int partIndex = 0;
    std::string itemName;
    Vec2 size;

    void Fields(auto& f) {
        f("type", type)("handIndex", handIndex)("handDirection", handDirection)("positionType", positionType);
        f("isShowImage", isShowImage)("disableCallback", disableCallback)("partIndex", partIndex);
        f("itemName", itemName)("size", size);
    }
};

struct TutorialBubble {
    std::string id;
    std::string localTextCode;   ///< its term, below "Tutorial/"
    bool notShowBubble = false;  ///< only the holes
    Vec3 bubbleLocalPosition;
    std::vector<TutorialFocusModel> focuses;

    void Fields(auto& f) {
        f("id", id)("localTextCode", localTextCode)("notShowBubble", notShowBubble);
        f("bubbleLocalPosition", bubbleLocalPosition)("focuses", focuses);
    }
};

/// An animation that fits one of several upgrades.
struct CreateSpineWithOtherItemUpgrade {
    std::string animName;
    std::vector<std::string> upgradeItemName;  ///< none: always
    std::vector<int> upgradeIndex;             ///< by item
    void Fields(auto& f) { f("animName", animName)("upgradeItemName", upgradeItemName)("upgradeIndex", upgradeIndex); }
};
struct PlaySpineWithConditions {
    std::vector<CreateSpineWithOtherItemUpgrade> cases;
    void Fields(auto& f) { f("cases", cases); }
};

/// Food that stands there as if it had been made already.
struct AlreadyItem {
    std::string itemName;
    std::vector<PlaySpine> parts;
    std::vector<PlaySpineWithConditions> partsWithConditions;  ///< in place of `parts`
    void Fields(auto& f) { f("itemName", itemName)("parts", parts)("partsWithConditions", partsWithConditions); }
};

struct OrderItems {
    std::vector<std::string> item;
    void Fields(auto& f) { f("item", item); }
};

/// What the level becomes when an event happens, and what is said to that.
struct TutorialStep {
    TutorialEvent trigger = TutorialEvent::None;
    int foodBubbleShowCount = 0;  ///< which order it must be, for FoodBubbleShowed

    bool startWithOneCustomer = false;
    std::uint32_t startWithOneCustomerNumber = 0;
    bool callOutCustomers = false, notCallNewCustomer = false;
    bool disableInteractions = false;
    bool foodNotBurnt = false;
    bool finishTutorial = false;
    bool checkFinish = false;  ///< finished for good, but it goes on
    bool completeAnimationItemPart = false;
    BOOL_EXTRA pauseFoodBubbleAfterActive{}, pauseClock{}, pauseHappyHour{}, pauseCombo{};
    BOOL_EXTRA fastCustomersGoTime{}, pauseGame{}, angryFoodBar{}, openMenu{}, openPause{};
    std::string showBubbleID;
    std::string playUnlockEffectItem;
    MODE_GAMEPLAY openWarningPopup = MODE_GAMEPLAY::NONE;
    bool fireCatchUp = false;
    float catchUpTime = 0;
    std::vector<OrderItems> overrideOrders;
    std::vector<AlreadyItem> alreadyItems;

    void Fields(auto& f) {
        f("trigger", trigger)("foodBubbleShowCount", foodBubbleShowCount);
        f("startWithOneCustomer", startWithOneCustomer)("startWithOneCustomerNumber", startWithOneCustomerNumber);
        f("callOutCustomers", callOutCustomers)("notCallNewCustomer", notCallNewCustomer);
        f("disableInteractions", disableInteractions)("foodNotBurnt", foodNotBurnt);
        f("finishTutorial", finishTutorial)("checkFinish", checkFinish);
        f("completeAnimationItemPart", completeAnimationItemPart);
        f("pauseFoodBubbleAfterActive", pauseFoodBubbleAfterActive)("pauseClock", pauseClock);
        f("pauseHappyHour", pauseHappyHour)("pauseCombo", pauseCombo)("fastCustomersGoTime", fastCustomersGoTime);
        f("pauseGame", pauseGame)("angryFoodBar", angryFoodBar)("openMenu", openMenu)("openPause", openPause);
        f("showBubbleID", showBubbleID)("playUnlockEffectItem", playUnlockEffectItem);
        f("openWarningPopup", openWarningPopup)("fireCatchUp", fireCatchUp)("catchUpTime", catchUpTime);
        f("overrideOrders", overrideOrders)("alreadyItems", alreadyItems);
    }
};

struct TutorialStepsForLevel {
    int level = 0;  ///< in the general file the tutorial's id
    int stage = 0;
    bool breakMakesFinish = false;  ///< who leaves the level knows enough
    std::vector<TutorialStep> steps;

    void Fields(auto& f) { f("level", level)("stage", stage)("breakMakesFinish", breakMakesFinish)("steps", steps); }
};

struct TutorialData : GameplayFileBase {
    std::vector<TutorialStepsForLevel> steps;
    std::vector<TutorialBubble> bubbles;

    void Fields(auto& f) {
        GameplayFileBase::Fields(f);
        f("steps", steps)("bubbles", bubbles);
    }
};
