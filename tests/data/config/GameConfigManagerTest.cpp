/*
 * Checks where the game's tables come from: the packaged files, or encrypted downloads in the data
 * folder that replace them. The fixture starts an app with a config manager and a data manager,
 * whose download key holds the version of the downloads. A test writes files, sets the version and
 * then calls Init, which reads everything anew each time. Other tests cover the separate reload of
 * the pack table and the ad settings, which are kept on the device.
 */
#include "data/config/GameConfigManager.h"

#include <gtest/gtest.h>

#include "content/packs/AssetBundleGamePlay.h"
#include "data/config/EncryptUtils.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "data/tables/ConfigFile.h"
#include "engine/assets/Resources.h"
#include "engine/storage/Files.h"
#include "support/TestApp.h"

namespace {

struct ConfigTest : testing::Test {
    // Members are built in order, so the app exists before the scene object that holds the manager
    // is made.
    TestApp app;
    GameConfigManager& config = *SceneObject::Make("Managers", {})->Add<GameConfigManager>();

    ConfigTest() { SceneObject::Make("Data", {})->Add<DataManager>(); }
    void SetVersion(int version) { DataManager::GetDataModel().downloadKey.SetInt("GameConfigure", version); }
    // Writes a table the way the manager expects to find it: encrypted with the default password,
    // under its own name.
    void Download(const std::string& name, const std::string& json) {
        Files::WriteText(app.folder / "data/GameConfigure" / (name + ".json"),
                         EncryptUtils::EncryptStringDefault(json));
    }
};

}  // namespace

TEST_F(ConfigTest, AllPackagedTablesAreThere) {
    // Each table is looked up by name, so a missing file is reported by itself instead of failing
    // somewhere in Init.
    for (const ConfigFile& file : ConfigFile::All())
        EXPECT_TRUE(Resources::Load<std::string>("FileConfigs/" + std::string(file.name))) << file.name;
    config.Init();
    EXPECT_EQ(APIItemMapSupport::ListIdMap(), (std::vector<int>{1, 2, 3}));
    EXPECT_GT(config.tableStore.heartCfg.durationRestore, 0);
    EXPECT_GT(config.tableStore.heartCfg.limitInfinity, 0);
    const auto& login = config.tableGlobal.reward_tut_login.config;
    ASSERT_EQ(login.size(), 2u);
    EXPECT_EQ(login[0].type, REWARD_TYPE::COIN);
    EXPECT_EQ(login[1].type, REWARD_TYPE::HAPPY_HOUR);
}

TEST_F(ConfigTest, DownloadedTablesCountOnceTheirVersionIsStored) {
    Download("table_social", R"({"costGemCreateTeam": 77})");
    // The file is in place for both versions, but 202360000 is still too low to count; 202360001
    // below is enough.
    for (const int version : {0, 202360000}) {
        SetVersion(version);
        config.Init();
        EXPECT_EQ(config.tableSocial.costGemCreateTeam, 10) << version;
    }
    SetVersion(202360001);
    config.Init();
    EXPECT_EQ(config.tableSocial.costGemCreateTeam, 77);
    // The download holds a single field, and the others keep their usual values, such as 50
    // members.
    EXPECT_EQ(config.tableSocial.totalMemberInTeam, 50);
    EXPECT_EQ(config.tableMap.listItemMap.size(), 3u);  // not downloaded
}

TEST_F(ConfigTest, OneDamagedTableMakesAllPackaged) {
    SetVersion(202360001);
    // A sound download with the single map 9. It must not be used either, because the other table
    // is damaged.
    Download("table_map", R"([{"id_map": 9}])");
    const std::string sound = EncryptUtils::EncryptStringDefault("{}");
    // In turn: JSON that isn't encrypted, a cipher cut short, one made with another password, and
    // a readable table with text where a number belongs.
    for (const std::string& damaged : {std::string("{}"), sound.substr(4), EncryptUtils::EncryptText("{}", "other"),
                                       EncryptUtils::EncryptStringDefault(R"({"totalMemberInTeam": "many"})")}) {
        Files::WriteText(app.folder / "data/GameConfigure/table_social.json", damaged);
        config.Init();
        const auto errors = app.TakeErrors();
        ASSERT_EQ(errors.size(), 1u) << damaged;
        EXPECT_TRUE(errors[0].starts_with("@@@@ parse remote cfg error 3333 : ")) << errors[0];
        // The ids are the packaged ones and not 9, so tables are taken from the downloads all
        // together or not at all.
        EXPECT_EQ(APIItemMapSupport::ListIdMap(), (std::vector<int>{1, 2, 3}));
        EXPECT_EQ(config.tableSocial.totalMemberInTeam, 50);
    }
}

TEST_F(ConfigTest, AReloadOfThePacksLooksAtNoVersion) {
    Download("table_bundle_gameplay", R"({"BundleRes3": {"version": 5}, "BundleRes2":
        {"version": 6, "name_file": "R2.zip", "save_path": "RuntimeData/Downloaded"}})");
    // No version was set before this call, and the download is used all the same.
    config.GetPathDownloadRestaurant();
    ASSERT_EQ(config.tableBundleGameplay.data.Size(), 2u);
    // Entries keep the order of the file: 3 was written before 2.
    EXPECT_EQ(config.tableBundleGameplay.data.begin()->first, "BundleRes3");
    EXPECT_FALSE(AssetBundleGamePlay::GetPathSaveRestaurant(2).empty());
    // A list where an object belongs can be decrypted but not read as this table, so the packaged
    // one returns.
    Download("table_bundle_gameplay", "[]");
    config.GetPathDownloadRestaurant();
    EXPECT_TRUE(app.TakeErrors().at(0).starts_with("@@@@ parse remote cfg error 1111: "));
    EXPECT_EQ(config.tableBundleGameplay.data.begin()->first, "BundleRes1");  // as packaged
}

TEST_F(ConfigTest, SettingsOfAdsOutliveTheRun) {
    EXPECT_EQ(config.adsConfig.InterstitialCondition_min_seconds(), 60);
    EXPECT_EQ(config.adsConfig.KEY_INTERSTITIAL(), BuildSettings::Get().interstitialAdUnit);
    config.adsConfig.SetInterstitialCondition_min_seconds(90);
    EXPECT_EQ(Settings::Device().GetInt("InterstitialCondition_min_seconds"), 90);
    // A fresh object reads the same 90, so the value lives in the device settings and not in the
    // table object.
    EXPECT_EQ(TableAds().InterstitialCondition_min_seconds(), 90);
}
