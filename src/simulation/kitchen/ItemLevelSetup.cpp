/*
 * Fits a kitchen item to the level, the player's upgrades and the boosters. `OnSetupLevel` settles
 * quantity, visible parts, first animation and cooking times, in an order where later steps build
 * on earlier ones. Animation speeds are kept in `timescaleDurationsFromConfig`, which is filled
 * when an animation first starts and refreshed from the upgrades. Flash fry multiplies a copy of
 * that table, so ending the boost only means handing the original back. The remaining booster
 * methods go by the animation that a part shows at that moment.
 */
#include <algorithm>

#include "data/level/LevelState.h"
#include "devtools/cheats/CheatManager.h"
#include "devtools/debug/DebugGo.h"
#include "framework/core/ExceptionMan.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/kitchen/HierachyItem.h"
#include "simulation/kitchen/ItemsError.h"
#include "simulation/kitchen/RestaurantUpgradeManager.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "simulation/restaurant/GeneralResourcesManager.h"

// How a kitchen item follows the level, the player's upgrades and the boosters.

using namespace GlobalKorvanes;
using Gameplay::ConfigsManager;

/// The item whose upgrade counts: the named one, or the item itself.
static const std::string& Or(const std::string& named, const std::string& own) { return named.empty() ? own : named; }

/// Of the player's level.
static const UpgradeData* UpgradeOf(const std::string& itemName) {
    // The result can be null; `QuantityOfLevel` then falls back to 1, while `UpdateCookTime`
    // throws.
    const std::string upgrade = ConfigsManager::Instance().GetUpgradeNameFromItemName(itemName);
    return RestaurantUpgradeManager::GetUpgradeData(upgrade, RestaurantUpgradeManager::GetUpgradeIndex(upgrade));
}

/// In the endless run everything is there, and for a developer.
static bool IsStillToCome(const UpgradeData& upgrade) {
    // With `unlockAt` 5, level 4 still waits for the upgrade and level 5 has it.
    const LevelState& level = *levelState;
    return !level.IsEndless && !DebugGo::IsInstanced() && level.CurrentLevel < upgrade.unlockAt;
}

// The item must have its `RestaurantItemData`. `CurrentQuantity` has to be set before
// `CheckAndUnlock`, which shows that many parts, and the parts must be shown before the creation
// state and the starting pose are given to the active ones.
void HierachyItem::OnSetupLevel() {
    const RestaurantItemData& data = *container_s.restaurantItemData;
    CurrentQuantity = container_s.creationConditionsData ? QuantityOfLevel() : data.GetTotalPositions();
    CheckAndUnlock();
    UpgradeIndex = RestaurantUpgradeManager::GetUpgradeIndex(Name);
    SetCurrentCreationSpineState();
    if (data.createdWhenLoadScene) {
        for (HierachyItemPart* part : FindActives(true)) {
            // The default -1 leaves the pose alone, while 0 is a real pose at the beginning of the
            // animation.
            if (data.startAtAnimationPercent >= 0)
                part->SetPoseAtPercent(static_cast<float>(data.startAtAnimationPercent));
            if (data.stopSpineAnimationOnStartup && part->animation) part->animation->SetSkeletonTimescale(0);
        }
    }
    UpdateCookTime();
}

// Without `inverse` the upgrade's capacity is the quantity. With it the capacity is taken away
// from the positions: of 4 positions and a capacity of 1, 3 remain, or all 4 while the upgrade is
// still to come. An item without an upgrade gets 1, and an empty upgrade table throws.
int HierachyItem::QuantityOfLevel() const {
    if (APIManager::GetUpgradeDatas().empty()) throw ExceptionMan::GetException({"Upgrade data is null."});
    const CreationConditionsData& conditions = *container_s.creationConditionsData;
    const std::string& item = Or(conditions.quantityUpgradeIndexFromItemName, Name);
    const UpgradeData* upgrade = UpgradeOf(item);
    if (!upgrade) return 1;
    if (!conditions.inverse) return upgrade->capacity;
    const int positions = container_s.restaurantItemData->GetTotalPositions();
    return IsStillToCome(*upgrade) ? positions : positions - upgrade->capacity;
}

// Shows the first `CurrentQuantity` parts, or none if the item is locked or waits for another item
// to make it. `CurrentQuantity` itself stays as it was. An item without upgrade data counts as
// unlocked.
void HierachyItem::CheckAndUnlock() {
    if (APIManager::GetUpgradeDatas().empty()) return;
    const UpgradeData* upgrade = RestaurantUpgradeManager::GetFirstUpgradeData(Name);
    const bool isLocked = upgrade && IsStillToCome(*upgrade);
    SetActiveFirstParts(isLocked || !container_s.restaurantItemData->createdWhenLoadScene ? 0 : CurrentQuantity);
}

