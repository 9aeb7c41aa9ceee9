/*
 * Keeps one booster on sale, with its id and the end of its time in the store's saved data.
 * BeginSale draws a booster that the player has unlocked, saves it and starts the clock;
 * IsAvailable tells when the next draw is due. GetPrice works out the discount on its own and
 * doesn't check which booster is on sale.
 */
#include "store/offers/BoosterSalesManager.h"

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/base/Random.h"
#include "engine/time/Clock.h"
#include "engine/time/DateTimeUtils.h"
#include "framework/rules/Unlocks.h"
#include "store/window/StoreController.h"

namespace BoosterSalesManager {

static constexpr const char *onSale = "booster_sales_id", *until = "booster_sales_time";
static constexpr int nothing = -1;

static DataManagerBase& Store() { return DataManager::GetDataModel().store; }
static const TableStoreCommon& Rules() { return GameConfigManager::Instance()->tableStoreCommon; }

std::vector<BOOST_TYPE> GetBoostersAvailable() {
    std::vector<BOOST_TYPE> reached;
    for (const BoosterItemCfg& booster : GameConfigManager::Instance()->tableBooster.datas)
        if (GameUtils::IsBoostUnlocked(booster.type)) reached.push_back(booster.type);
    return reached;
}

bool IsPassTimes() { return DateTimeUtils::ReadSaved(Store().GetString(until)) <= Clock::Now(); }

bool IsAvailable() { return IsPassTimes() && !GetBoostersAvailable().empty(); }

void BeginSale() {
    // The draw compares with the last booster, so it has to run before the new one overwrites it.
    // When it finds none, the stored id becomes -1.
    SetSalseBooster(FindRandomBoosters());
    SaveTime();
}

std::optional<BOOST_TYPE> FindRandomBoosters() {
    const std::vector<BOOST_TYPE> reached = GetBoostersAvailable();
    // With a single booster there is nothing to alternate with, so it may go on sale again.
    if (reached.size() == 1) return reached[0];
    // The limit keeps the loop finite when chance repeats the last booster again and again. With
    // no booster unlocked the loop doesn't run at all.
    for (int draw = 0; draw < 50 && !reached.empty(); ++draw) {
        const int index = Random::Range(0, static_cast<int>(reached.size()) - 1);
        const BOOST_TYPE drawn = reached[static_cast<std::size_t>(index)];
        if (drawn != GetSaleBooster()) return drawn;
    }
    return {};
}

std::optional<BOOST_TYPE> GetSaleBooster() {
    // Looks for the key first, so that a sale never saved isn't taken for a booster type.
    const int stored = Store().intValues.Find(onSale) ? Store().GetInt(onSale) : nothing;
    return stored == nothing ? std::nullopt : std::optional(static_cast<BOOST_TYPE>(stored));
}

void SetSalseBooster(std::optional<BOOST_TYPE> booster) {
    Store().SetInt(onSale, booster ? static_cast<int>(*booster) : nothing);
}

void SaveTime() {
    Store().SetString(until, DateTimeUtils::ToStringFormatExact(Clock::Now() + Rules().rotationalTime));
    StoreController::ResetRecommendTab();
}

// The fraction is cut off, not rounded: a cost of 50 with 25 percent off is 37.5 and becomes 37.
int GetPrice(const BoosterItemCfg& booster, bool isOnSale) {
    const float share = 1 - static_cast<float>(Rules().rotationalSales) / 100;
    const float price = static_cast<float>(booster.costX3) * share;
    return isOnSale ? static_cast<int>(price) : booster.costX3;
}

}  // namespace BoosterSalesManager
