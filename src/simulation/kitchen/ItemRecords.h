#pragma once

#include <string>
#include <vector>

#include "content/audio/TypeAudio.h"
#include "framework/ui/RectTransformData.h"
#include "framework/util/ValueRecords.h"
#include "simulation/kitchen/ItemEnums.h"

// What a kitchen item does is data: it has a list of these records, which act in their order. An empty name stands for
// any or none, -1 for any number.

using Korvane::RectTransformData;

/// A state of a part is the animation that it shows, and whether that has come to its end.
struct SpineState {
    std::string name;
    bool isComplete = false;
    void Fields(auto& f) { f("name", name)("isComplete", isComplete); }
};

struct PlaySpine {
    std::string name;
    bool loop = false;
    void Fields(auto& f) { f("name", name)("loop", loop); }
};

/// Which part of another item answers to a part of this one.
struct ItemChains {
    bool isUseChain = false, isSame = true;
    std::vector<int> chains;

    /// -1 when the parts don't belong together. Throws when the data has no answer for that part of the item.
    int TargetIndex(const std::string& item, int originIndex) const;
    void Fields(auto& f) { f("isUseChain", isUseChain)("isSame", isSame)("chains", chains); }
};

/// Where it stands and how it begins.
struct RestaurantItemData {
    bool createdWhenLoadScene = true;  ///< otherwise it appears when another item makes it
    bool clickEffect = true;
    bool inverveOrder = false;  ///< later positions lie behind earlier ones
    bool doubleClickHasDelay = false;
    int startAtAnimationPercent = -1;
    float delayAtCreateItem = 0;
    bool stopSpineAnimationOnStartup = false;
    std::string parentTransformName;
    std::vector<RectTransformData> rectTransformDatas, touchAreas;  // by position

    int GetTotalPositions() const { return static_cast<int>(rectTransformDatas.size()); }
    void Fields(auto& f) {
        f("createdWhenLoadScene", createdWhenLoadScene)("clickEffect", clickEffect)("inverveOrder", inverveOrder);
        f("doubleClickHasDelay", doubleClickHasDelay)("startAtAnimationPercent", startAtAnimationPercent);
        f("delayAtCreateItem", delayAtCreateItem)("stopSpineAnimationOnStartup", stopSpineAnimationOnStartup);
        f("parentTransformName", parentTransformName)("rectTransformDatas", rectTransformDatas)("touchAreas",
                                                                                                touchAreas);
    }
};

struct CreateItemWhenChangeSpineStateInfo {
    std::string ownerAnimationName;
    bool createWhenComplete = true;  ///< otherwise when it starts
    std::string createItemName;
    int quantity = 1;
    void Fields(auto& f) {
        f("ownerAnimationName", ownerAnimationName)("createWhenComplete", createWhenComplete);
        f("createItemName", createItemName)("quantity", quantity);
    }
};
struct CreateOtherItemWhenChangeStateData {
    std::vector<CreateItemWhenChangeSpineStateInfo> states;
    void Fields(auto& f) { f("states", states); }
};

struct CreationConditionsData {
    std::string quantityUpgradeIndexFromItemName;  ///< whose upgrades say how many there can be
    bool inverse = false;
    void Fields(auto& f) {
        f("quantityUpgradeIndexFromItemName", quantityUpgradeIndexFromItemName)("inverse", inverse);
    }
};

struct SpineStateByUpgradeLevelInfo {
    int upgradeLevelIndex = 0;
    std::string animationName;
    bool isLoop = true;
    void Fields(auto& f) {
        f("upgradeLevelIndex", upgradeLevelIndex)("animationName", animationName)("isLoop", isLoop);
    }
};
struct CreationSpineStateData {
    std::string upgradeIndexFromItemName;
    bool notClearTrack = false;
    std::vector<SpineStateByUpgradeLevelInfo> creationStates;
    void Fields(auto& f) {
        f("upgradeIndexFromItemName", upgradeIndexFromItemName)("notClearTrack", notClearTrack);
        f("creationStates", creationStates);
    }
};

