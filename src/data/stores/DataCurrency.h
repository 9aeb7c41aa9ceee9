#pragma once

#include "data/analytics/CurrencyCause.h"
#include "data/level/BoostType.h"
#include "data/stores/DataManagerBase.h"
#include "data/stores/StoredValue.h"

/// What the player holds outside a single restaurant: gems, lives, boosters and a few totals.
///
/// Whether the player can afford something is for the caller to ask; what is spent beyond that leaves 0. A change is
/// reported to the analytics when the caller says what it knows of its cause. `updateImmediately` tells the top bars.
class DataCurrency final : public DataManagerBase {
public:
    DataCurrency() : DataManagerBase("cr") {}

    STORED(int, Gems, "pg", .lowest = 0, .userProperty = "Gem", .pushTag = true);
    STORED(int, Heart, "ht", .first = 5);
    STORED(int, TotalStars, "total_stars", .userProperty = "TOTAL_STAR", .pushTag = true);
    STORED(int, NameChangedTimes, "name_changed_times");
    STORED(float, TotalMoneySpent, "total_money_spent", .userProperty = "TOTAL_MONEY_SPENT", .pushTag = true);
    STORED(int, BuyInAppCount, "total_buy_iap", .first = 0, .userProperty = "COUNT_IAP", .pushTag = true);
    STORED(int, WatchAdsCount, "total_watch_ads", .first = 0, .userProperty = "COUNT_ADS");

    /// Always tells the top bars.
    void SetGem(int gem, const CurrencyCause& cause = {});
    void AddGem(int gem, const CurrencyCause& cause = {}, bool updateImmediately = false);
    void CostGem(int gem, const CurrencyCause& cause = {}, bool updateImmediately = false);
    void AddHeart(int numheart) { SetHeart(Heart() + numheart); }

    /// 0 for what is no booster; such a one can't be changed either.
    int GetBooster(BOOST_TYPE type);
    void SetBooster(BOOST_TYPE type, int count, const CurrencyCause& cause = {}, bool updateImmediately = false);
    void AddBooster(BOOST_TYPE type, int delta, const CurrencyCause& cause = {},
                    CURRENCY_CHANGE_TYPE currencyChangeType = CURRENCY_CHANGE_TYPE::EARNED);
    /// They were used: achievements and daily tasks count it, whatever `delta` is.
    void MinusBooster(BOOST_TYPE type, int delta, const CurrencyCause& cause = {});

private:
    void StoreBooster(BOOST_TYPE type, int count);
};
