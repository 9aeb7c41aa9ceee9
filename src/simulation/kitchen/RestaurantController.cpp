/*
 * Keeps a built kitchen in step with the level, the mode, the boosters and the bought upgrades,
 * mostly by passing each change on to the items. SetData has to come first: it stores the records
 * and starts the build, and items can be found one by one as they are finished. Lookups by name go
 * through TryGetHierachyItem, which hides what this screen leaves out, while loops over
 * hierachyItems_s reach those items as well. Records answers from the data alone, whether or not
 * an item is built.
 */
#include "simulation/kitchen/RestaurantController.h"

#include <algorithm>

#include "data/level/LevelState.h"
#include "devtools/debug/DebugGo.h"
#include "engine/base/Static.h"
#include "framework/core/ExceptionMan.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/customers/CachingFoodOrder.h"
#include "simulation/kitchen/RestaurantUpgradeManager.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "simulation/restaurant/GeneralResourcesManager.h"

ENGINE_COMPONENT(RestaurantController);

using namespace GlobalKorvanes;
using Gameplay::ConfigsManager;

// Set at the start of SetData, so Instance can return a kitchen whose items are still being made.
static Static<Ref<RestaurantController>> current;
Ref<RestaurantController> RestaurantController::Instance() { return *current; }

void RestaurantController::SetData(int restaurantId, KitchenRecords data_s, std::function<void()> onDone,
                                   std::function<void(const std::string& error)> onFail) {
    *current = this;
    restaurant = restaurantId;
    rawContainers_s = std::move(data_s);
    SetScreenScaler();
    // The records must be in their member by now, since the build keeps references to them. It
    // goes on after SetData returns; only onDone tells that all items are there.
    Run(Build(std::move(onDone), std::move(onFail)));
}

HierachyItem* RestaurantController::TryGetHierachyItem(const std::string& name) const {
    const auto item = std::ranges::find(hierachyItems_s, name, [](const auto& each) { return each->Name; });
    // An item that is left out still exists, but callers get null as for an unknown name. This is
    // decided anew at each lookup, so it can change with the screen.
    return item == hierachyItems_s.end() || IsLeftOut((*item)->container_s) ? nullptr : item->get();
}

int RestaurantController::GetCount(const std::string& name) const {
    const HierachyItem* item = TryGetHierachyItem(name);
    // An item left out on this screen counts 0 as well, which also makes GetInactiveCount 0 for
    // it.
    return item ? item->Count() : 0;
}

int RestaurantController::GetActiveCount(const std::string& name, const std::vector<SpineState>& states) const {
    const HierachyItem* item = TryGetHierachyItem(name);
    return item ? static_cast<int>(item->FindActives(true, states).size()) : 0;
}

// Throws where TryGetHierachyItem would return null, and ignores the shape of the screen. Place
// needs that during the build, when the item isn't in the list yet.
const RestaurantItemComponentsContainer& RestaurantController::Records(const std::string& itemName) const {
    const auto records = std::ranges::find(rawContainers_s, itemName, &KitchenRecords::value_type::first);
    if (records == rawContainers_s.end()) throw ExceptionMan::GetException({"There is no kitchen item", itemName});
    return records->second;
}

bool RestaurantController::IsUnlockedItem(const std::string& itemName) const {
    // Comes before the checks of the table, so with DebugGo no upgrade data is needed.
    if (DebugGo::IsInstanced()) return true;
    if (APIManager::GetUpgradeDatas().empty()) throw ExceptionMan::GetException({"Data upgrade null!"});
    const UpgradeData* upgrade = RestaurantUpgradeManager::GetFirstUpgradeData(itemName);
    if (!upgrade) throw ExceptionMan::GetException({"Data upgrade not found at item: " + itemName});
    // The level itself is included: with unlockAt 5 the item is locked at level 4 and there at
    // level 5.
    return levelState->CurrentLevel >= upgrade->unlockAt;
}

void RestaurantController::OnSetupLevel(bool cleanPreviousPlay) {
    if (cleanPreviousPlay) CleanPreviousPlay();
    UpdateTimescalesDurationsFrom_BoostTime(false);
    // Only logged, so the items are still set up; IsUnlockedItem throws for the same empty table.
    if (APIManager::GetUpgradeDatas().empty()) Log::Error("OnSetupLevel of RestController - GetUpgradeDatas null");
    for (const auto& item : hierachyItems_s) item->OnSetupLevel();
}

