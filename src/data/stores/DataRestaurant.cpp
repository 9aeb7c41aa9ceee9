/*
 * Keeps coins, upgrades, decorations and level stages of one restaurant, each part in a store of
 * its own whose name comes from the restaurant's prefix. Coin changes write first, then tell the
 * bars if asked, then report with the restaurant's id. Loading and deleting must reach the parts
 * one by one, because the base class knows only its own three maps.
 */
#include "data/stores/DataRestaurant.h"

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManagerEvent.h"
#include "data/stores/StoredMapBodies.h"

template class StoredMap<int, std::shared_ptr<ModelUpgradeData>>;
template class StoredMap<int, std::shared_ptr<ModelDecorateData>>;

// Keeps one entry per level: an entry with the same level is replaced in its place, a new level
// goes to the end.
void ModelDecorateData::SetSubData(ModelDecorateSubData subData) {
    const auto same = std::ranges::find(datas, subData.level, &ModelDecorateSubData::level);
    if (same == datas.end())
        datas.push_back(std::move(subData));
    else
        *same = std::move(subData);
}

std::string DataUpgrade::UpgradeDataToJson() const {
    std::map<int, std::array<int, 4>> lists;
    // The place in the list tells the fields apart, so their order must stay as it is.
    for (const auto& [id, upgrade] : All()) lists[id] = {upgrade->id, upgrade->lvl, upgrade->eff, upgrade->effgp};
    return ::ToJson(lists);
}

// The other constructor gets the finished prefix, so that all parts share it: id 5 gives "res5",
// and from that "upgr_res5", "decor_res5" and "lvlstg_res5".
DataRestaurant::DataRestaurant(int id) : DataRestaurant(id, "res" + std::to_string(id)) {}

DataRestaurant::DataRestaurant(int id, const std::string& prefix)
    : DataManagerBase(prefix),
      Id(id),
      dataUpgrade("upgr_" + prefix),
      dataDecorate("decor_" + prefix),
      dataLevelStage("lvlstg_" + prefix) {}

void DataRestaurant::SetCoin(int coins, const CurrencyCause& cause, bool raiseEvents) {
    const int before = Coins();
    SetCoins(coins);
    if (raiseEvents) DataManagerEvent::RaiseCurrencyEvents(DATA_CURRENCY::COINS, coins);
    // Unlike `AddCoin`, this reports even when the amount stays the same.
    ReportCoins("CoinForceset", cause, before, coins - before);
}

void DataRestaurant::AddCoin(int delta, const CurrencyCause& cause, bool raiseEvents) {
    const int before = Coins();
    SetCoins(before + delta);
    if (raiseEvents) DataManagerEvent::RaiseCurrencyEvents(DATA_CURRENCY::COINS, delta);
    if (delta != 0) ReportCoins("CoinChange", cause, before, delta);
}

void DataRestaurant::CostCoin(int delta, const CurrencyCause& cause, bool raiseEvents) {
    // `raiseEvents` is held back from `AddCoin` so that the bars are told once, below, with the
    // cost as a positive number.
    AddCoin(-delta, cause);
    if (raiseEvents) DataManagerEvent::RaiseCurrencyEvents(DATA_CURRENCY::COINS, delta);
}

void DataRestaurant::ReportCoins(const std::string& eventName, const CurrencyCause& cause, int before, int change) {
    // The coins are read from the store again, so this must be called after the write.
    AnalyticDatas changes = BalanceChange(change, before, Coins());
    changes["res_id"] = Id;
    DataManagerEvent::onBalanceReport->Raise(eventName, cause, changes);
}

// The record of an upgrade lies under the id of its level 1 row, whatever level the player has.
static const UpgradeData* FirstLevelOf(const std::string& configName, int restaurantId) {
    return GameConfigManager::Instance()->tableUpgrade.GetUpgradeDataByConfigName(restaurantId, configName, 1);
}

bool DataRestaurant::NeedPlayEffectInGamePlay(const std::string& configName) {
    const UpgradeData* item = FirstLevelOf(configName, Id);
    // A name without a row in the table needs no effect. Otherwise `effgp` is 0 until
    // `SavePlayEffectInGamePlay` sets it to 1.
    return item && dataUpgrade.Get(item->id)->effgp == 0;
}

void DataRestaurant::SavePlayEffectInGamePlay(const std::string& configName) {
    if (const UpgradeData* item = FirstLevelOf(configName, Id))
        dataUpgrade.Change(item->id, [](ModelUpgradeData& upgrade) { upgrade.effgp = 1; });
}

void DataRestaurant::LoadAllDatas(const std::string& intDatas, const std::string& floatDatas,
                                  const std::string& stringDatas) {
    DataManagerBase::LoadAllDatas(intDatas, floatDatas, stringDatas);
    // The texts given are for this store's own values alone; the parts are loaded without them.
    dataLevelStage.LoadAllDatas();
    dataUpgrade.Load();
    dataDecorate.Load();
}

// Decorations are deleted one by one while walking a copy of their map, because removing entries
// from the map being walked would break the loop.
void DataRestaurant::DeleteAll() {
    DataManagerBase::DeleteAll();
    dataLevelStage.DeleteAll();
    dataUpgrade.Clear();
    // The whole save, as it is pushed to the server, has no decorations: only the journal can take them away there.
    for (const auto& [id, decoration] : std::map(dataDecorate.All())) dataDecorate.Delete(id);
    dataDecorate.Clear();
}
