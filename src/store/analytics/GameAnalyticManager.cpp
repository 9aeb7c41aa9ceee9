/*
 * Passes events and the two user properties POS and STEP on to FirebaseController, and keeps in
 * memory what they are made of: the current scene, a trail of at most 15 steps and a tally of used
 * boosters. TrackPopup builds on the scene that TrackScene stored, so the scene has to be told
 * first.
 */
#include "store/analytics/GameAnalyticManager.h"

#include <deque>
#include <map>

#include "engine/base/Static.h"

namespace GameAnalyticManager {

static Static<std::deque<std::string>> trail;
static Static<std::string> currentScene;
static Static<std::map<BOOST_TYPE, int>> boostersSpent;

static void Remember(const std::string& step) {
    trail->push_back(step);
    if (trail->size() > 15) trail->pop_front();
}

void TrackEvent(const std::string& eventName, const AnalyticDatas& anayticDatas) {
    if (!anayticDatas.empty()) FirebaseController::TrackEvent(eventName, anayticDatas);
}

void TrackScene(const std::string& sceneCode) {
    currentScene = sceneCode;
    Remember(sceneCode);
    FirebaseController::SetUserProperty("POS", sceneCode);
}

void TrackPopup(const std::string& popupCode) {
    // In the scene "A", popup "B" makes "A_B"; an empty code brings back plain "A".
    FirebaseController::SetUserProperty("POS", popupCode.empty() ? *currentScene : *currentScene + "_" + popupCode);
}

void TrackPosition(const std::string& pos) {
    Remember(pos);
    FirebaseController::SetUserProperty("STEP", GetListPopupParams());
}

std::string GetListPopupParams() {
    std::string all;
    for (const std::string& step : *trail) all += step;
    return all;
}

void CountUseBoostGamePlay(BOOST_TYPE type) { ++(*boostersSpent)[type]; }
// Asking for a type that wasn't counted enters it with 0.
int GetBoostUsing(BOOST_TYPE type) { return (*boostersSpent)[type]; }
void ResetSessionGameplay() { boostersSpent->clear(); }

// Pads to three digits: 7 gives "007", 1234 stays "1234".
std::string GetLevelFormat(int level) {
    const std::string digits = std::to_string(level);
    return digits.size() < 3 ? std::string(3 - digits.size(), '0') + digits : digits;
}

}  // namespace GameAnalyticManager
