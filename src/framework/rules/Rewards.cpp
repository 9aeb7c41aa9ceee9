/*
 * Adds or overwrites what a player owns, driven by the `kinds` table. A row ties a reward type to
 * its sprite, to an action that adds, to one that sets, and to a booster where it has one. The
 * Save functions find the row and call one of its actions, and the lookups for sprites and
 * boosters read the same rows. A type without a row or action is passed over silently. Lists are
 * applied item by item, and the counters are told after the last.
 */
#include "framework/rules/Rewards.h"

#include <algorithm>

#include "data/stores/DataManagerEvent.h"
#include "engine/base/FirstWhere.h"
#include "engine/base/Random.h"
#include "framework/rules/Coins.h"
#include "framework/rules/HeartController.h"

namespace GameUtils {

namespace {

/// What goes along with a change.
struct Change {
    // Only a reference: a `Change` is built for a single call and must not be kept beyond it.
    const CurrencyCause& cause;
    bool update;  ///< tells the counters on the screen
    CURRENCY_CHANGE_TYPE type;
};
using Action = void (*)(const GameRewardItem&, const Change&);

// A null action means that there is nothing to do, as for `KEY`. `BOOST_TYPE_COUNT` marks a row
// that is no booster.
struct Kind {
    REWARD_TYPE type;
    const char* sprite;
    Action grant = nullptr, force = nullptr;
    BOOST_TYPE booster = BOOST_TYPE::BOOST_TYPE_COUNT;
};
// Declared ahead because the actions call it, while its body needs the table that lists those
// actions.
const Kind* KindOf(REWARD_TYPE type);

DataCurrency& Currency() { return DataManager::GetDataModel().currency; }

void AddCoins(const GameRewardItem& reward, const Change& change) {
    AddResCoins(reward.resId, reward.quantity, change.cause, change.update);
}
void SetCoins(const GameRewardItem& reward, const Change& change) {
    GetRestaurant(reward.resId).SetCoin(reward.quantity, change.cause, change.update);
}
void AddGems(const GameRewardItem& reward, const Change& change) {
    Currency().AddGem(reward.quantity, change.cause, change.update);
}
void SetGems(const GameRewardItem& reward, const Change& change) { Currency().SetGem(reward.quantity, change.cause); }
void AddBoosters(const GameRewardItem& reward, const Change& change) {
    // Needs no null check: this action is reached through the row of the same type, so the row
    // exists.
    Currency().AddBooster(KindOf(reward.type)->booster, reward.quantity, change.cause, change.type);
}
void SetBoosters(const GameRewardItem& reward, const Change& change) {
    Currency().SetBooster(KindOf(reward.type)->booster, reward.quantity, change.cause, true);
}
void AddFreeTime(const GameRewardItem& reward, const Change&) {
    // The quantity is in seconds here, not in lives: 1800 gives half an hour.
    HeartController::AddTimeSecondsInfinity(reward.quantity);
}
void SetFreeTime(const GameRewardItem& reward, const Change&) { HeartController::SetTimeInfinity(reward.quantity); }
void AddLives(const GameRewardItem& reward, const Change&) { HeartController::AddHeart(reward.quantity); }
// `SetNumHeart` cuts this to `MaxHeart`, so a forced 8 becomes 5.
void SetLives(const GameRewardItem& reward, const Change&) { HeartController::SetNumHeart(reward.quantity); }

constexpr Kind kinds[] = {
    {REWARD_TYPE::COIN, "coin", AddCoins, SetCoins},  // the sprite's name ends in the restaurant
    {REWARD_TYPE::GEM, "Gem", AddGems, SetGems},
    {REWARD_TYPE::MONEY_MAKER, "money_maker_booster", AddBoosters, SetBoosters, BOOST_TYPE::MONEY_MAKER},
    {REWARD_TYPE::TELFON, "teflon_booster", AddBoosters, SetBoosters, BOOST_TYPE::TEFLON},
    {REWARD_TYPE::FLASH_FRY, "flash_fry_booster", AddBoosters, SetBoosters, BOOST_TYPE::FLASH_FRY},
    {REWARD_TYPE::LOLLIPOP, "lollipop_booster", AddBoosters, SetBoosters, BOOST_TYPE::LOLLIPOP},
    {REWARD_TYPE::HAPPY_HOUR, "happy_hour_booster", AddBoosters, SetBoosters, BOOST_TYPE::HAPPY_HOUR},
    {REWARD_TYPE::GROCERIES, "groceries_booster", AddBoosters, SetBoosters, BOOST_TYPE::GROCERIES},
    {REWARD_TYPE::HEART, "unlimit-heart", AddFreeTime, SetFreeTime},
    {REWARD_TYPE::HEART_ONE, "img_heart", AddLives, SetLives},
    {REWARD_TYPE::KEY, "key"},
};

/// None for what is nothing by itself.
const Kind* KindOf(REWARD_TYPE type) {
    const auto found = std::ranges::find(kinds, type, &Kind::type);
    return found == std::end(kinds) ? nullptr : found;
}

// An amount of 0 announces no change of its own; it prompts the listeners once the balances are
// written.
void TellCounters() { DataManagerEvent::RaiseCurrencyEvents(DATA_CURRENCY::GEMS, 0); }

}  // namespace

void SaveGameRewards(const GameRewards& rewards, bool updateImmediately, const CurrencyCause& cause,
                     CURRENCY_CHANGE_TYPE currencyChangeType) {
    for (const GameRewardItem& reward : rewards.config)
        SaveGameRewardItem(reward, updateImmediately, cause, currencyChangeType);
    if (updateImmediately) TellCounters();
}

void SaveGameRewardItem(const GameRewardItem& reward, bool updateImmediately, const CurrencyCause& cause,
                        CURRENCY_CHANGE_TYPE currencyChangeType) {
    const Kind* kind = KindOf(reward.type);
    // A quantity of 0 or less gives nothing, so a reward can't take anything away.
    if (reward.quantity > 0 && kind && kind->grant) kind->grant(reward, {cause, updateImmediately, currencyChangeType});
}

// Reads `key` and the restaurant, whatever the type and quantity say. The restaurant's keys and
// the overall stars rise together, by 3 each for 3 keys, and must stay in step.
void AddForceResData(const GameRewardItem& datas) {
    if (datas.key <= 0) return;
    DataRestaurant& restaurant = GetRestaurant(datas.resId);
    restaurant.SetTotalKeys(restaurant.TotalKeys() + datas.key);
    Currency().SetTotalStars(Currency().TotalStars() + datas.key);
}

void SaveForceGameRewards(const GameRewards& rewards, const CurrencyCause& cause) {
    for (const GameRewardItem& reward : rewards.config) SaveForceGameRewardItem(reward, cause);
    TellCounters();
}

void SaveForceGameRewardItem(const GameRewardItem& reward, const CurrencyCause& cause) {
    const Kind* kind = KindOf(reward.type);
    // Unlike a gift, 0 is valid here: it empties the balance. Only negative quantities are
    // skipped.
    if (reward.quantity >= 0 && kind && kind->force)
        kind->force(reward, {cause, true, CURRENCY_CHANGE_TYPE::EMAIL_FORCESET});
}

// The result points into `rewards`, so it holds only while that list lives unchanged; null when no
// item has the type.
const GameRewardItem* FindGameRewardItem(const std::vector<GameRewardItem>& rewards, REWARD_TYPE type) {
    return FirstWhere(rewards, &GameRewardItem::type, type);
}

bool AreOnlyLives(const std::vector<GameRewardItem>& rewards) {
    // `all_of` is true for an empty list, which therefore has to be ruled out first.
    return !rewards.empty() && std::ranges::all_of(rewards, [](const GameRewardItem& reward) {
        return reward.type == REWARD_TYPE::HEART_ONE;
    });
}

GameRewards RandomByWeight(const GameRewards& rewards) {
    int left = Random::Range(0, 99);
    // Each weight takes its share of the draw until it falls below 0. With weights 30 and 50, a
    // draw of 45 leaves 15 and then -35, which picks the second. The draw doesn't depend on the
    // sum of the weights, so 85 leaves 5 and gives no reward.
    for (const GameRewardItem& reward : rewards.config)
        if ((left -= reward.weight) < 0) return {{reward}};
    return {};
}

std::string GetGameRewardItemSpriteName(const GameRewardItem& reward) {
    const Kind* kind = KindOf(reward.type);
    if (!kind) return "";
    // The id is taken from the restaurant found, not from the reward, whose `resId` may just stand
    // for the newest or current one. Restaurant 3 gives "coin3".
    return reward.type == REWARD_TYPE::COIN ? kind->sprite + std::to_string(GetRestaurant(reward.resId).Id)
                                            : kind->sprite;
}

static const Kind* KindOf(BOOST_TYPE type) {
    // Rows without a booster hold this very value, so a search for it would find the coin row
    // instead of none.
    return type == BOOST_TYPE::BOOST_TYPE_COUNT ? nullptr : FirstWhere(kinds, &Kind::booster, type);
}

std::string GetBoostImg(BOOST_TYPE type) {
    const Kind* kind = KindOf(type);
    return kind ? kind->sprite : "";
}

REWARD_TYPE GetRewardType(BOOST_TYPE type) {
    const Kind* kind = KindOf(type);
    // `COIN` is also the answer for a booster without a row, so a caller can't tell the two apart
    // by it.
    return kind ? kind->type : REWARD_TYPE::COIN;
}

}  // namespace GameUtils
