#pragma once

#include <optional>
#include <string>
#include <vector>

#include "content/audio/TypeAudio.h"
#include "data/level/ModeGameplay.h"
#include "framework/util/ValueRecords.h"
#include "simulation/level/TutorialEvent.h"
#include "simulation/restaurant/GameplayFile.h"

// What tunes the levels: `Configs` for the whole game, `GameplayConfig` for each restaurant.

/// Who has won a level needs no tutorial of an earlier one.
struct PreventTut {
    int rest = 0, levelNeedToWin = 0, levelToPrevent = 0;
    void Fields(auto& f) { f("rest", rest)("levelNeedToWin", levelNeedToWin)("levelToPrevent", levelToPrevent); }
};

struct GeneralTutorialConfig {
    TutorialEvent trigger = TutorialEvent::None;
    int id = 0;
    void Fields(auto& f) { f("trigger", trigger)("id", id); }
};

/// How the restaurant lies on screens whose sides have less than a ratio.
struct SpecificScreenScaleData {
    float smallerThanRadio = 0;
    Vec3 localScale{1, 1, 1}, localPosition;
    void Fields(auto& f) {
        f("smallerThanRadio", smallerThanRadio)("localScale", localScale)("localPosition", localPosition);
    }
};
struct OverrideSpecificScreenScaleData {
    int restaurant = 0;
    std::vector<SpecificScreenScaleData> data;
    void Fields(auto& f) { f("restaurant", restaurant)("data", data); }
};

/// Names of a customer's animations.
struct CustomerAnimationState {
    std::string walk, idleSwitching, idle, sadSwitching, sad, angrySwitching, angry, happy, walkAngry;
    void Fields(auto& f) {
        f("walk", walk)("idleSwitching", idleSwitching)("idle", idle)("sadSwitching", sadSwitching)("sad", sad);
        f("angrySwitching", angrySwitching)("angry", angry)("happy", happy)("walkAngry", walkAngry);
    }
};
struct OverrideCustomerAnimationState {
    std::string cusName;
    CustomerAnimationState state;
    void Fields(auto& f) { f("cusName", cusName)("state", state); }
};

struct CustomerSounds {
    std::vector<TypeAudio> happies, angries;
    void Fields(auto& f) { f("happies", happies)("angries", angries); }
};

struct FoodTimerColor {
    ColorAsString background, fill;
    void Fields(auto& f) { f("background", background)("fill", fill); }
};

struct ModeGameplayArray {
    std::vector<MODE_GAMEPLAY> modes;
    void Fields(auto& f) { f("modes", modes); }
};

/// The file "WholeConfigs".
struct Configs : GameplayFileBase {
    float BoostRushHourFillFullBarTime = 0, BubbleEffect_TimeDelayBeforeClose = 0;
    std::vector<SpecificScreenScaleData> DefaultSpecificScreenScaleData;
    std::vector<OverrideSpecificScreenScaleData> OverrideSpecificScreenScaleDatas;
    int ServeItemPreCloneNumber = 0;
    float ServeItemMovingTime = 0;
    float DefaultCustomerMoveTime = 0;
    std::vector<IntFloat> CustomerMoveTime;  // by restaurant
    CustomerAnimationState DefaultCustomerAnimationState;
    std::vector<OverrideCustomerAnimationState> OverrideCustomerAnimationStates;
    std::vector<std::string> males, females;
    CustomerSounds maleSounds, femaleSounds;
    float DefaultBubbleWorldPositionY = 0;
    std::vector<IntFloat> OrderFoodPanelWorldPositionY;  // by restaurant
    int OrderFoodPanelOffset_X = 0;
    std::vector<StringFloat> OverrideOrderFoodPanelOffset_X;  // by customer
    ColorAsString OrderPanelTimeBar_IdleColor, OrderPanelTimeBar_RushHourBoostColor;
    FloatColor32AsString OrderPanelTimeBar_Sad, OrderPanelTimeBar_Angry;
    std::vector<FoodTimerColor> FoodTimerType;
    std::vector<ModeGameplayArray> ModeGameplayArrays;  ///< by goal code; without it the game's own table counts
    bool FreeGemToContinueRest1Class1 = true;
    int OfferSecondsWhenOutOfTime = 30, OfferCusWhenRushHour = 3;
    std::vector<int> GemsToContinueWhenNMT, GemsToContinueWhenNMC, GemsToContinueWhenNSC;
    std::vector<int> TipBonuses{3, 2, 1};
    float ComboTime = 3;
    int ServeTimesToCombo = 3;
    std::vector<int> RewardCombos;
    int RushHourBoostTime = 10, BoostDoubleCoinMultiValue = 2, BoostTimeMultiValue = 2;
    std::vector<PreventTut> preventTuts;
    std::vector<GeneralTutorialConfig> generalTutorialConfigs;
    int HeartsWhenQuitGameplay = 1, CoinMultiWithServedCusInRushHour = 10, MinOrderNumberEndless = 100;
    float foodBurntDelay = 0.5f, orderBubbleTimeOverDelay = 0.5f, timeLevelDelay = 0.5f;

