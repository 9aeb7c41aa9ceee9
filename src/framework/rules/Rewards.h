#pragma once

#include <string>

#include "data/tables/GameRewards.h"
#include "simulation/level/BoostType.h"
#include "store/analytics/AnalyticNames.h"
#include "store/analytics/FirebaseController.h"

// How rewards reach the player. What each kind of reward does stands in one table.
namespace GameUtils {

/// Gives all of them. With `updateImmediately` the counters on the screen follow.
void SaveGameRewards(const GameRewards& rewards, bool updateImmediately, const AnalyticDatas& analyticDatas = {},
                     CURRENCY_CHANGE_TYPE currencyChangeType = CURRENCY_CHANGE_TYPE::EARNED);
/// A quantity of 0 or less gives nothing.
void SaveGameRewardItem(const GameRewardItem& reward, bool updateImmediately, const AnalyticDatas& analyticDatas = {},
                        CURRENCY_CHANGE_TYPE currencyChangeType = CURRENCY_CHANGE_TYPE::EARNED);

/// Sets what the player has to these quantities; negative ones count for nothing.
void SaveForceGameRewards(const GameRewards& rewards, const AnalyticDatas& analyticDatas = {});
void SaveForceGameRewardItem(const GameRewardItem& reward, const AnalyticDatas& analyticDatas = {});

/// What is known of a reward that nobody has told more about: nothing.
inline AnalyticDatas GetAnalyticDatas(const GameRewardItem&, const std::string& /*eventName*/) { return {}; }

/// The first of that kind, none when there is none.
const GameRewardItem* FindGameRewardItem(const std::vector<GameRewardItem>& rewards, REWARD_TYPE type);
/// Draws at most one; the weights are per cents.
GameRewards RandomByWeight(const GameRewards& rewards);

/// Names of sprites in the common atlas; empty for what has none.
std::string GetGameRewardItemSpriteName(const GameRewardItem& reward);
std::string GetBoostImg(BOOST_TYPE type);

}  // namespace GameUtils
