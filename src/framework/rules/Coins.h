#pragma once

#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/tables/GameRewards.h"

// Each restaurant has coins of its own. One is named by its id or as in a reward: the newest, or that of the level.
namespace GameUtils {

inline DataRestaurant& GetRestaurant(int resId) {
    if (resId == GameRewardItem::NewestRestaurant) return DataManager::Instance()->GetNewestResData();
    if (resId == GameRewardItem::CurrentRestaurant) resId = levelState->CurrentRestaurant;
    return DataManager::GetDataModel().Restaurant(resId);
}

inline bool IsEnoughCoins(int resId, int quantity) { return GetRestaurant(resId).Coins() >= quantity; }
inline void AddResCoins(int resId, int delta, const CurrencyCause& cause = {}, bool raiseEvent = true) {
    GetRestaurant(resId).AddCoin(delta, cause, raiseEvent);
}
/// For the newest restaurant.
inline void AddCoinToResId(int quantity, const CurrencyCause& cause = {}, bool updateImmediately = true) {
    AddResCoins(GameRewardItem::NewestRestaurant, quantity, cause, updateImmediately);
}
inline void MinusCoinRes(int resId, int delta, const CurrencyCause& cause = {}, bool raiseEvent = true) {
    GetRestaurant(resId).CostCoin(delta, cause, raiseEvent);
}

}  // namespace GameUtils
