/*
 * Settles purchases: `Due` finds which part of a price this player pays, `CanPay` just asks it,
 * and `Pay` takes that part, runs `grant` and then raises the currency event. Balances are checked
 * in full before anything is taken. `BuyBoosters` is such a purchase in gems, with a grant that
 * adds the boosters.
 */
#include "framework/rules/Payment.h"

#include "data/stores/DataManagerEvent.h"
#include "framework/rules/Coins.h"
#include "framework/ui/Notices.h"
#include "framework/ui/TapGuard.h"

namespace GameUtils {

static DataCurrency& Currency() { return DataManager::GetDataModel().currency; }

/// What this player pays of it; nothing when it is too much.
static std::optional<Price> Due(const Price& price) {
    // A price without coins is met without looking up a restaurant.
    const bool hasCoins = price.coins <= 0 || IsEnoughCoins(price.resId, price.coins);
    const bool hasGems = Currency().Gems() >= price.gems;
    // For 100 coins and 5 gems, a player with 150 and 9 pays both, one with 150 and 2 pays the
    // coins alone, and one with 50 and 9 the gems alone.
    if (hasCoins && hasGems) return price;
    // A currency in which it has no price can't pay for the other.
    if (!price.needsBoth && hasCoins && price.coins > 0) return Price{.coins = price.coins, .resId = price.resId};
    if (!price.needsBoth && hasGems && price.gems > 0) return Price{.gems = price.gems};
    return {};
}

bool CanPay(const Price& price) { return Due(price).has_value(); }

bool Pay(const Price& price, const CurrencyCause& cause, const std::function<void()>& grant, IfShort ifShort) {
    const std::optional<Price> due = Due(price);
    if (!due) {
        if (ifShort == IfShort::OFFER_STORE) UIUtils::VisitShopNotice({}, price.gems <= 0);
        return false;
    }
    // `false` holds back the coin event; the one below follows when the goods are there.
    if (due->coins > 0) MinusCoinRes(due->resId, due->coins, cause, false);
    if (due->gems > 0) Currency().CostGem(due->gems, cause);
    TapGuard::Answered();
    if (grant) grant();
    // A price paid in both is announced as gems: 100 coins and 5 gems raise `GEMS` with 5.
    const bool isInGems = due->gems > 0;
    DataManagerEvent::RaiseCurrencyEvents(isInGems ? DATA_CURRENCY::GEMS : DATA_CURRENCY::COINS,
                                          isInGems ? due->gems : due->coins);
    return true;
}

bool BuyBoosters(BOOST_TYPE booster, int number, int gems, CURRENCY_CHANGE_LOCATION location) {
    const CurrencyCause cause{.reason = EVENT_NAME::BUY_BOOST, .location = location};
    // The cost also names the booster; the gain keeps the plain cause.
    CurrencyCause cost = cause;
    cost.detail = NameOf(booster);
    return Pay({.gems = gems}, cost,
               [&] { Currency().AddBooster(booster, number, cause, CURRENCY_CHANGE_TYPE::PURCHASE); });
}

}  // namespace GameUtils
