/*
 * Turns the state of the level into analytics values and sends them as one event, after setting a
 * user property to the level's tag. The values are read at the moment of the call, so the level
 * state and the gameplay row must still describe the level that has ended.
 */
#include "simulation/bridge/LevelReport.h"

#include "framework/analytics/GameAnalyticManager.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/level/LevelGoal.h"

namespace LevelReport {

std::string LevelTag() {
    const LevelState& level = *levelState;
    // Stage comes before level here, the other way round than in the tutorial keys of APIManager.
    return std::to_string(level.CurrentRestaurant) + "_" + std::to_string(level.CurrentClass) + "_" +
           GameAnalyticManager::GetLevelFormat(level.CurrentLevel);
}

AnalyticDatas Coins() {
    const LevelState& level = *levelState;
    // Food is what remains after combos and tips: 100 coins with 20 by combo and 10 by tips give
    // 70.
    return {{"coin_by_food", std::to_string(level.Coin - level.CoinByCombo - level.CoinByTips)},
            {"coin_by_combo", std::to_string(level.CoinByCombo)},
            {"coin_by_tip", std::to_string(level.CoinByTips)}};
}

// `more` is a copy, so filling it leaves the caller's map alone. An entry of the caller under one
// of the names below is overwritten.
void Send(const std::string& event, const std::string& lastLevelProperty, AnalyticDatas more) {
    GameAnalyticManager::SetUserProperty(lastLevelProperty, LevelTag());

    using enum BOOST_TYPE;
    // The first entry spells out std::pair because the list takes its type from it; the braced
    // ones after it can't provide one.
    for (const auto& [name, booster] : {std::pair{"flash_fry", FLASH_FRY},
                                        {"double_coin", MONEY_MAKER},
                                        {"teflon", TEFLON},
                                        {"happy_hour", HAPPY_HOUR},
                                        {"lollipop", LOLLIPOP},
                                        {"groceries", GROCERIES}})
        more[name] = GameAnalyticManager::GetBoostUsing(booster);
    for (const auto& [name, warning] : {std::pair{"needmoretime_count", MODE_GAMEPLAY::TIME},
                                        {"needmorecus_count", MODE_GAMEPLAY::RUSH_HOUR},
                                        {"needmore_secondchance", MODE_GAMEPLAY::NO_BURNT}})
        more[name] = GameplayManager::Instance()->Continues().Taken(warning);
    more["level"] = LevelTag();
    // Without a row the goal's three values are left out, and the event is still sent.
    if (const auto& row = Gameplay::GameplayDataManager::Instance().CurrentGameplayDataRow) {
        more["point"] = LevelGoal::Of(row->isFinish).Reached();
        more["target_type"] = row->isFinish;
        more["target_value"] = row->winScore;
    }
    GameAnalyticManager::TrackEvent(event, more);
}

}  // namespace LevelReport
