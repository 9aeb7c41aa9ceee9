/*
 * Finds the item that the current level unlocks and runs the kitchen's opening motions.
 * ItemToUnlock reads the level, the restaurant's config and the upgrade table but changes nothing.
 * The caller records the celebration with MarkUnlocked, and from then on the lookup finds that
 * mark in the settings and returns null. PlayLaunchEffect_CRT works apart from these two and keeps
 * no state between runs.
 */
#include "simulation/level/LevelOpening.h"

#include <algorithm>

#include "data/level/LevelState.h"
#include "data/tables/RestaurantTables.h"
#include "engine/storage/Settings.h"
#include "framework/util/Keys.h"
#include "level_ui/tutorial/TutorialManager.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/restaurant/ConfigsManager.h"

using Gameplay::ConfigsManager;

namespace LevelOpening {

static std::string CelebratedKey() {
    return "PlayedUnlockEffectNoTutorial-" + std::to_string(levelState->CurrentRestaurant);
}
// The brackets keep a name from matching inside a longer one: "[Pan]" is not found in "[Pan2]",
// while plain "Pan" would be.
static std::string Mark(const std::string& itemName) { return "[" + itemName + "]"; }

HierachyItem* ItemToUnlock() {
    const LevelState& level = *levelState;
    const auto kitchen = RestaurantController::Instance();
    if (!kitchen || level.CurrentClass != 1 || level.CurrentLevel <= 1 || level.IsReplayedLevel) return nullptr;
    const GameplayConfig& config = ConfigsManager::Instance().GetRestConfig();
    if (!config.unlockEffectNoTut) return nullptr;
    for (const UpgradeData& upgrade : APIManager::GetUpgradeDatas()) {
        if (upgrade.unlockAt != level.CurrentLevel ||
            std::ranges::count(config.unlockEffectNoTutExcludeItemNames, upgrade.configName))
            continue;
        // A marked item ends the search instead of passing on to the next upgrade, so a level with
        // two candidates doesn't celebrate the second on a later visit.
        if (Settings::GetString(CelebratedKey()).find(Mark(upgrade.configName)) != std::string::npos) return nullptr;
        if (HierachyItem* item = kitchen->TryGetHierachyItem(upgrade.configName)) return item;
    }
    return nullptr;
}

void MarkUnlocked(const HierachyItem& item) {
    Settings::SetString(CelebratedKey(), Settings::GetString(CelebratedKey()) + Mark(item.Name));
}

Routine PlayLaunchEffect_CRT() {
    if (TutorialManager::HasTutorial()) co_return;
    // A copy, since the coroutine suspends between items and must not depend on the config staying
    // as it is.
    const std::vector<std::string> names = ConfigsManager::Instance().GetRestConfig().launchEffectItems;
    if (names.empty()) co_return;
    const Korvane::Utilities::NoTaps noTaps;
    co_await Seconds(0.1);
    for (const std::string& name : names) {
        // Fetched anew for each name, as the kitchen may go away during a wait.
        const auto kitchen = RestaurantController::Instance();
        HierachyItem* item = kitchen ? kitchen->TryGetHierachyItem(name) : nullptr;
        if (!item)
            Log::Error("not found: " + name);
        else if (item->PlayLaunchEffect())
            co_await Seconds(0.08);
    }
}

}  // namespace LevelOpening
