/*
 * Completes a currency event with the level, the popups and the balance change, then sends it. The
 * data comes by value, so the caller's copy stays as it was.
 */
#include "data/stores/CurrencyReport.h"

#include "simulation/level/LevelState.h"
#include "store/analytics/GameAnalyticManager.h"

void ReportCurrencyChange(const std::string& eventName, AnalyticDatas datas, const AnalyticDatas& change) {
    // Empty data means there is nothing to report, whatever `change` holds.
    if (datas.empty()) return;
    GameAnalyticManager::AddParamLevel(datas);
    const LevelState& level = *levelState;
    datas["level"] = std::to_string(level.CurrentRestaurant) + "_" + std::to_string(level.CurrentClass) + "_" +
                     GameAnalyticManager::GetLevelFormat(level.CurrentLevel);
    datas["step"] = GameAnalyticManager::GetListPopupParams();
    // Copied last, so its values win over fields of the same name.
    for (const auto& [name, value] : change) datas[name] = value;
    GameAnalyticManager::TrackEvent(eventName, datas);
}

AnalyticDatas BalanceChange(int change, int before, int after) {
    return {{"value_change", change}, {"value_before", before}, {"value_after", std::to_string(after)}};
}
