/*
 * Checks how configuration tables are filled from JSON, with defaults, filtered lists and lookups,
 * and how the tables of a single restaurant are read from its downloaded pack. The first tests
 * parse a text directly. The last one writes real files below the data folder and follows a table
 * from missing to damaged to readable.
 */
#include <gtest/gtest.h>

#include "content/packs/AssetBundleGamePlay.h"
#include "data/config/EncryptUtils.h"
#include "data/stores/DataManager.h"
#include "data/tables/ConfigFile.h"
#include "data/tables/ConfigTables.h"
#include "data/tables/RestaurantTables.h"
#include "engine/storage/Files.h"
#include "support/TestApp.h"

static ConfigTables Read(const char* name, const char* json) {
    ConfigTables tables;
    ConfigFile::Named(name).read(ParseJson(json), tables, Lenient);
    return tables;
}

TEST(Tables, KeepTheDefaultsOfWhatIsMissing) {
    EXPECT_FALSE(Read("table_what_new", R"({"coming_soon": {"title": "Soon"}})").tableWhatNew.modelWhatNew);
    const TableDailyTask daily = Read("table_daily_task", R"({"daily_data": [{"idDaily": 4}]})").tableDailyTask;
    EXPECT_EQ(daily.listModel.at(0).id_rest, 1);
    EXPECT_TRUE(daily.RewardBox.config.empty());
    EXPECT_EQ(Read("table_global", "{}").tableGlobal.unlockAdsMapBtn.NumLevel, 0);
}

TEST(Tables, HiddenAchievementsAreNotListed) {
    const char* json = R"([{"idAchi": 1, "hide": 1}, {"idAchi": 2, "hide": 0}, {"idAchi": 3, "hide": 2}])";
    // A row with "hide" 1 is left out of datas, while "hide" 2 is not, so ids 2 and 3 remain. All
    // three stay in datasFull.
    const TableAchievement table = Read("table_achievement", json).tableAchievement;
    EXPECT_EQ(table.datasFull.size(), 3u);
    ASSERT_EQ(table.datas.size(), 2u);
    EXPECT_EQ(table.datas[0].idAchi, 2);
}

TEST(Tables, ABoosterIsItsFirstRow) {
    const char* json = R"({"datas": [{"type": 1, "costX1": 5}, {"type": 1, "costX1": 7}]})";
    const TableBooster table = Read("table_booster", json).tableBooster;
    EXPECT_EQ(table.GetBoosterItemCfg(BOOST_TYPE::TEFLON)->costX1, 5);
    EXPECT_FALSE(table.GetBoosterItemCfg(BOOST_TYPE::LOLLIPOP));
}

TEST(RestaurantTables, AreReadOnceTheyAreThere) {
    TestApp app;
    SceneObject::Make("DataManager", {})->Add<DataManager>();
    // The pack entry decides where the table is looked for: save_path, then name_file without
    // ".zip".
    const char* packs = R"({"BundleRes2": {"save_path": "RuntimeData/Downloaded", "name_file": "Restaurant_2.zip"}})";
    AssetBundleGamePlay::GetDataFromFile(FromJson<FileList>(packs));
    const auto write = [&](const std::string& text) {
        Files::WriteText(app.folder / "data/RuntimeData/Downloaded/Restaurant_2/upgrade_config.json", text);
    };
    TableUpgrade table;
    EXPECT_FALSE(table.GetUpgradeCfg(2));
    write("damaged");
    // A failed read isn't kept, so the next call tries the file again.
    EXPECT_FALSE(table.GetUpgradeCfg(2));
    write(EncryptUtils::EncryptStringDefault(
        R"({"datas": [{"id": 4, "configName": "grill", "level": 1}, {"id": 4, "configName": "grill", "level": 2}]})"));
    const UpgradeCfg* read = table.GetUpgradeCfg(2);
    ASSERT_TRUE(read);
    // The file has no exchangeRate, so this is the default.
    EXPECT_EQ(read->exchangeRate, 10);
    write("damaged");
    // Once read, the table stays in memory at the same address, and the damaged file is not looked
    // at.
    EXPECT_EQ(table.GetUpgradeCfg(2), read);
    EXPECT_EQ(table.GetUpgradeDataByConfigName(2, "grill", 2), &read->datas[1]);
    // Names must match in case, and a level without a row gives null.
    EXPECT_FALSE(table.GetUpgradeDataByConfigName(2, "Grill", 2));
    EXPECT_FALSE(table.GetUpgradeDataById(2, 4, 3));
    EXPECT_TRUE(table.GetAllUpgradeDataByResId(7).empty());
}
