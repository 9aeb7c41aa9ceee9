#pragma once

#include "data/analytics/CurrencyCause.h"
#include "data/stores/DataManagerBase.h"
#include "data/stores/RecordStore.h"
#include "data/stores/RestaurantRecords.h"
#include "data/stores/StoredValue.h"

/// Upgrades of a restaurant's kitchen.
class DataUpgrade final : public RecordStore<ModelUpgradeData> {
public:
    using RecordStore::RecordStore;
    /// Each record as a list, [id, lvl, eff, effgp], as the server keeps them.
    std::string UpgradeDataToJson() const;
};

/// What the player has reached and bought in one restaurant. It lies under "res" and the id, its parts under names made
/// from that.
class DataRestaurant final : public DataManagerBase {
public:
    explicit DataRestaurant(int id);

    const int Id;
    DataUpgrade dataUpgrade;
    RecordStore<ModelDecorateData> dataDecorate;
    DataManagerBase dataLevelStage;  ///< the highest stage passed, by the level's number

    STORED(int, Coins, "pc", .first = 0);
    static constexpr int mostLevels = 1000;
    STORED(int, Levels, "lvl", .first = 0, .highest = mostLevels);  ///< the highest one won
    STORED(int, Stars, "stars", .first = 0);
    STORED(int, LastLevel, "last_lvl", .first = 1);  ///< the one won last
    STORED(int, LastLevelStage, "last_stg", .first = 0);
    STORED(int, LevelStage, "lvl_stg", .first = 0);
    STORED(int, UnlockState, "unlock", .first = 0);  ///< 1: unlocked
    STORED(int, TotalKeys, "total_keys", .first = 0);

    // Whether the player can afford something is for the caller to ask. A change is reported to the analytics when the
    // caller says what caused it; `raiseEvents` tells the top bars.
    void SetCoin(int coins, const CurrencyCause& cause = {}, bool raiseEvents = false);
    void AddCoin(int delta, const CurrencyCause& cause = {}, bool raiseEvents = false);
    void CostCoin(int delta, const CurrencyCause& cause = {}, bool raiseEvents = false);

    /// Whether the level has yet to show that this part of the kitchen was unlocked, and that it has.
    bool NeedPlayEffectInGamePlay(const std::string& configName);
    void SavePlayEffectInGamePlay(const std::string& configName);

    void LoadAllDatas(const std::string& intDatas = {}, const std::string& floatDatas = {},
                      const std::string& stringDatas = {}) override;
    /// The restaurant is as if it had never been opened.
    void DeleteAll() override;

private:
    DataRestaurant(int id, const std::string& prefix);
    void ReportCoins(const std::string& eventName, const CurrencyCause& cause, int before, int change);
};