/// A tap changes the state of another item, or of the tapped part itself.
struct SpineStateByInteractionInfo {
    USER_INTERACTION_TYPE type = USER_INTERACTION_TYPE::CLICK;
    SpineState thisItemState;
    int thisItemUpgradeIndex = -1, thisItemAnimationPausing = -1;
    std::string targetItemName;
    FOOD_TIMER_TYPE whenFoodTimerInState = FOOD_TIMER_TYPE::FOOD_TIMER_TYPE_COUNT;
    std::string targetAnim_From;
    int targetAnimationPausing = -1;
    std::string targetAniName_To;
    bool isLoop = false;
    // The tapped part before and after
    bool hideOwnerTimerBefore = false, hideOwnerWhenChangeStateBefore = false;
    int pauseAndSetOwnerPoseAtPercentBefore = -1;
    PlaySpine ownerPlayAnimationBefore;
    bool hideOwnerTimerAfter = false, hideWhenChangeState = false;
    int pauseAndSetOwnerPoseAtPercentAfter = -1;
    PlaySpine ownerPlayAnimationAfter;

    void Fields(auto& f) {
        f("type", type)("thisItemState", thisItemState)("thisItemUpgradeIndex", thisItemUpgradeIndex);
        f("thisItemAnimationPausing", thisItemAnimationPausing)("targetItemName", targetItemName);
        f("whenFoodTimerInState", whenFoodTimerInState)("targetAnim_From", targetAnim_From);
        f("targetAnimationPausing", targetAnimationPausing)("targetAniName_To", targetAniName_To)("isLoop", isLoop);
        f("hideOwnerTimerBefore", hideOwnerTimerBefore);
        f("hideOwnerWhenChangeStateBefore", hideOwnerWhenChangeStateBefore);
        f("pauseAndSetOwnerPoseAtPercentBefore", pauseAndSetOwnerPoseAtPercentBefore);
        f("ownerPlayAnimationBefore", ownerPlayAnimationBefore)("hideOwnerTimerAfter", hideOwnerTimerAfter);
        f("hideWhenChangeState", hideWhenChangeState);
        f("pauseAndSetOwnerPoseAtPercentAfter", pauseAndSetOwnerPoseAtPercentAfter);
        f("ownerPlayAnimationAfter", ownerPlayAnimationAfter);
    }
};
struct InteractToChangeStateData {
    std::vector<SpineStateByInteractionInfo> interactions;
    void Fields(auto& f) { f("interactions", interactions); }
};

/// A tap makes parts of another item appear.
struct CreateItemByInteractionInfo {
    USER_INTERACTION_TYPE type = USER_INTERACTION_TYPE::CLICK;
    std::string ownerAnimationName;
    bool ownerAnimationCompleted = false;
    int ownerAnimationPausing = -1;
    FOOD_TIMER_TYPE whenFoodTimerInState = FOOD_TIMER_TYPE::FOOD_TIMER_TYPE_COUNT;
    int ownerUpgradeIndex = -1;
    std::string itemName;
    int quantity = 1;
    PlaySpine playAnimation;
    bool preChecking = false;  ///< only when there is room for it
    // The tapped part before and after
    bool hideTimerBeforeCreating = false, hideOwnerBeforeCreating = false;
    int pauseAndSetOwnerPoseAtPercentBeforeCreating = -1;
    PlaySpine playAnimationBeforeCreating;
    bool hideTimer = false, hideOwnerAfterCreating = false;
    int pauseAndSetOwnerPoseAtPercentAfterCreating = -1;
    PlaySpine playAnimationAfterCreating;

    void Fields(auto& f) {
        f("type", type)("ownerAnimationName", ownerAnimationName)("ownerAnimationCompleted", ownerAnimationCompleted);
        f("ownerAnimationPausing", ownerAnimationPausing)("whenFoodTimerInState", whenFoodTimerInState);
        f("ownerUpgradeIndex", ownerUpgradeIndex)("itemName", itemName)("quantity", quantity);
        f("playAnimation", playAnimation)("preChecking", preChecking);
        f("hideTimerBeforeCreating", hideTimerBeforeCreating)("hideOwnerBeforeCreating", hideOwnerBeforeCreating);
        f("pauseAndSetOwnerPoseAtPercentBeforeCreating", pauseAndSetOwnerPoseAtPercentBeforeCreating);
        f("playAnimationBeforeCreating", playAnimationBeforeCreating)("hideTimer", hideTimer);
        f("hideOwnerAfterCreating", hideOwnerAfterCreating);
        f("pauseAndSetOwnerPoseAtPercentAfterCreating", pauseAndSetOwnerPoseAtPercentAfterCreating);
        f("playAnimationAfterCreating", playAnimationAfterCreating);
    }
};
struct SeparateParts {
    std::vector<IntArray> partListBySiblingIndexs;
    void Fields(auto& f) { f("partListBySiblingIndexs", partListBySiblingIndexs); }
};
struct InteractToCreateOtherItemData {
    std::string clickTargetItem;                    ///< taps on it count, too
    std::vector<SeparateParts> partListByUpgrades;  ///< which parts act, by upgrade and tapped part
    std::vector<CreateItemByInteractionInfo> interactions;
    void Fields(auto& f) {
        f("clickTargetItem", clickTargetItem)("partListByUpgrades", partListByUpgrades)("interactions", interactions);
    }
};

