#pragma once

#include <map>
#include <string>

#include "data/config/BuildSettings.h"
#include "data/stores/StoredValue.h"
#include "engine/storage/Settings.h"

/// How often an interstitial shows at one place of the game.
struct InterstitialCallConfig {
    bool can_show = false;
    int num_show = 1;
    bool reset_session = false;

    void Fields(auto& f) { f("can_show", can_show)("num_show", num_show)("reset_session", reset_session); }
};

/// When ads show and what they pay. Remote configuration sets these values, and they last until it sets others. Only
/// the three for the video after a won level have an effect: the game shows no interstitials, and the map's video goes
/// by `TableGlobal`.
class TableAds {
public:
    STORED(std::string, KEY_INTERSTITIAL, "KEY_INTERSTITIAL", .first = BuildSettings::Get().interstitialAdUnit);
    STORED(std::string, KEY_REWARDED_VIDEO, "KEY_REWARDED_VIDEO", .first = BuildSettings::Get().rewardedAdUnit);
    STORED(int, InterstitialCondition_min_level, "InterstitialCondition_min_level", .first = 5);
    STORED(int, InterstitialCondition_min_seconds, "InterstitialCondition_min_seconds", .first = 60);
    STORED(int, InterstitialCondition_default_can_show, "InterstitialCondition_default_can_show", .first = 1);
    STORED(int, InterstitialCondition_default_num_show, "InterstitialCondition_default_num_show", .first = 3);
    STORED(int, VideoAdsButtonShowTimesPerDay, "VideoAdsButtonShowTimesPerDay", .first = 10);
    STORED(int, VideoAdsWinTimesToShowButton, "VideoAdsWinTimesToShowButton", .first = 1);
    STORED(int, LevelToReachAdsButton, "LevelToReachAdsButton", .first = 3);
    STORED(int, RewardInMap_Min_Gem, "RewardInMap_Min_Gem", .first = 3);
    STORED(int, RewardInMap_Max_Gem, "RewardInMap_Max_Gem", .first = 5);
    STORED(int, RewardInMap_Max_PerDay, "RewardInMap_Max_PerDay", .first = 10);
    STORED(int, RewardInMap_Second_Limit, "RewardInMap_Second_Limit", .first = 60);

    // These are told anew in each run.
    std::string UserPredictionType = "DEFAULT";
    std::map<std::string, InterstitialCallConfig> InterstitialCallDict;  ///< by place

private:
    static SettingsStore& Store() { return Settings::Device(); }  // another save brings no other rules
};