void RestaurantController::CleanPreviousPlay() {
    for (const auto& [name, records] : rawContainers_s) {
        HierachyItem* item = TryGetHierachyItem(name);
        // Items marked createdWhenLoadScene keep their parts as they are; the others start the
        // level with none shown.
        if (item && !records.restaurantItemData->createdWhenLoadScene) item->SetActiveAll(false);
    }
    PerformBoostIcons(IMAGE_MEANING_TYPE::IMAGE_MEANING_TYPE_COUNT, false);
}

void RestaurantController::OnNextEndlessLevel() {
    UpdateTimescalesDurationsFrom_BoostTime(false);  // what cooks already keeps its speed, as its clock does
    for (const auto& item : hierachyItems_s) item->UpdateCookTime();
}

void RestaurantController::SwitchModeInSameRest() {
    for (const auto& item : hierachyItems_s) item->CheckAndUpdateTimescaleDurationsFrom_Config();
    // A booster that was picked for this level multiplies the new speeds.
    if (levelState->IsUsingBoost_FlashFry) UpdateTimescalesDurationsFrom_BoostTime(true);
}

void RestaurantController::PerformBoostIcons(IMAGE_MEANING_TYPE meaning, bool active) {
    for (const auto& [name, records] : rawContainers_s) {
        HierachyItem* icon = TryGetHierachyItem(name);
        if (!icon || !records.imageMeaningData || records.imageMeaningData->meaning.type != meaning) continue;
        if (!active) {
            icon->SetActiveAll(false);
            continue;
        }
        const std::string& reference = records.imageMeaningData->meaning.referenceItem;
        // In the endless run an icon needs an active part of its reference item. In ordinary
        // levels the unlock level decides, and IsUnlockedItem throws if the reference has no
        // upgrade row.
        const HierachyItem* shown = TryGetHierachyItem(reference);
        const bool isThere = levelState->IsEndless ? shown && shown->ActiveCount() > 0 : IsUnlockedItem(reference);
        // Items with creation conditions show CurrentQuantity icons, the others one for each part.
        // If the reference isn't there, the icon is left as it was.
        if (isThere) icon->SetActiveFirstParts(records.creationConditionsData ? icon->CurrentQuantity : icon->Count());
    }
}

void RestaurantController::UpdateTimescalesDurationsFrom_BoostTime(bool instant) {
    for (const auto& item : hierachyItems_s) {
        item->UpdateTimescaleDurationsFrom_BoostTime(instant);
        // Without `instant` only the scales and durations are updated, as at the start of a level.
        // With it, the item is also asked to convert what is already under way, after its new
        // values are set.
        if (instant) item->CheckAndConvertToBoostTime();
    }
}

void RestaurantController::CheckAndHideAllTimersWhenUsingBoostNoBurnt() {
    for (const auto& item : hierachyItems_s) item->CheckAndHideAllTimersWhenUsingBoostNoBurnt();
}

void RestaurantController::UpdateUpgrade(const std::string& itemName, const SpritePtr& sprite) {
    HierachyItem* item = TryGetHierachyItem(itemName);
    if (!item || !sprite) return;
    // Stored besides being shown, because picture_s takes precedence over the atlas wherever a
    // part is made.
    item->container_s.picture_s = sprite;
    item->SetSprite(sprite);
}

void RestaurantController::OnAfterUpgradeAll() {
    for (const auto& item : hierachyItems_s) {
        item->CheckAndUpdateTimescaleDurationsFrom_Config();
        item->UpdatePositions();
        item->UpdateSprites();
    }
    // Throws when the upgrade table is empty or lacks a row. The items are updated by then, but
    // the timers and the cached orders are not.
    RestaurantUpgradeManager::UpdateCoinOfServeItemList();
    // After the loop, because UpdatePositions may have moved the items.
    GeneralResourcesManager::UpdateTimersPosition();
    CachingFoodOrder::ClearCacheFoodOrder();
}
