/*
 * Serves the tuning of the levels from two sources: Main, read once at construction, and a map of
 * restaurant configurations that fills as they are asked for. Many questions look for an entry for
 * the restaurant or customer and fall back on a default in Main. The timescale methods write their
 * results into the cached restaurant configuration, so these last until Reset drops it. Questions
 * about the current restaurant or level follow levelState at the moment of the call.
 */
#include "simulation/restaurant/ConfigsManager.h"

#include <algorithm>

#include "data/level/LevelState.h"
#include "devtools/debug/DebugGo.h"
#include "engine/base/FirstWhere.h"
#include "framework/core/ExceptionMan.h"
#include "framework/rules/Upgrades.h"
#include "framework/util/ThisDevice.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/kitchen/HierachyItem.h"
#include "simulation/kitchen/RestaurantUpgradeManager.h"
#include "simulation/kitchen/SpineTimescales.h"
#include "simulation/level/GoalTypes.h"
#include "simulation/restaurant/MorvikUtilities.h"

using namespace GlobalKorvanes;

namespace Gameplay {

// Negative numbers mean the current restaurant as well as 0.
static int Current(int rest) { return rest > 0 ? rest : levelState->CurrentRestaurant; }

static GameplayFile ConfigFileOf(int rest) {
    return GameplayFile::OfRestaurant(Current(rest), MorvikUtilities::GAMEPLAY_CONFIGS_FILENAME, {});
}

/// The value that a list has for a key, or else the default.
template <class Pair, class Key, class Value>
static const Value& For(const std::vector<Pair>& list, Key Pair::*key, const Key& wanted, Value Pair::*value,
                        const Value& otherwise) {
    // The first match wins, so a later entry with the same key has no effect. The result refers
    // into the list or to the default itself, so it must not be kept longer than either.
    const auto found = std::ranges::find(list, wanted, key);
    return found == list.end() ? otherwise : *found.*value;
}

/// Counts that go beyond the list have its last value.
static int AtOrLast(const std::vector<int>& values, int index, const char* what) {
    // Given {5, 10, 20}, index 1 yields 10 and index 7 yields 20. An empty list has no last value
    // to repeat, so it throws, as does a negative index.
    if (values.empty() || index < 0) throw ExceptionMan::GetException({what, "has nothing for", index});
    return values[std::min(static_cast<std::size_t>(index), values.size() - 1)];
}

ConfigsManager::ConfigsManager()
    : Main(GameplayFile::General(MorvikUtilities::WHOLE_CONFIGS_FILENAME, {}).Read<Configs>()) {}

const GameplayConfig& ConfigsManager::GetRestConfig(int rest) {
    // The number is resolved before the lookup, so asking with 0 and asking with the current
    // restaurant's number share one entry.
    const int id = Current(rest);
    if (const auto found = gameplayConfigs.find(id); found != gameplayConfigs.end()) return found->second;
    // A map keeps its elements in place when others are added, so references handed out earlier
    // stay valid until Reset removes their entry.
    return gameplayConfigs.emplace(id, ConfigFileOf(id).Read<GameplayConfig>()).first->second;
}

std::string ConfigsManager::GetFilepath(int rest) const { return ConfigFileOf(rest).Path(); }

// The number is taken literally here: 0 isn't turned into the current restaurant. Timescales
// worked out for a dropped configuration go with it, and references to it become invalid.
void ConfigsManager::Reset(int rest) {
    if (rest == -1)
        gameplayConfigs.clear();
    else
        gameplayConfigs.erase(rest);
}

const SpecificScreenScaleData* ConfigsManager::CurrentSpecificScreenScaleData() const {
    // A restaurant's own list replaces the default list as a whole; the two aren't merged.
    const auto& steps = For(Main.OverrideSpecificScreenScaleDatas, &OverrideSpecificScreenScaleData::restaurant,
                            Current(0), &OverrideSpecificScreenScaleData::data, Main.DefaultSpecificScreenScaleData);
    const float ratio = Korvane::Utilities::ScreenRatio(true);
    // The first limit above the ratio wins, so the steps must be listed from small to large. With
    // limits 1.5 and 1.8, a ratio of 1.6 takes the second step and 1.9 takes none.
    return FirstWhere(steps, [&](const auto& each) { return each.smallerThanRadio > ratio; });
}

float ConfigsManager::CustomerMoveTime() const {
    return For(Main.CustomerMoveTime, &IntFloat::value_1, Current(0), &IntFloat::value_2, Main.DefaultCustomerMoveTime);
}

// An override stands for the whole set of names: one that it leaves empty isn't filled in from the
// default.
const CustomerAnimationState& ConfigsManager::GetCustomerAnimationState(const std::string& cusName_s) const {
    return For(Main.OverrideCustomerAnimationStates, &OverrideCustomerAnimationState::cusName, cusName_s,
               &OverrideCustomerAnimationState::state, Main.DefaultCustomerAnimationState);
}

float ConfigsManager::GetOrderFoodPanelWorldPositionY() const {
    return For(Main.OrderFoodPanelWorldPositionY, &IntFloat::value_1, Current(0), &IntFloat::value_2,
               Main.DefaultBubbleWorldPositionY);
}

float ConfigsManager::GetOrderFoodPanelOffset_X(const std::string& nameCus) const {
    // The cast makes a temporary, which For may return by reference; returning a float by value
    // copies it before it is gone.
    return For(Main.OverrideOrderFoodPanelOffset_X, &StringFloat::s, nameCus, &StringFloat::f,
               static_cast<float>(Main.OrderFoodPanelOffset_X));
}

Color ConfigsManager::GetFoodTimerColor(int typeIndex_s, bool background) const {
    if (typeIndex_s < 0 || typeIndex_s >= std::ssize(Main.FoodTimerType))
        throw ExceptionMan::GetException({"There is no colour for the cooking clock", typeIndex_s});
    const FoodTimerColor& colors = Main.FoodTimerType[static_cast<std::size_t>(typeIndex_s)];
    return (background ? colors.background : colors.fill).Value();
}

int ConfigsManager::PriceToContinue(const std::vector<int>& prices, int index) const {
    const LevelState& level = *levelState;
    // Checked before the list, so going on costs nothing there at any index, even if no prices are
    // given.
    if (Main.FreeGemToContinueRest1Class1 && level.CurrentRestaurant == 1 && level.CurrentClass == 1) return 0;
    return AtOrLast(prices, index, "The list of prices for going on");
}

int ConfigsManager::GetRewardCombo(int continuousServedCount) const {
    // With ServeTimesToCombo at 3, counts 0 and 1 earn nothing, 2 earns the first entry and 3 the
    // second. The list is consulted only from that point on, so an empty one throws only then.
    const int step = continuousServedCount + 1 - Main.ServeTimesToCombo;
    return step < 0 ? 0 : AtOrLast(Main.RewardCombos, step, "The list of combo coins");
}

bool ConfigsManager::IsGamePlayMode(MODE_GAMEPLAY mode, int code) const {
    // An empty table hands the question to the goal modes built into the game. Otherwise codes
    // count from 1, so code 1 reads the first entry, and a code outside the table has no mode.
    if (Main.ModeGameplayArrays.empty()) return GameUtils::HasGoalMode(code, mode);
    if (code < 1 || code > std::ssize(Main.ModeGameplayArrays)) return false;
    return std::ranges::count(Main.ModeGameplayArrays[static_cast<std::size_t>(code - 1)].modes, mode) > 0;
}

GameplayConfig& ConfigsManager::CurrentConfig() {
    // Called for its side effect: it loads the entry that at() would otherwise throw for.
    GetRestConfig();
    return gameplayConfigs.at(Current(0));
}

static std::vector<ItemAnimation> AnimationsOf(const HierachyItem& item) {
    // Only the first part of the item is looked at, and an item without a skeleton or durations
    // there can't be timed.
    const auto& skeleton = item.GetPart(0).animation;
    const auto lengths = skeleton ? skeleton->GetDefaultTimescaleDurations() : nullptr;
    if (!lengths) throw ExceptionMan::GetException({item.Name, "Durations are null."});
    std::vector<ItemAnimation> animations;
    // Each animation keeps its original length and the clock it belongs to, from which the speeds
    // are worked out.
    for (const auto& [name, length] : *lengths)
        animations.push_back({name, length.OriginalDuration(), item.GetTimerTypeAtAnimation(name)});
    return animations;
}

void ConfigsManager::UpdateLevelsSpineTimescale(const HierachyItem& item) {
    for (SpineTimescaleByItem& each : CurrentConfig().spineTimeScaleItems) {
        // Speeds that are already there stand, whether they came from the file or from an earlier
        // item of the same name. That makes repeated calls harmless.
        if (each.itemName != item.Name || !each.level.empty()) continue;
        // The upgrade may belong to another item, and its name may differ from the item's, so both
        // steps are needed before the upgrade data can be found.
        const std::string upgrade = GetUpgradeNameFromItemName(each.UpgradeIndexItem());
        const int count = GameUtils::UpgradeNumber(APIManager::GetUpgradeDatas(), upgrade);
        std::vector<FoodSeconds> levels;
        // All upgrades are worked out at once, not just the one the player has. An item with 3 of
        // them gets times for indexes 0, 1 and 2.
        for (int index = 0; index < count; ++index) {
            const UpgradeData* row = RestaurantUpgradeManager::GetUpgradeData(upgrade, index);
            if (!row)
                throw ExceptionMan::GetException({"Upgrade data is null at item: " + each.UpgradeIndexItem(),
                                                  "Upgrade index: " + std::to_string(index),
                                                  "Configing item: " + item.Name});
            levels.push_back({row->cookTime, row->burnTime});
        }
        // Stored only after all rows were found, so a throw above leaves the entry empty.
        each.level = TimescalesByLevel(item.Name, AnimationsOf(item), levels, 0);
    }
}

void ConfigsManager::UpdateLevelsSpineTimescale_Endless(const std::vector<int>& burnSeconds, const HierachyItem& item) {
    auto& items = CurrentConfig().spineTimeScaleItems_Endless;
    // A missing list is an error in the configuration, whereas an item missing from the list is
    // simply left as it is.
    if (!items) throw ExceptionMan::GetException_File(GetFilepath(), {"UpdateLevelsSpineTimescale_Endless is null"});
    const auto entry = std::ranges::find(*items, item.Name, &SpineTimescaleByItem::itemName);
    if (entry == items->end() || !entry->level.empty()) return;
    auto animations = AnimationsOf(item);
    // A level of the endless run has a single time per food, so only animations on the COOKED
    // clock can be fitted to it.
    std::erase_if(animations, [](const auto& each) { return each.clock != FOOD_TIMER_TYPE::COOKED; });
    if (animations.empty())
        throw ExceptionMan::GetException({"You should not put this item at config endless: " + item.Name});
    std::vector<FoodSeconds> levels;
    // The burn time goes in as the cooked time: {8, 6} makes two levels, of 8 and 6 seconds.
    for (const int seconds : burnSeconds) levels.push_back({.cooked = seconds});
    entry->level = TimescalesByLevel(item.Name, animations, levels, 1);
}

bool ConfigsManager::CurrentHasTutorial() {
    const LevelState& level = *levelState;
    return std::ranges::any_of(GetRestConfig().tutorialLevels, [&](const IntInt& each) {
        return each.value_1 == level.CurrentLevel && each.value_2 == level.CurrentClass;
    });
}

void ConfigsManager::SetPreventTut() const {
    // While the debug object exists, no tutorial is marked as finished.
    if (DebugGo::IsInstanced()) return;
    const LevelState& level = *levelState;
    for (const auto& [rest, levelNeedToWin, levelToPrevent] : Main.preventTuts) {
        const bool isBeingPlayed = levelToPrevent == level.CurrentLevel && level.CurrentClass == 1;
        // With rest 1, levelNeedToWin 3 and levelToPrevent 2, a player who has won level 3 and now
        // plays level 5 gets the tutorial of level 2 marked. Playing stage 1 of level 2 itself
        // leaves it alone.
        if (rest == level.CurrentRestaurant && !isBeingPlayed && APIManager::IsReplay(rest, levelNeedToWin, 1))
            APIManager::SetFinishedTutorial(rest, levelToPrevent, 1);
    }
}

// A name without an entry stands for itself, so only names that differ need listing. Where several
// upgrades share an item, the way back finds just the first of them.
std::string ConfigsManager::GetItemNameFromUpgradeName(const std::string& upgradeName) {
    return For(GetRestConfig().nameConventions, &NameConvention::upgradeName, upgradeName, &NameConvention::itemName,
               upgradeName);
}

std::string ConfigsManager::GetUpgradeNameFromItemName(const std::string& itemName) {
    return For(GetRestConfig().nameConventions, &NameConvention::itemName, itemName, &NameConvention::upgradeName,
               itemName);
}

}  // namespace Gameplay
