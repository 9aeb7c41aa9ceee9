/*
 * Builds one analytics event from a cause, the player's level, the popups and the change itself,
 * then sends it. Later entries overwrite earlier ones of the same name, so the order of the steps
 * decides which value is reported.
 */
#include "store/analytics/CurrencyReport.h"

#include "data/level/LevelState.h"
#include "engine/base/EnumNames.h"
#include "framework/analytics/GameAnalyticManager.h"

static AnalyticDatas Told(const CurrencyCause& cause) {
    AnalyticDatas datas{{"change_type", std::string(NameOf(cause.reason))}};
    if (cause.location) datas["location"] = std::string(NameOf(*cause.location));
    if (cause.changeLocation) datas["change_location"] = std::string(NameOf(*cause.changeLocation));
    // The cheat panel is on every screen, so it counts as the place.
    if (cause.reason == EVENT_NAME::CHEAT_BUTTON) datas["change_location"] = datas["change_type"];
    // Comes after the plain location so as to replace it when both are given.
    if (!cause.mailLocation.empty()) datas["location"] = cause.mailLocation;
    if (!cause.detail.empty()) datas["detail"] = cause.detail;
    return datas;
}

void ReportCurrencyChange(const std::string& eventName, const CurrencyCause& cause, const AnalyticDatas& change) {
    if (!cause.IsKnown()) return;
    AnalyticDatas datas = Told(cause);
    GameAnalyticManager::AddParamLevel(datas);
    const LevelState& level = *levelState;
    datas["level"] = std::to_string(level.CurrentRestaurant) + "_" + std::to_string(level.CurrentClass) + "_" +
                     GameAnalyticManager::GetLevelFormat(level.CurrentLevel);
    datas["step"] = GameAnalyticManager::GetListPopupParams();
    // Last, so that the caller's values win over those of the cause and the level.
    for (const auto& [name, value] : change) datas[name] = value;
    GameAnalyticManager::TrackEvent(eventName, datas);
    if (change.contains("boost_type")) GameAnalyticManager::SetBoostProperty();
}