// The player's rank must have an entry of its own, as there is no fallback to a lower one: with
// states for 0 and 1, rank 2 throws.
void HierachyItem::SetCurrentCreationSpineState() {
    if (!container_s.creationSpineStateData) return;
    const CreationSpineStateData& data = *container_s.creationSpineStateData;
    const std::string& item = Or(data.upgradeIndexFromItemName, Name);
    const int rank = RestaurantUpgradeManager::GetUpgradeIndexFromItemName(item);
    const auto state = std::ranges::find(data.creationStates, rank, &SpineStateByUpgradeLevelInfo::upgradeLevelIndex);
    if (state == data.creationStates.end()) {
        // The log lists the ranks that do have a state, to compare with the one in the exception.
        for (const SpineStateByUpgradeLevelInfo& each : data.creationStates)
            Log::Warning(std::to_string(each.upgradeLevelIndex) + " - " + each.animationName);
        throw ItemsError({"CheckAndSetCurrentCreationSpineState not found in [CreationSpineState] at item: " + Name,
                          "Rank index: " + std::to_string(rank), "UpgradeIndexFromItemName: " + item});
    }
    // Points into the item's own record, so `creationStates` must not be replaced or resized while
    // this is in use. It is also kept for items that appear later, though only those present from
    // the start play it here.
    currentCreationSpineState = &*state;
    if (container_s.restaurantItemData->createdWhenLoadScene)
        for (HierachyItemPart* part : FindActives(true)) part->SetState(state->animationName, state->isLoop, true);
}

// An item with food timers must have an upgrade, its own or that of the item named in
// `playTimeByItem`; otherwise this throws.
void HierachyItem::UpdateCookTime() {
    if (!container_s.showFoodTimerData) return;
    const std::string& item = Or(container_s.showFoodTimerData->playTimeByItem, Name);
    const UpgradeData* upgrade = UpgradeOf(item);
    if (!upgrade)
        throw ExceptionMan::GetException(
            {"Upgrade data (Map) is null at: " + ConfigsManager::Instance().GetUpgradeNameFromItemName(item),
             "index: " + std::to_string(RestaurantUpgradeManager::GetUpgradeIndexFromItemName(item))});
    cookingTime = static_cast<float>(upgrade->cookTime);
    // Cooking time comes from the upgrade in both modes, but in the endless run the burn time
    // comes from the current gameplay row. Without a row `cookedTime` keeps its former value.
    if (!levelState->IsEndless)
        cookedTime = static_cast<float>(upgrade->burnTime);
    else if (const auto& row = Gameplay::GameplayDataManager::Instance().CurrentGameplayDataRowEndless)
        cookedTime = static_cast<float>(row->TimeBurn);
}

void HierachyItem::RegisterTimescaleOnStartAnimation(HierachyItemPart& part) {
    if (!part.animation || !RestaurantUpgradeManager::HasSpineTimescaleUpgrade(Name)) return;
    // The table is made once, from the first part that gets here, and then shared by the others.
    if (!timescaleDurationsFromConfig) {
        ConfigsManager::Instance().UpdateLevelsSpineTimescale(*this);
        if (levelState->IsEndless) Gameplay::GameplayDataManager::Instance().UpdateTimeBurnInEndless(this);
        timescaleDurationsFromConfig = part.animation->GetDefaultTimescaleDurations();
        CheckAndUpdateTimescaleDurationsFrom_Config();
    }
    part.animation->SetTimescaleOnStartData(timescaleDurationsFromConfig);
}

void HierachyItem::CheckAndUpdateTimescaleDurationsFrom_Config() {
    if (!timescaleDurationsFromConfig) return;
    // Each speed is set anew and not multiplied onto the old one, so repeated calls don't add up.
    // A cheat value of 2 and an upgrade scale of 1.5 give 3.
    for (auto& [animation, timescale] : *timescaleDurationsFromConfig)
        timescale.SetTimescale(CheatManager::GetValue(CHEAT_TAG::MULTI_SPINE_TIME, 1.0f) *
                               RestaurantUpgradeManager::GetAnimationTimeScale(Name, animation));
}

// All parts with a skeleton share this one table, hidden ones included, so a later change to it
// reaches them all.
void HierachyItem::GiveTimescales(const std::shared_ptr<const Timescales>& table, bool instant) {
    for (const auto& part : parts) {
        if (!part->animation) continue;
        part->animation->SetTimescaleOnStartData(table);
        if (instant) part->animation->UpdateTimescaleInstant();
    }
}

