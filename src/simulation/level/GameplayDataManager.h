#pragma once

#include <map>
#include <memory>
#include <optional>

#include "engine/scene/Singleton.h"
#include "simulation/level/DataFiles.h"
#include "simulation/level/OrderDeal.h"

class HierachyItem;

namespace Gameplay {

/// Knows the levels of each restaurant, reads them at the first question, and deals the orders of the level that is
/// played.
class GameplayDataManager final : public SingletonTiny<GameplayDataManager> {
public:
    /// The rows of the level that is set up; the endless one is left from the last endless run.
    std::optional<GameplayDataRow> CurrentGameplayDataRow;
    std::optional<GameplayDataRowEndless> CurrentGameplayDataRowEndless;

    /// Reads the levels that are played now, ordinary or endless. Throws when that fails.
    bool CheckAndLoad(int rest);
    /// Takes the current rows.
    void OnSetupLevel();
    /// The next row of the endless run. False when there is none: then it goes on as it is.
    bool OnNextEndlessLevel();

    /// None for a level or stage that there isn't.
    const GameplayDataRow* GetGameplayData(int restaurant, int level, int theClass);
    /// For developers: lists in the log which levels ask for that.
    void FindLevelMode(int rest, MODE_GAMEPLAY mode);
    /// How many orders that stage has, -1 when there is none.
    int GetCustomerNumber(int restaurant, int level, int theClass);
    const MenuDataRow* GetCurrentMenuDataRow();

    /// In the endless run food burns as its rows say: tells a kitchen item that is being built, or all that are.
    void UpdateTimeBurnInEndless(const HierachyItem* item = nullptr);

    std::vector<Order> GenerateOrders();
    std::vector<Order> GenerateOrders_Endless();

    /// Of the levels that are played now, for error reports.
    std::string Filepath(int rest = 0) const;
    /// Forgets the levels of a restaurant, or of all with -1.
    void Dispose(int rest);

private:
    const DataFile& Levels(int rest);
    const DataFileEndless& EndlessLevels(int rest);
    const DataRow* FindRow(int rest, int level, int theClass);

    std::map<int, DataFile> dataFiles;
    std::map<int, DataFileEndless> dataFilesEndless;
};

}  // namespace Gameplay
