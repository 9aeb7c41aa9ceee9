#pragma once

#include <string>

#include "data/analytics/CurrencyCause.h"
#include "data/level/BoostType.h"
#include "data/tables/GameRewards.h"

// How rewards reach the player. What each kind of reward does stands in one table.
namespace GameUtils {

/// Gives all of them. With `updateImmediately` the counters on the screen follow.
void SaveGameRewards(const GameRewards& rewards, bool updateImmediately, const CurrencyCause& cause = {},
                     CURRENCY_CHANGE_TYPE currencyChangeType = CURRENCY_CHANGE_TYPE::EARNED);
/// A quantity of 0 or less gives nothing.
void SaveGameRewardItem(const GameRewardItem& reward, bool updateImmediately, const CurrencyCause& cause = {},
                        CURRENCY_CHANGE_TYPE currencyChangeType = CURRENCY_CHANGE_TYPE::EARNED);

/// Gives the keys that come with a letter's coins.
void AddForceResData(const GameRewardItem& datas);

/// Sets what the player has to these quantities; negative ones count for nothing.
void SaveForceGameRewards(const GameRewards& rewards, const CurrencyCause& cause = {});
void SaveForceGameRewardItem(const GameRewardItem& reward, const CurrencyCause& cause = {});

/// The first of that kind, none when there is none.
const GameRewardItem* FindGameRewardItem(const std::vector<GameRewardItem>& rewards, REWARD_TYPE type);
/// Lives and nothing else: who has all of them can't use such a present yet.
bool AreOnlyLives(const std::vector<GameRewardItem>& rewards);
/// Draws at most one; the weights are per cents.
GameRewards RandomByWeight(const GameRewards& rewards);

/// Names of sprites in the common atlas; empty for what has none.
std::string GetGameRewardItemSpriteName(const GameRewardItem& reward);
std::string GetBoostImg(BOOST_TYPE type);
/// The reward that is such a booster; coins for what is none.
REWARD_TYPE GetRewardType(BOOST_TYPE type);

}  // namespace GameUtils
