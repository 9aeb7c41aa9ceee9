#pragma once

#include <string>
#include <vector>

#include "data/config/BuildSettings.h"
#include "data/tables/GameRewards.h"
#include "data/tables/LevelConfigure.h"

/// From when on features are there, and values that stand for themselves.
struct TableGlobal {
    LevelConfigure dailyBonusCfg, upgradeCfg, dailyHappinessCfg, socialCfg, showStarterPack;
    LevelConfigure unlockShop, unlockAchi, unlockEvent;

    int enableAdsMapBtn = 1;
    LevelConfigure unlockAdsMapBtn{.RestID = 1, .NumLevel = 0, .Class = 1};
    std::vector<GameRewardItem> rewardAdsMapBtn;
    int adsMapBtnPerDay = 10;

    int lvl_login = 9;  ///< from here on the map recommends to sign in
    int enableChat = 0;
    int migrateSaveGemDelta = 1, migrateAllBoostReward = 2;  ///< for who comes from the former version

    LevelConfigure lvl_rate;
    std::vector<int> countLvRate;  ///< levels won between two requests for a rating
    std::string link_app_android, link_app_ios;

    GameRewards reward_tut_fail, reward_tut_rate;
    GameRewards reward_tut_login;     ///< coins, then a happy hour
    GameRewards reward_unlock_level;  ///< one is drawn for each gate that opens
    int unlock_navigation = 0;        ///< levels of the first restaurant

    std::string iron_source_android_app = BuildSettings::Get().adAppKeyAndroid;
    std::string iron_source_ios_app = BuildSettings::Get().adAppKeyIos;

    void Fields(auto& f) {
        f("dailyBonusCfg", dailyBonusCfg)("upgradeCfg", upgradeCfg)("dailyHappinessCfg", dailyHappinessCfg);
        f("socialCfg", socialCfg)("showStarterPack", showStarterPack)("unlockShop", unlockShop);
        f("unlockAchi", unlockAchi)("unlockEvent", unlockEvent)("enableAdsMapBtn", enableAdsMapBtn);
        f("unlockAdsMapBtn", unlockAdsMapBtn)("rewardAdsMapBtn", rewardAdsMapBtn)("adsMapBtnPerDay", adsMapBtnPerDay);
        f("lvl_login", lvl_login)("enableChat", enableChat)("migrateSaveGemDelta", migrateSaveGemDelta);
        f("migrateAllBoostReward", migrateAllBoostReward)("lvl_rate", lvl_rate)("countLvRate", countLvRate);
        f("reward_tut_fail", reward_tut_fail)("link_app_android", link_app_android)("link_app_ios", link_app_ios);
        f("unlock_navigation", unlock_navigation)("reward_tut_login", reward_tut_login);
        f("reward_tut_rate", reward_tut_rate)("reward_unlock_level", reward_unlock_level);
        f("iron_source_android_app", iron_source_android_app)("iron_source_ios_app", iron_source_ios_app);
    }
};
