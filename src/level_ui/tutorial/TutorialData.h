#pragma once

#include <string>
#include <vector>

#include "engine/base/Geometry.h"
#include "framework/util/BoolExtra.h"
#include "level_ui/focus/UIFocusHelper.h"
#include "level_ui/tutorial/TutorialEvent.h"
#include "simulation/kitchen/ItemRecords.h"
#include "simulation/level/ModeGameplay.h"
#include "simulation/restaurant/GameplayFile.h"

// What the levels teach. A restaurant has a file with the lessons of its levels; another one has those that come with
// an event, in whatever level it happens first.

/// What a hole in the dark cover lies over.
enum class TutorialFocusPositionType {
    Item,
    FoodBubble,
    ComboBar,
    GameplayIcon,
    LollipopBoost,
    HappyHourBoost,
    AdsButton,
    GroceriesBoost,
    ItemPart,  ///< the one that has set the lesson going
    CountdownPart,
    MenuButton,
    TopBarIcon,
    PauseButton,
    WarningPopupButton
};

struct TutorialFocusModel {
    UIFocusType type = UIFocusType::Circle1;
    UIFocusHandAnim handIndex = UIFocusHandAnim::NONE;  ///< the tap that the hole waits for
    UIFocusHandDirection handDirection = UIFocusHandDirection::BOTTOM_RIGHT;
    TutorialFocusPositionType positionType = TutorialFocusPositionType::Item;
    bool isShowImage = false;      ///< only a hole with a frame takes taps
    bool disableCallback = false;  ///< a tap goes on with the lesson and does nothing else
    int partIndex = 0;
    std::string itemName;
    Vec2 size;

    void Fields(FieldList& f) {
        f("type", type)("handIndex", handIndex)("handDirection", handDirection)("positionType", positionType);
        f("isShowImage", isShowImage)("disableCallback", disableCallback)("partIndex", partIndex);
        f("itemName", itemName)("size", size);
    }
};

/// What is said, and what may be seen meanwhile.
struct TutorialBubble {
    bool notShowBubble = false;  ///< only the cover with its holes
    std::string localTextCode;   ///< the term, without "Tutorial/"
    std::vector<TutorialFocusModel> focuses;
    Vec3 bubbleLocalPosition;
    std::string id;

    void Fields(FieldList& f) {
        f("notShowBubble", notShowBubble)("localTextCode", localTextCode)("focuses", focuses);
        f("bubbleLocalPosition", bubbleLocalPosition)("id", id);
    }
};

/// The dishes of one customer.
struct OrderItems {
    std::vector<std::string> item;
    void Fields(FieldList& f) { f("item", item); }
};

/// One step of a lesson: what it waits for, and what it changes in the level then.
struct TutorialStep {
    /// Which animation a part gets, by how far other items are improved.
    struct CreateSpineWithOtherItemUpgrade {
        std::string animName;
        std::vector<std::string> upgradeItemName;
        std::vector<int> upgradeIndex;
        void Fields(FieldList& f) {
            f("animName", animName)("upgradeItemName", upgradeItemName)("upgradeIndex", upgradeIndex);
        }
    };
    struct PlaySpineWithConditions {
        std::vector<CreateSpineWithOtherItemUpgrade> cases;
        void Fields(FieldList& f) { f("cases", cases); }
    };
    /// Something that is there as if the player had made it.
    struct AlreadyItem {
        std::string itemName;
        std::vector<PlaySpine> parts;
        std::vector<PlaySpineWithConditions> partsWithConditions;
        void Fields(FieldList& f) {
            f("itemName", itemName)("parts", parts)("partsWithConditions", partsWithConditions);
        }
    };

    TutorialEvent trigger = TutorialEvent::None;
    int foodBubbleShowCount = 0;
    bool startWithOneCustomer = false;
    unsigned startWithOneCustomerNumber = 0;
    bool callOutCustomers = false, notCallNewCustomer = false;
    bool disableInteractions = false, foodNotBurnt = false;
    bool finishTutorial = false, checkFinish = false;  ///< the lesson ends; or counts as learned and goes on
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

    void Fields(FieldList& f) {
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

/// A lesson. Those that come with an event have their number as the level.
struct TutorialStepsForLevel {
    int level = 0, stage = 0;
    bool breakMakesFinish = false;  ///< who leaves the level needn't hear it again
    std::vector<TutorialStep> steps;

    void Fields(FieldList& f) {
        f("level", level)("stage", stage)("breakMakesFinish", breakMakesFinish)("steps", steps);
    }
};

/// The file "Tutorials".
struct TutorialData : GameplayFileBase {
    std::vector<TutorialStepsForLevel> steps;
    std::vector<TutorialBubble> bubbles;

    void Fields(FieldList& f) {
        GameplayFileBase::Fields(f);
        f("steps", steps)("bubbles", bubbles);
    }
};