// Food timers take precedence: if the item has that record, the animation meanings aren't
// consulted, even when no timer is of type `COOKING`.
std::vector<std::string> HierachyItem::BoostedAnimations() const {
    std::vector<std::string> boosted;
    if (container_s.showFoodTimerData) {
        for (const ShowFoodTimerInfo& each : container_s.showFoodTimerData->configs)
            if (each.type == FOOD_TIMER_TYPE::COOKING) boosted.push_back(each.animName);
    } else if (container_s.animationMeaningData) {
        for (const AnimationMeaningInfo& each : container_s.animationMeaningData->meanings)
            if (each.type == ANIMATION_MEANING_TYPE::IS_MULTI_SPEED_WHEN_FLASH_FRY) boosted.push_back(each.animation);
    }
    return boosted;
}

// Part 0 stands for the whole item here: if it has no skeleton, nothing is changed on the others.
void HierachyItem::UpdateTimescaleDurationsFrom_BoostTime(bool instant) {
    const auto& skeleton = GetPart(0).animation;
    if (!skeleton || !(container_s.showFoodTimerData || container_s.animationMeaningData)) return;
    CheckAndUpdateTimescaleDurationsFrom_Config();
    // Hands back the unboosted table, which may be null if no animation has asked for one yet.
    if (!levelState->IsUsingBoost_FlashFry) {
        GiveTimescales(timescaleDurationsFromConfig, false);
        return;
    }
    const std::vector<std::string> boosted = BoostedAnimations();
    if (boosted.empty()) return;
    // The configured speeds are copied, since multiplying them in place would boost them again at
    // the next call. With a speed of 1.5 and a multiplier of 4 the copy holds 6 and the original
    // still 1.5.
    const auto table = timescaleDurationsFromConfig ? std::make_shared<Timescales>(*timescaleDurationsFromConfig)
                                                    : skeleton->GetDefaultTimescaleDurations();
    for (const std::string& animation : boosted) {
        const auto found = table->find(animation);
        if (found == table->end())
            throw ItemsError({Name + " UpdateTimescaleDurationsFrom_BoostTime - Not found anim: " + animation});
        found->second.SetTimescale(found->second.Timescale() *
                                   static_cast<float>(ConfigsManager::Instance().Main.BoostTimeMultiValue));
    }
    GiveTimescales(table, instant);
}

void HierachyItem::CheckAndConvertToBoostTime() {
    if (!container_s.showFoodTimerData) return;
    const auto& configs = container_s.showFoodTimerData->configs;
    for (const HierachyItemPart* part : FindActives(true)) {
        const auto config = std::ranges::find(configs, part->AnimationName(), &ShowFoodTimerInfo::animName);
        if (config == configs.end() || config->type != FOOD_TIMER_TYPE::COOKING) continue;
        // The whole cooking time is divided, whatever part of it has already passed: 12 seconds
        // with a multiplier of 4 become 3. `UpdateCookTime` must have run before.
        const float seconds = cookingTime / static_cast<float>(ConfigsManager::Instance().Main.BoostTimeMultiValue);
        GeneralResourcesManager::ConvertFoodTimerToBoostTimeAndPause(Name, part->SiblingIndex, seconds,
                                                                     config->offWhenCompleted);
    }
}

// Only parts showing one of `beforeBurntAnimations` are held in their done state and lose their
// clock; the others go on.
void HierachyItem::CheckAndHideAllTimersWhenUsingBoostNoBurnt() {
    for (HierachyItemPart* part : FindActives(true)) {
        if (!beforeBurntAnimations.contains(part->AnimationName())) continue;
        part->StayDone();
        GeneralResourcesManager::HideFoodTimer(Name, part->SiblingIndex);
    }
}

// Unlike in `BoostedAnimations`, an animation missing from the food timers is still looked up
// among the meanings. `FOOD_TIMER_TYPE_COUNT` means that neither record gives it a timer.
FOOD_TIMER_TYPE HierachyItem::GetTimerTypeAtAnimation(const std::string& anim) const {
    if (container_s.showFoodTimerData) {
        const auto& configs = container_s.showFoodTimerData->configs;
        const auto config = std::ranges::find(configs, anim, &ShowFoodTimerInfo::animName);
        if (config != configs.end()) return config->type;
    }
    if (container_s.animationMeaningData) {
        const auto& meanings = container_s.animationMeaningData->meanings;
        const auto meaning = std::ranges::find(meanings, anim, &AnimationMeaningInfo::animation);
        if (meaning != meanings.end() && meaning->type == ANIMATION_MEANING_TYPE::IS_MULTI_SPEED_WHEN_FLASH_FRY)
            return FOOD_TIMER_TYPE::COOKING;
    }
    return FOOD_TIMER_TYPE::FOOD_TIMER_TYPE_COUNT;
}