struct HideByInteractionInfo {
    USER_INTERACTION_TYPE type = USER_INTERACTION_TYPE::CLICK;
    SpineState animation;
    bool isTrash = false;  ///< good food is thrown away
    void Fields(auto& f) { f("type", type)("animation", animation)("isTrash", isTrash); }
};
struct InteractToHideData {
    std::vector<HideByInteractionInfo> interactions;
    void Fields(auto& f) { f("interactions", interactions); }
};

struct InteractToServeInfo {
    USER_INTERACTION_TYPE type = USER_INTERACTION_TYPE::CLICK;
    std::string ownerName;  ///< which item holds the dish, if not the tapped one
    SpineState ownerAnimation;
    bool hideOwnerWhenServe = true;
    PlaySpine ownerPlayAnimationWhenServe;
    std::string serveItemName;
    void Fields(auto& f) {
        f("type", type)("ownerName", ownerName)("ownerAnimation", ownerAnimation);
        f("hideOwnerWhenServe", hideOwnerWhenServe)("ownerPlayAnimationWhenServe", ownerPlayAnimationWhenServe);
        f("serveItemName", serveItemName);
    }
};
struct InteractToServeData {
    std::vector<InteractToServeInfo> interactions;
    void Fields(auto& f) { f("interactions", interactions); }
};

struct StateFlowInfo {
    std::string fromAnimation, toAnimation;
    bool isLoop = true;
    void Fields(auto& f) { f("fromAnimation", fromAnimation)("toAnimation", toAnimation)("isLoop", isLoop); }
};
/// What follows when an animation has come to its end.
struct StateFlowData {
    std::vector<StateFlowInfo> flows;
    void Fields(auto& f) { f("flows", flows); }
};

struct ShowFoodTimerInfo {
    std::string animName;
    FOOD_TIMER_TYPE type = FOOD_TIMER_TYPE::COOKING;
    bool offWhenCompleted = false;
    TypeAudio playSoundCooking = TypeAudio::None;
    std::string cookingSoundName;
    bool playSoundCookDone = false;
    void Fields(auto& f) {
        f("animName", animName)("type", type)("offWhenCompleted", offWhenCompleted);
        f("playSoundCooking", playSoundCooking)("cookingSoundName", cookingSoundName);
        f("playSoundCookDone", playSoundCookDone);
    }
};
struct ShowFoodTimerData {
    std::string playTimeByItem;  ///< whose cooking times count
    std::vector<ShowFoodTimerInfo> configs;
    void Fields(auto& f) { f("playTimeByItem", playTimeByItem)("configs", configs); }
};

struct ChangeStateToChangeStateInfo {
    SpineState thisAnimation;
    ItemChains chains;
    std::string targetName;
    SpineState targetAnimationFrom;
    std::string targetAnimationTo;
    bool isLoop = false;
    void Fields(auto& f) {
        f("thisAnimation", thisAnimation)("chains", chains)("targetName", targetName);
        f("targetAnimationFrom", targetAnimationFrom)("targetAnimationTo", targetAnimationTo)("isLoop", isLoop);
    }
};
struct ChangeStateToChangeStateData {
    std::vector<ChangeStateToChangeStateInfo> flows;
    void Fields(auto& f) { f("flows", flows); }
};

struct AnimationMeaningInfo {
    std::string animation;
    ANIMATION_MEANING_TYPE type = ANIMATION_MEANING_TYPE::IS_BURNT;
    void Fields(auto& f) { f("animation", animation)("type", type); }
};
struct AnimationMeaningData {
    std::vector<AnimationMeaningInfo> meanings;
    void Fields(auto& f) { f("meanings", meanings); }
};

