/*
 * Changes gems and boosters in the save and raises the events that follow. A change reads the
 * amount before, writes the new one and reads it back, so that a report carries what is stored
 * after the lower limit of 0 was applied. Boosters go through a table that gives each type its
 * key, and a type outside it reads as 0 and is not written. Reports leave through
 * `onBalanceReport`; those of boosters are dropped here when the cause is unknown, while those of
 * gems are raised with any cause.
 */
#include "data/stores/DataCurrency.h"

#include "data/stores/DataManager.h"
#include "data/stores/DataManagerEvent.h"

namespace {

/// In the order of BOOST_TYPE.
constexpr StoredValue<int> boosters[] = {
    {.key = "mmb", .first = 1, .lowest = 0},  {.key = "tlb", .first = 1, .lowest = 0},
    {.key = "ffb", .first = 1, .lowest = 0},  {.key = "llb", .first = 0, .lowest = 0},
    {.key = "hhb", .first = 3, .lowest = 0},  {.key = "grb", .first = 3, .lowest = 0},
    {.key = "nmtb", .first = 0, .lowest = 0}, {.key = "nmcb", .first = 0, .lowest = 0},
};
// A new booster type without a row stops the build here instead of shifting the limit that
// `ValueOf` checks against. The order of the rows is not checked, and a swapped pair would
// exchange two boosters in the save.
static_assert(std::size(boosters) == static_cast<std::size_t>(BOOST_TYPE::BOOST_TYPE_COUNT));

const StoredValue<int>* ValueOf(BOOST_TYPE type) {
    // A negative type turns into a huge index, so the one comparison below rejects it together
    // with those past the end.
    const auto index = static_cast<std::size_t>(type);
    return index < std::size(boosters) ? &boosters[index] : nullptr;
}

const std::string spent(NameOf(BOOST_CHANGE_TYPE::SPENT));

/// Counts one more earning or use of the booster and gives how many there were before.
int CountUp(std::string key, BOOST_TYPE type) {
    // The type's name in lower case ends the key, so each booster has its own counter per prefix.
    // On the third earning the counter goes from 2 to 3 and 2 is returned.
    for (const char letter : NameOf(type)) key += static_cast<char>(std::tolower(letter));
    DataManagerBase& common = DataManager::GetDataModel().common;
    const int before = common.GetInt(key);
    common.SetInt(key, before + 1);
    return before;
}

void ReportBooster(const std::string& eventName, BOOST_TYPE type, int after, const CurrencyCause& cause,
                   AnalyticDatas change) {
    // `SetBooster` relies on this check; `AddBooster` and `MinusBooster` ask earlier themselves,
    // before they touch a counter.
    if (!cause.IsKnown()) return;
    change["boost_type"] = std::string(NameOf(type));
    change["value_after"] = after;
    DataManagerEvent::onBalanceReport->Raise(eventName, cause, change);
}

}  // namespace

void DataCurrency::SetGem(int gem, const CurrencyCause& cause) {
    const int before = Gems();
    SetGems(gem);
    DataManagerEvent::RaiseCurrencyEvents(DATA_CURRENCY::GEMS, gem);
    // The change is the one asked for, while the amount after is read back. Setting -5 over 10
    // gems reports a change of -15, 10 before and 0 after.
    DataManagerEvent::onBalanceReport->Raise("WhiskForceset", cause, BalanceChange(gem - before, before, Gems()));
}

void DataCurrency::AddGem(int gem, const CurrencyCause& cause, bool updateImmediately) {
    const int before = Gems();
    SetGems(before + gem);
    if (updateImmediately) DataManagerEvent::RaiseCurrencyEvents(DATA_CURRENCY::GEMS, gem);
    // Adding 0 gives no report, though the bars above are told if the caller wants it.
    if (gem != 0) DataManagerEvent::onBalanceReport->Raise("WhiskChange", cause, BalanceChange(gem, before, Gems()));
}

void DataCurrency::CostGem(int gem, const CurrencyCause& cause, bool updateImmediately) {
    // `updateImmediately` is not passed on, because the event is raised below; otherwise the bars
    // would be told twice for one payment.
    AddGem(-gem, cause);
    if (updateImmediately) DataManagerEvent::RaiseCurrencyEvents(DATA_CURRENCY::GEMS, gem);
}

int DataCurrency::GetBooster(BOOST_TYPE type) {
    const StoredValue<int>* value = ValueOf(type);
    return value ? ReadStored(Store(), *value) : 0;
}

void DataCurrency::StoreBooster(BOOST_TYPE type, int count) {
    if (const StoredValue<int>* value = ValueOf(type)) WriteStored(Store(), *value, count);
}

void DataCurrency::SetBooster(BOOST_TYPE type, int count, const CurrencyCause& cause, bool updateImmediately) {
    const int before = GetBooster(type);
    StoreBooster(type, count);
    // `DATA_CURRENCY` has no value for boosters, so their widgets are told through the gems'
    // event, with 1 in place of an amount.
    if (updateImmediately) DataManagerEvent::RaiseCurrencyEvents(DATA_CURRENCY::GEMS, 1);
    ReportBooster("BoostForceset", type, GetBooster(type), cause,
                  {{"value_change", count - before}, {"value_before", before}, {"change_type", spent}});
}

void DataCurrency::AddBooster(BOOST_TYPE type, int delta, const CurrencyCause& cause,
                              CURRENCY_CHANGE_TYPE currencyChangeType) {
    const int before = GetBooster(type);
    StoreBooster(type, before + delta);
    // Leaving here keeps the counter as it is: an earning without a known cause is stored but not
    // counted.
    if (!cause.IsKnown()) return;
    AnalyticDatas change{{"value_change", delta}, {"value_before", before}};
    const bool earned = currencyChangeType == CURRENCY_CHANGE_TYPE::EARNED;
    // Only what was earned is counted. The number sent is the one before this earning, so the
    // first sends 0.
    if (earned) change["total_earn"] = CountUp("boost_earn_", type);
    ReportBooster(earned ? "BoostEarn" : "BoostPurchase", type, GetBooster(type), cause, std::move(change));
}

void DataCurrency::MinusBooster(BOOST_TYPE type, int delta, const CurrencyCause& cause) {
    StoreBooster(type, GetBooster(type) - delta);
    // Raised before the cause is looked at, so that uses without a known cause reach the listeners
    // too.
    DataManagerEvent::onBoosterUsed->Raise(type);
    if (!cause.IsKnown()) return;
    // `CountUp` gives the uses before this one; the 1 added to it includes the present use, so the
    // first sends 1. It counts calls, not `delta`.
    ReportBooster(
        "BoostSpent", type, GetBooster(type), cause,
        {{"value_change", -delta}, {"change_type", spent}, {"total_spent", CountUp("boost_spent_", type) + 1}});
}