    void Fields(FieldList& f);
};

struct MenuDataItem {
    std::string id;
    std::vector<std::string> serveNames;  ///< the dishes as which it can be ordered
    void Fields(auto& f) { f("id", id)("serveNames", serveNames); }
};
struct MenuDataStructure {
    std::vector<MenuDataItem> items;
    std::vector<StringArray> idsList;  ///< the shapes of orders, each a list of ids
    void Fields(auto& f) { f("items", items)("idsList", idsList); }
};

struct AtlasNameWithUpradeItemForSubfix {
    std::string atlasName, upgradeItemName;
    void Fields(auto& f) { f("atlasName", atlasName)("upgradeItemName", upgradeItemName); }
};
struct ReplacedBubbleName {
    std::string finalBubbleName, replacedName;
    void Fields(auto& f) { f("finalBubbleName", finalBubbleName)("replacedName", replacedName); }
};

struct UpgradeNameForFoodIngredient {
    std::string upgradeName;
    bool includeInBubbleFilename = false;
    void Fields(auto& f) { f("upgradeName", upgradeName)("includeInBubbleFilename", includeInBubbleFilename); }
};
/// What a dish is made of, and so what it costs.
struct ServeItemIngredients {
    std::string serveItemName;
    int toppingsNumber = 0;
    std::vector<UpgradeNameForFoodIngredient> upgradeNames;
    void Fields(auto& f) {
        f("serveItemName", serveItemName)("toppingsNumber", toppingsNumber)("upgradeNames", upgradeNames);
    }
};

struct SpineTimeScale {
    std::string animation;
    float timescale = 1;
    void Fields(auto& f) { f("animation", animation)("timescale", timescale); }
};
struct SpineTimescaleByLevel {
    int level = 0;
    std::vector<SpineTimeScale> timeScales;
    void Fields(auto& f) { f("level", level)("timeScales", timeScales); }
};
/// How fast the animations of an item run, by its upgrades or by the levels of the endless run.
struct SpineTimescaleByItem {
    std::string itemName, upgradeIndexItem;
    std::vector<SpineTimescaleByLevel> level;  ///< worked out when the item is built

    /// The item whose upgrade counts.
    const std::string& UpgradeIndexItem() const { return upgradeIndexItem.empty() ? itemName : upgradeIndexItem; }
    void Fields(auto& f) { f("itemName", itemName)("upgradeIndexItem", upgradeIndexItem)("level", level); }
};

struct NameConvention {
    std::string itemName, upgradeName;
    void Fields(auto& f) { f("itemName", itemName)("upgradeName", upgradeName); }
};

/// The file "GameplayConfigs" of a restaurant.
struct GameplayConfig : GameplayFileBase {
    bool hasMenu = false;
    MenuDataStructure menuDataStructure;
    std::vector<AtlasNameWithUpradeItemForSubfix> bubbleAdditionSprites;
    std::vector<ReplacedBubbleName> replacedBubbleNames;
    std::vector<ServeItemIngredients> serveItemIngredients;
    std::vector<SpineTimescaleByItem> spineTimeScaleItems;
    std::optional<std::vector<SpineTimescaleByItem>> spineTimeScaleItems_Endless;  ///< the endless run needs it
    std::vector<IntInt> tutorialLevels;                                            ///< level and stage
    std::vector<std::string> launchEffectItems;
    bool unlockEffectNoTut = false;
    std::vector<std::string> unlockEffectNoTutExcludeItemNames;
    std::vector<NameConvention> nameConventions;

    void Fields(FieldList& f);
};
