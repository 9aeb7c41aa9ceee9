/*
 * Keeps the level files of restaurants, ordinary and endless, in two maps and draws the current
 * row and the orders from them. Levels and EndlessLevels read a file at the first request and
 * return the kept data later; FindRow picks a stage out of it for the public queries. The shared
 * levelState says which restaurant, level and stage are played and whether the run is endless, so
 * it must be filled before CheckAndLoad, OnSetupLevel or GenerateOrders.
 */
#include "simulation/level/GameplayDataManager.h"

#include <algorithm>
#include <numeric>

#include "data/level/LevelState.h"
#include "devtools/debug/DebugGo.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "framework/core/ExceptionMan.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/level/LevelGoal.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "simulation/restaurant/LoadRestaurantManager.h"

using namespace GlobalKorvanes;

namespace Gameplay {

// Restaurant numbers begin at 1; anything lower throws before a file is looked for.
static GameplayFile LevelFile(int rest, bool isEndless) {
    if (rest <= 0) throw ExceptionMan::GetException({"Param: ", rest});
    return GameplayFile::OfRestaurant(
        rest, isEndless ? "DataFileEndless" : "DataFile",
        {"GameplayDataManager - File not found: ", "GameplayDataManager - File not found (r): "});
}

// A std::map doesn't move its entries, so the reference stays good while other restaurants are
// loaded, until Dispose removes this one.
const DataFile& GameplayDataManager::Levels(int rest) {
    if (const auto found = dataFiles.find(rest); found != dataFiles.end()) return found->second;
    return dataFiles.emplace(rest, LevelFile(rest, false).Read<DataFile>()).first->second;
}

const DataFileEndless& GameplayDataManager::EndlessLevels(int rest) {
    if (const auto found = dataFilesEndless.find(rest); found != dataFilesEndless.end()) return found->second;
    const GameplayFile file = LevelFile(rest, true);
    auto levels = file.Read<DataFileEndless>();
    // Checked before the rows are kept: OnSetupLevel clamps the level to 1..rows.size(), a range
    // that needs at least one row.
    if (levels.rows.empty()) file.Refuse(file.Text(), "the endless run has no rows");
    const DataFileEndless& kept = dataFilesEndless.emplace(rest, std::move(levels)).first->second;
    // Has to follow the emplace, because it looks the rows up in the map and returns at once when
    // they aren't there.
    UpdateTimeBurnInEndless();
    return kept;
}

// Gathers TimeBurn in the order of the rows, so that rows with 12, 10 and 8 give {12, 10, 8}, and
// passes the list on for the items. Does nothing until the endless rows of the current restaurant
// are loaded.
void GameplayDataManager::UpdateTimeBurnInEndless(const HierachyItem* item) {
    const int rest = levelState->CurrentRestaurant;
    const auto found = dataFilesEndless.find(rest);
    if (found == dataFilesEndless.end()) return;
    std::vector<int> seconds;
    for (const auto& row : found->second.rows) seconds.push_back(row.gameplay.TimeBurn);
    ConfigsManager& configs = ConfigsManager::Instance();
    // A given item is served without asking the kitchen, so this also works while it is still
    // being built.
    if (item) return configs.UpdateLevelsSpineTimescale_Endless(seconds, *item);

    const auto kitchen = RestaurantController::Instance();
    // The kitchen that stands may belong to another restaurant, whose items must not get these
    // times.
    if (!kitchen || kitchen->Restaurant() != rest) return;
    for (const auto& each : kitchen->Items()) configs.UpdateLevelsSpineTimescale_Endless(seconds, *each);
}

// Called for its effect on the maps. Failures come as exceptions, so the result is true whenever
// it returns.
bool GameplayDataManager::CheckAndLoad(int rest) {
    if (levelState->IsEndless)
        EndlessLevels(rest);
    else
        Levels(rest);
    return true;
}

bool GameplayDataManager::OnNextEndlessLevel() {
    LevelState& level = *levelState;
    // Levels count from 1: with 10 rows, level 10 is the last, and 10 >= 10 leaves everything as
    // it is.
    if (level.CurrentLevel >= std::ssize(EndlessLevels(level.CurrentRestaurant).rows)) return false;
    // Raised first, since OnSetupLevel picks the row by this number.
    ++level.CurrentLevel;
    OnSetupLevel();
    return true;
}

void GameplayDataManager::OnSetupLevel() {
    LevelState& level = *levelState;
    if (level.IsEndless) {
        const auto& rows = EndlessLevels(level.CurrentRestaurant).rows;
        // With 10 rows, level 0 becomes 1 and level 14 becomes 10. The corrected number goes back
        // into levelState, so the index below is in range.
        level.CurrentLevel = std::clamp(level.CurrentLevel, 1, static_cast<int>(rows.size()));
        CurrentGameplayDataRow.reset();
        CurrentGameplayDataRowEndless = rows[static_cast<std::size_t>(level.CurrentLevel - 1)].gameplay;
        return;
    }
    const DataRow* row = FindRow(level.CurrentRestaurant, level.CurrentLevel, level.CurrentClass);
    // Ordinary levels aren't clamped: a wrong level or stage stops here, with the path of the file
    // in the report.
    if (!row)
        throw ExceptionMan::GetException_File(Filepath(),
                                              {"There is no such level", level.CurrentLevel, level.CurrentClass});
    CurrentGameplayDataRow = row->gameplay;
}

// Both numbers count from 1, so level 3, stage 1 is levels[2].classes[0]. Numbers out of range, 0
// included, give null, while a restaurant of 0 or less throws in LevelFile. The pointer leads into
// the kept data and ends with Dispose.
const DataRow* GameplayDataManager::FindRow(int rest, int level, int theClass) {
    const auto& levels = Levels(rest).levels;
    if (level < 1 || level > std::ssize(levels)) return nullptr;
    const auto& stages = levels[static_cast<std::size_t>(level - 1)].classes;
    return theClass < 1 || theClass > std::ssize(stages) ? nullptr : &stages[static_cast<std::size_t>(theClass - 1)];
}

const GameplayDataRow* GameplayDataManager::GetGameplayData(int restaurant, int level, int theClass) {
    const DataRow* row = FindRow(restaurant, level, theClass);
    return row ? &row->gameplay : nullptr;
}

void GameplayDataManager::FindLevelMode(int rest, MODE_GAMEPLAY mode) {
    if (!DebugGo::IsInstanced() || !LoadRestaurantManager::IsLoadedRestaurant(rest)) return;
    int number = 0;
    for (const auto& level : Levels(rest).levels) {
        // Counted before the test, so a level without stages keeps its number and the log agrees
        // with FindRow.
        ++number;
        if (!level.classes.empty() && HasMode(level.classes[0].gameplay.isFinish, mode))
            Log::Info(std::string(NameOf(mode)) + ": " + std::to_string(number));
    }
}

int GameplayDataManager::GetCustomerNumber(int restaurant, int level, int theClass) {
    const DataRow* row = FindRow(restaurant, level, theClass);
    // The counts by order shape add up to the customers: {3, 0, 2} gives 5.
    return row ? std::accumulate(row->menu.idsListDatas.begin(), row->menu.idsListDatas.end(), 0) : -1;
}

// Looks in the ordinary levels even during an endless run, which is why GenerateOrders turns off
// to the endless orders first.
const MenuDataRow* GameplayDataManager::GetCurrentMenuDataRow() {
    const LevelState& level = *levelState;
    const DataRow* row = FindRow(level.CurrentRestaurant, level.CurrentLevel, level.CurrentClass);
    return row ? &row->menu : nullptr;
}

std::vector<Order> GameplayDataManager::GenerateOrders() {
    if (levelState->IsEndless) return GenerateOrders_Endless();
    const MenuDataRow* row = GetCurrentMenuDataRow();
    if (!row) throw ExceptionMan::GetException({"GetCurrentMenuDataRow() is null!"});
    ConfigsManager& configs = ConfigsManager::Instance();
    return DealOrders(configs.GetRestConfig().menuDataStructure, *row, {Filepath(), configs.GetFilepath()});
}

// Needs no level row: the restaurant's menu and one minimum number from the configs are enough.
std::vector<Order> GameplayDataManager::GenerateOrders_Endless() {
    ConfigsManager& configs = ConfigsManager::Instance();
    return DealEndlessOrders(configs.GetRestConfig().menuDataStructure, configs.Main.MinOrderNumberEndless);
}

std::string GameplayDataManager::Filepath(int rest) const {
    const LevelState& level = *levelState;
    // A rest of 0 or less stands for the current restaurant.
    return LevelFile(rest > 0 ? rest : level.CurrentRestaurant, level.IsEndless).Path();
}

// Pointers from GetGameplayData and GetCurrentMenuDataRow into the removed levels are invalid
// afterwards. The current rows are copies and remain.
void GameplayDataManager::Dispose(int rest) {
    std::erase_if(dataFiles, [rest](const auto& entry) { return rest == -1 || entry.first == rest; });
    std::erase_if(dataFilesEndless, [rest](const auto& entry) { return rest == -1 || entry.first == rest; });
}

}  // namespace Gameplay
