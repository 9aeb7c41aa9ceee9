/*
 * Reads JSON texts from the remote configuration and writes their members into the game's ads
 * table. Two tables of rows pair a member with the setter that stores it, and Read does the
 * fetching, parsing and catching for all of them. An error is therefore confined to one Read call,
 * and the rest still gets its turn. The user type goes on to the analytics and the push service as
 * well.
 */
#include "store/analytics/RemoteValues.h"

#include "data/config/GameConfigManager.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "services/RemoteConfig.h"
#include "store/push/OneSignalController.h"

namespace RemoteValues {

namespace {

struct NumberRow {
    const char *key, *member;
    void (TableAds::*set)(int);
};
// Rows may share a key. Each row reads and parses its key anew, so a number that fails to convert
// costs only its own row. A new setting needs just a new row here.
constexpr NumberRow numbers[] = {
    {"PN_InterstitialCondition", "min_level", &TableAds::SetInterstitialCondition_min_level},
    {"PN_InterstitialCondition", "min_seconds", &TableAds::SetInterstitialCondition_min_seconds},
    {"PN_InterstitialCondition", "default_can_show", &TableAds::SetInterstitialCondition_default_can_show},
    {"PN_InterstitialCondition", "default_num_show", &TableAds::SetInterstitialCondition_default_num_show},
    {"PN_AdsVideoReward", "max_per_day", &TableAds::SetVideoAdsButtonShowTimesPerDay},
    {"PN_AdsVideoReward", "win_count", &TableAds::SetVideoAdsWinTimesToShowButton},
    {"PN_AdsVideoReward", "min_level", &TableAds::SetLevelToReachAdsButton},
    {"PN_AdsVideoRewardInMap", "max_per_day", &TableAds::SetRewardInMap_Max_PerDay},
    {"PN_AdsVideoRewardInMap", "gem_min", &TableAds::SetRewardInMap_Min_Gem},
    {"PN_AdsVideoRewardInMap", "gem_max", &TableAds::SetRewardInMap_Max_Gem},
    {"PN_AdsVideoRewardInMap", "second_limit", &TableAds::SetRewardInMap_Second_Limit},
};

struct TextRow {
    const char* member;
    void (TableAds::*set)(std::string);
};
constexpr TextRow adUnits[] = {{"interstitial", &TableAds::SetKEY_INTERSTITIAL},
                               {"reward_video", &TableAds::SetKEY_REWARDED_VIDEO}};

TableAds& Ads() { return GameConfigManager::Instance()->adsConfig; }

/// False when the value can't be read.
template <class Take>
bool Read(const char* key, const Take& take) {
    try {
        const std::string text = services::RemoteConfig::Instance().Text(key);
        // An empty text counts as read: nothing is taken, and the answer is still true.
        if (!text.empty()) take(ParseJson(text));
        return true;
    } catch (const std::exception& error) {
        Log::Warning(std::string("remote value ") + key + ": " + error.what());
        return false;
    }
}

void TakeInterstitialRules(const JsonValue& value) {
    // Replaces the whole dictionary, so a place that the new value leaves out loses its rule. If
    // the conversion throws, the assignment doesn't happen.
    Ads().InterstitialCallDict = FromJson<std::map<std::string, InterstitialCallConfig>>(value);
    // The counter of a place starts again at 0 each time that a rule with reset_session is read.
    for (const auto& [place, rule] : Ads().InterstitialCallDict)
        if (rule.reset_session) Settings::SetInt("AdPlace_" + place, 0);
}

}  // namespace

void ParseAdsConfig() {
    Read("PN_config_ads_android", [](const JsonValue& value) {
        for (const auto& [member, set] : adUnits)
            if (const std::string unit = value[member].Text(); !unit.empty()) (Ads().*set)(unit);
    });
    // Rules that can't be read empty the dictionary, whereas an unset value keeps the rules that
    // are there.
    if (!Read("PN_InterstitialCall", TakeInterstitialRules)) Ads().InterstitialCallDict.clear();
    for (const auto& [key, member, set] : numbers)
        Read(key, [&, name = member, store = set](const JsonValue& value) {
            if (value[name]) (Ads().*store)(value[name].Int());
        });
}

void ParseUserPredictionValue() {
    // A reference into the ads table, so what the lambda takes is stored there at once.
    std::string& type = Ads().UserPredictionType;
    const auto take = [&](const JsonValue& value) {
        if (const std::string told = value["user_type"].Text(); !told.empty()) type = told;
    };
    // Only an unreadable value stops the report. When none is set, the type already in the table
    // is sent.
    if (!Read("PN_USER_PREDICTION", take)) return;
    GameAnalyticManager::SetUserProperty("USER_PREDICT_TYPE", type);
    OneSignalController::SendTag("USER_PREDICT_TYPE", type);
}

}  // namespace RemoteValues
