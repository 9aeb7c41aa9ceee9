/*
 * Passes events and user properties on to the analytics service, and keeps the state that some of
 * them are built from: the current scene, a limited trail of steps and the boosters spent.
 * TrackEvent and SetUserProperty both raise onTracking before they reach for the service, so its
 * listeners run first. Scenes and positions share one trail, while popups are told relative to the
 * scene that TrackScene stored last. Levels and boosters owned are read from the player's data at
 * each call.
 */
#include "framework/analytics/GameAnalyticManager.h"

#include <map>

#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "engine/scene/Scenes.h"
#include "framework/util/FloatUtils.h"
#include "framework/util/LimitedStack.h"
#include "services/Analytics.h"
#include "services/Purchases.h"
#include "services/SocialSignIn.h"

namespace GameAnalyticManager {

static Static<LimitedStack<std::string>> trail{15};
static Static<std::string> currentScene;
static Static<std::map<BOOST_TYPE, int>> boostersSpent;

void TrackEvent(const std::string& eventName, const AnalyticDatas& anayticDatas) {
    // Returns before onTracking is raised, so an event without data doesn't make the listeners run
    // either.
    if (anayticDatas.empty()) return;
    onTracking->Raise();
    services::Analytics::Instance().Track(eventName, {anayticDatas.begin(), anayticDatas.end()});
}

void SetUserProperty(const std::string& name, const std::string& value) {
    onTracking->Raise();
    services::Analytics::Instance().SetUserProperty(name, value);
}

void FBPurchase(const services::Product& product) {
    // Goes straight to the social service; neither onTracking nor the analytics service takes
    // part.
    services::SocialSignIn::Instance().TrackPurchase(
        product.price, product.currency, {{"package_id", product.storeId}, {"package_name", product.title}});
}

void TrackScene(const std::string& sceneCode) {
    currentScene = sceneCode;
    trail->Push(sceneCode);
    SetUserProperty("POS", sceneCode);
}

void TrackPopup(const std::string& popupCode) {
    // In the scene "Map" the popup "Shop" is told as "Map_Shop", and an empty code tells "Map"
    // again. This needs TrackScene to have been called before.
    SetUserProperty("POS", popupCode.empty() ? *currentScene : *currentScene + "_" + popupCode);
}

// TrackScene lengthens the trail without sending it, so a scene entered meanwhile goes out with
// the next step here.
void TrackPosition(const std::string& pos) {
    trail->Push(pos);
    SetUserProperty("STEP", GetListPopupParams());
}

std::string GetListPopupParams() {
    std::string all;
    // Nothing is put between the steps: "A" and then "B" give "AB". A code that should be told
    // apart has to bring its own separator.
    for (int i = 0; i < trail->Count(); ++i) all += (*trail)[i];
    return all;
}

void CountUseBoostGamePlay(BOOST_TYPE type) { ++(*boostersSpent)[type]; }
// Asking for a type that wasn't spent adds it with 0, which is harmless to the counts; so the map
// can hold types that were never used.
int GetBoostUsing(BOOST_TYPE type) { return (*boostersSpent)[type]; }
void CountAds() {
    DataCurrency& currency = DataManager::GetDataModel().currency;
    currency.SetWatchAdsCount(currency.WatchAdsCount() + 1);
}

void ResetSessionGameplay() { boostersSpent->clear(); }

// Both times must be set before the call. With 2 seconds to the first picture and 9 to the level,
// it reports 2 and the remaining 7, then puts both back to 0.
void TrackingTimeFirstOpen() {
    TrackEvent("FIRST_PLAY", {{"splash_download", FloatUtils::GetExactFormat(TimeSplash)},
                              {"download_gameplay", FloatUtils::GetExactFormat(TimeToGameplay - TimeSplash)}});
    TimeSplash = 0;
    TimeToGameplay = 0;
}

void TrackingTimeDownloadFile(const std::string& file_key, double seconds) {
    TrackEvent("Download", {{"file_key", file_key},
                            {"time", FloatUtils::GetExactFormat(static_cast<float>(seconds))},
                            {"location", Scenes::Active()}});
}

static std::string Padded(int number, std::size_t places) {
    const std::string digits = std::to_string(number);
    // 42 in four places becomes "0042", and 12345 stays whole. Without the comparison the unsigned
    // difference would wrap around to a huge number of zeros.
    return digits.size() < places ? std::string(places - digits.size(), '0') + digits : digits;
}

static std::string Position(DataRestaurant& restaurant, int level) {
    // The stage is that of the restaurant's last level, whichever level is passed in.
    return std::to_string(restaurant.Id) + "_" + std::to_string(restaurant.LastLevelStage()) + "_" + Padded(level, 4);
}

std::string GetTrackLastLvlFormat() {
    DataRestaurant& played = DataManager::GetDataModel().Restaurant(levelState->CurrentRestaurant);
    return Position(played, played.LastLevel());
}

std::string GetCurrentLvlFormat() {
    DataRestaurant& newest = DataManager::Instance()->GetNewestResData();
    return Position(newest, newest.Levels());
}

void AddParamLevel(AnalyticDatas& dicData) {
    // Entries that the caller has already put under these two names are overwritten.
    dicData["last_lvl"] = GetTrackLastLvlFormat();
    dicData["current_lvl"] = GetCurrentLvlFormat();
}

void SetBoostProperty() {
    using enum BOOST_TYPE;
    JsonValue owned;
    // Each booster goes under its initial into one JSON object, which is sent as the text of a
    // single property. A type that isn't in this list isn't reported.
    for (const auto& [name, type] : {std::pair{"F", FLASH_FRY},
                                     {"G", GROCERIES},
                                     {"H", HAPPY_HOUR},
                                     {"L", LOLLIPOP},
                                     {"M", MONEY_MAKER},
                                     {"T", TEFLON}})
        owned.Set(name, DataManager::GetDataModel().currency.GetBooster(type));
    SetUserProperty("BOOST", ToText(owned));
}

// Three places here, but four in Position: level 7 is "007" in one and "0007" in the other.
std::string GetLevelFormat(int level) { return Padded(level, 3); }

}  // namespace GameAnalyticManager