struct ImageMeaningInfo {
    std::string referenceItem;
    IMAGE_MEANING_TYPE type = IMAGE_MEANING_TYPE::IS_DOUBLE_COIN_ICON;
    void Fields(auto& f) { f("referenceItem", referenceItem)("type", type); }
};
struct ImageMeaningData {
    ImageMeaningInfo meaning;
    void Fields(auto& f) { f("meaning", meaning); }
};

/// Another place, or none, on screens that are longer or shorter than a ratio.
struct SpecificScreenConfigInfo {
    float radio = 0;
    bool validIfBigger = false, removeIt = false;
    std::vector<RectTransformData> newRectTransformData;
    void Fields(auto& f) {
        f("radio", radio)("validIfBigger", validIfBigger)("removeIt", removeIt);
        f("newRectTransformData", newRectTransformData);
    }
};
struct SpecificScreenConfigData {
    std::vector<SpecificScreenConfigInfo> infos;
    void Fields(auto& f) { f("infos", infos); }
};

struct CoupleInfo {
    std::string linkedItemName;
    int indexOfLinkedItemName = 0;
    void Fields(auto& f) { f("linkedItemName", linkedItemName)("indexOfLinkedItemName", indexOfLinkedItemName); }
};
/// Shown and hidden together with a part of another item.
struct CoupleData {
    CoupleInfo info;
    void Fields(auto& f) { f("info", info); }
};

struct CollectionItemPieceInfo {
    std::string pieceName, atlasName, upgradeIndexFromItem;
    void Fields(auto& f) {
        f("pieceName", pieceName)("atlasName", atlasName)("upgradeIndexFromItem", upgradeIndexFromItem);
    }
};
struct CollectionStateDefinition {
    std::string stateName;
    std::vector<std::string> pieaceNames;
    void Fields(auto& f) { f("stateName", stateName)("pieaceNames", pieaceNames); }
};
/// Drawn from several pictures in place of an animation.
struct CollectionItemData {
    std::vector<CollectionItemPieceInfo> pieces;
    std::vector<CollectionStateDefinition> definitions;
    std::vector<std::vector<RectTransformData>> transforms;  // by position, then by piece
    void Fields(auto& f) { f("pieces", pieces)("definitions", definitions)("transforms", transforms); }
};

struct UpgradePositionsData {
    std::string upgradeIndexFromItemName;
    std::vector<std::vector<std::vector<RectTransformData>>> datas;  // by upgrade, then by position
    void Fields(auto& f) { f("upgradeIndexFromItemName", upgradeIndexFromItemName)("datas", datas); }
};

struct SamePositionWith {
    std::string itemName;
    int index = 0;
    void Fields(auto& f) { f("itemName", itemName)("index", index); }
};
struct SamePositionInfo {
    int index = 0;
    std::vector<SamePositionWith> withs;
    void Fields(auto& f) { f("index", index)("withs", withs); }
};
/// Positions that only one of several items can take.
struct SamePositionData {
    std::vector<SamePositionInfo> infos;
    void Fields(auto& f) { f("infos", infos); }
};

struct SplitInfo {
    std::vector<int> thisIndexes;
    std::string itemName;
    int itemIndex = 0;
    void Fields(auto& f) { f("thisIndexes", thisIndexes)("itemName", itemName)("itemIndex", itemIndex); }
};
/// Some of its parts are drawn right after a part of another item.
struct SplitData {
    std::vector<SplitInfo> info;
    void Fields(auto& f) { f("info", info); }
};

struct RealPositionData {
    std::vector<Vec3> realPositions;
    void Fields(auto& f) { f("realPositions", realPositions); }
};

/// When an animation counts as complete, if not at its end.
struct SpineCompleteData {
    std::vector<StringFloat> times;
    void Fields(auto& f) { f("times", times); }
};

struct PlayAnimationSound {
    std::string animName, soundName;
    float delay = 0;
    void Fields(auto& f) { f("animName", animName)("soundName", soundName)("delay", delay); }
};
struct SoundMasterData {
    std::string soundName;  ///< of a tap
    std::vector<PlayAnimationSound> animationSounds;
    void Fields(auto& f) { f("soundName", soundName)("animationSounds", animationSounds); }
};
