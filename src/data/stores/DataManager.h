#pragma once

#include "data/stores/DataModel.h"
#include "engine/scene/Singleton.h"

/// Holds the player's save, `DataManager::GetDataModel().currency.Gems()`, and answers what the game asks of it about
/// restaurants.
class DataManager final : public SingletonPersistent<DataManager> {
public:
    static DataModel& GetDataModel() { return Instance()->dataModel; }
    DataRestaurant& GetDataRestaurantManagerForRest(int restaurantId) { return dataModel.Restaurant(restaurantId); }

    int GetRestaurantCoins(int restaurantId) { return dataModel.Restaurant(restaurantId).Coins(); }
    void SetRestaurantCoins(int restaurantId, int amount, const CurrencyCause& cause = {}, bool raiseEvents = false) {
        dataModel.Restaurant(restaurantId).SetCoin(amount, cause, raiseEvents);
    }
    void AddRestaurantCoins(int restaurantId, int amount, const CurrencyCause& cause = {}, bool raiseEvents = false) {
        dataModel.Restaurant(restaurantId).AddCoin(amount, cause, raiseEvents);
    }
    void MinusRestaurantCoins(int restaurantId, int amount, const CurrencyCause& cause = {}, bool raiseEvents = false) {
        dataModel.Restaurant(restaurantId).CostCoin(amount, cause, raiseEvents);
    }
    /// The highest level won there.
    int GetRestaurantLevels(int restaurantId) { return dataModel.Restaurant(restaurantId).Levels(); }
    /// Never goes back.
    void SetRestaurantLevels(int restaurantId, int levelId);
    int GetRestaurantKeys(int resId) { return dataModel.Restaurant(resId).TotalKeys(); }
    void SetRestaurantKeys(int resId, int num) { dataModel.Restaurant(resId).SetTotalKeys(num); }
    void AddRestaurantKeys(int resId, int num) { SetRestaurantKeys(resId, GetRestaurantKeys(resId) + num); }

    /// The highest stage passed in a level, 0 for none.
    int GetLevelStage(int restaurantId, int levelId);
    /// Never goes back.
    void SetLevelStage(int restaurantId, int levelId, int levelStage);
    /// How many levels have passed that stage.
    int CountLevelsByStage(int resId, int levelStage);
    /// The last level that has passed that stage, 0 for none.
    int GetMaxLevelByStage(int resId, int levelStage);

    /// The first level that has passed that stage, 0 for none.
    int GetMinLevelByStage(int resId, int levelStage);
    /// Of the restaurant at that place of the map, counted from 1; 0 when there is none.
    int GetRestaurantLevelsByOrder(int order);

    int GetItemUpgradeData(int restaurantId, int itemId);
    void SetItemUpgradeData(int restaurantId, int itemId, int level);
    /// By the name that the level gives to a kitchen item; never above the highest level there is for sale.
    int GetUpgradeDataByConfigName(int restaurantId, const std::string& configName);

    /// The last unlocked restaurant in the order of the map; 1 when there is none.
    int GetNewestResId();
    int GetNewestResIdByOrder() { return GetNewestResId(); }
    DataRestaurant& GetNewestResData() { return dataModel.Restaurant(GetNewestResId()); }

    /// The first restaurant is always open.
    static void SetKeyUnlockRes1();
    /// Notes it in the list of restaurants that the player has opened, once.
    void AddNewUnlockRes(int resId);

    bool NeedPlayEffectInGamePlay(int restaurantId, const std::string& configName) {
        return dataModel.Restaurant(restaurantId).NeedPlayEffectInGamePlay(configName);
    }
    void SavePlayEffectInGamePlay(int restaurantId, const std::string& configName) {
        dataModel.Restaurant(restaurantId).SavePlayEffectInGamePlay(configName);
    }

private:
    DataModel dataModel;
};

namespace DataHelper {

inline Ref<DataManager> dataManager() { return DataManager::Instance(); }

}  // namespace DataHelper
