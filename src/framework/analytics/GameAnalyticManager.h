#pragma once

#include <string>

#include "data/analytics/CurrencyCause.h"
#include "data/level/BoostType.h"
#include "engine/base/Event.h"
#include "engine/base/Static.h"

namespace services {
struct Product;
}

/// Reports what the player does, and where: the scene, the popup on top, and the trail of the last screens.
namespace GameAnalyticManager {

/// Something is about to be reported: the service may have to begin first.
inline Static<Event<>> onTracking;
/// Nothing is sent without data.
void TrackEvent(const std::string& eventName, const AnalyticDatas& anayticDatas);
/// What is known of the player from now on.
void SetUserProperty(const std::string& name, const std::string& value);
/// Tells the social network what the player has paid for.
void FBPurchase(const services::Product& product);

/// The scene is entered.
void TrackScene(const std::string& sceneCode);
/// That popup is on top now; an empty code means none.
void TrackPopup(const std::string& popupCode);
/// One more step on the trail.
void TrackPosition(const std::string& pos);
/// The trail in one text, its oldest step first.
std::string GetListPopupParams();

/// How often boosters were spent since the player left the map.
void CountUseBoostGamePlay(BOOST_TYPE type);
int GetBoostUsing(BOOST_TYPE type);
/// The player has watched a video to its end.
void CountAds();
void ResetSessionGameplay();

/// Where the player is in the game, as "3_2_0042" for restaurant, stage and level: the one won last in the restaurant
/// that is played, and the highest one of the newest restaurant.
std::string GetTrackLastLvlFormat();
std::string GetCurrentLvlFormat();
/// Adds both to what an event tells.
void AddParamLevel(AnalyticDatas& dicData);
/// How many boosters the player has.
void SetBoostProperty();

/// Seconds of real time from the program's start to its first picture, and to the first level of a new player.
inline Static<float> TimeSplash, TimeToGameplay;
/// A new player plays; reports both times.
void TrackingTimeFirstOpen();
/// A file was downloaded in so many seconds.
void TrackingTimeDownloadFile(const std::string& file_key, double seconds);

/// "007", "042", "123".
std::string GetLevelFormat(int level);

}  // namespace GameAnalyticManager
