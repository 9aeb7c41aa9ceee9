/*
 * Checks the questions the game asks the data manager about restaurants, levels and upgrades, and
 * that the answers survive a restart. Each test starts an app and then boots a manager in it,
 * because the data model is reached through that manager. Progress is written through the model's
 * stores and read back through the manager, which adds its own rules: opened levels limit the
 * counts, and the upgrade table limits the levels.
 */
#include "data/stores/DataManager.h"

#include <gtest/gtest.h>

#include "content/packs/AssetBundleGamePlay.h"
#include "data/config/EncryptUtils.h"
#include "data/config/GameConfigManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/storage/Files.h"
#include "support/TestApp.h"

namespace {

void Boot() { SceneObject::Make("DataManager", {})->Add<DataManager>(); }

}  // namespace

TEST(DataManager, ProgressOutlivesARestart) {
    // Declared outside both apps, so the folder is still there when the second one starts.
    const TestFolder folder;
    AppConfig config = TestApp::DefaultConfig();
    config.data = folder.path;
    {
        // The inner block ends this app before the next one begins; they share nothing but the
        // folder.
        TestApp app(config);
        Boot();
        DataModel& model = DataManager::GetDataModel();
        model.currency.SetGems(120);
        DataRestaurant& restaurant = model.Restaurant(3);
        restaurant.SetLevels(1);
        restaurant.dataLevelStage.SetInt("1", 2);
        restaurant.dataUpgrade.Change(12, [](ModelUpgradeData& upgrade) { upgrade.lvl = 2; });
        restaurant.dataDecorate.Change(5, [](ModelDecorateData& d) { d.SetSubData({1, "2024/03/07 12:00:00"}); });
    }
    TestApp app(config);
    Boot();
    // Loading a save is no change, so nothing waits for the server.
    EXPECT_FALSE(DataSyncUtils::IsNeedSync());
    EXPECT_EQ(DataManager::GetDataModel().currency.Gems(), 120);
    const auto manager = DataManager::Instance();
    EXPECT_EQ(manager->GetRestaurantLevels(3), 1);
    EXPECT_EQ(manager->GetLevelStage(3, 1), 2);
    EXPECT_EQ(manager->GetItemUpgradeData(3, 12), 2);
    EXPECT_EQ(manager->GetDataRestaurantManagerForRest(3).dataDecorate.Get(5)->datas.size(), 1u);
}

TEST(DataManager, CountsLevelsByTheStageTheyHavePassed) {
    TestApp app;
    Boot();
    const auto manager = DataManager::Instance();
    DataRestaurant& restaurant = manager->GetDataRestaurantManagerForRest(1);
    EXPECT_EQ(manager->GetMaxLevelByStage(1, 1), 0);
    restaurant.SetLevels(4);
    // Level 4 is left without a stage, and level 5 has one although only four levels are open.
    for (const auto& [level, stage] : {std::pair{"1", 3}, {"2", 2}, {"3", 1}, {"5", 3}})
        restaurant.dataLevelStage.SetInt(level, stage);
    // Levels 1 and 2 have reached stage 2; level 5 has too but isn't open, so it doesn't count.
    EXPECT_EQ(manager->CountLevelsByStage(1, 2), 2);
    // Counting looks at level 4 without storing it, unlike GetLevelStage, which stores the 0 it
    // returns for level 40 below.
    EXPECT_FALSE(restaurant.dataLevelStage.HasKey("4"));
    // The answer is 3, since level 4 has passed no stage and level 5 lies beyond the open ones.
    EXPECT_EQ(manager->GetMaxLevelByStage(1, 1), 3);
    EXPECT_EQ(manager->GetMinLevelByStage(1, 1), 1);
    EXPECT_EQ(manager->GetLevelStage(1, 40), 0);
    EXPECT_TRUE(restaurant.dataLevelStage.HasKey("40"));
}

TEST(DataManager, TheNewestRestaurantIsTheLastUnlockedOneOfTheMap) {
    TestApp app;
    Boot();
    const auto manager = DataManager::Instance();
    // With no map set and then with nothing unlocked on it, the answer falls back to restaurant 1.
    EXPECT_EQ(manager->GetNewestResId(), 1);
    APIItemMapSupport::GetConfigureMap({{.id_map = 1}, {.id_map = 2}, {.id_map = 5}});
    EXPECT_EQ(manager->GetNewestResId(), 1);
    for (const int id : {1, 5}) manager->GetDataRestaurantManagerForRest(id).SetUnlockState(1);
    // The locked restaurant 2 in between doesn't stop the search.
    EXPECT_EQ(manager->GetNewestResId(), 5);
}

TEST(DataManager, AnUpgradeIsNeverAboveWhatIsForSale) {
    TestApp app;
    Boot();
    SceneObject::Make("Config", {})->Add<GameConfigManager>();
    // Two rows for the same id are its two levels, so 2 is the highest for sale.
    const std::string table =
        R"({"datas": [{"id": 4, "configName": "grill", "level": 1}, {"id": 4, "configName": "grill", "level": 2}]})";
    // Tells the game where the pack of restaurant 2 is unpacked; the table is then written to the
    // folder named after the zip.
    AssetBundleGamePlay::GetDataFromFile(
        FromJson<FileList>(R"({"BundleRes2": {"save_path": "RuntimeData/Downloaded", "name_file": "R2.zip"}})"));
    Files::WriteText(app.folder / "data/RuntimeData/Downloaded/R2/upgrade_config.json",
                     EncryptUtils::EncryptStringDefault(table));

    const auto manager = DataManager::Instance();
    EXPECT_EQ(manager->GetUpgradeDataByConfigName(2, "grill"), 1);
    // Stores a level above the table's highest. The manager gives 2 when asked by name or by id,
    // while an unknown name gives 1.
    DataManager::GetDataModel().Restaurant(2).dataUpgrade.Change(4, [](ModelUpgradeData& grill) { grill.lvl = 6; });
    EXPECT_EQ(manager->GetUpgradeDataByConfigName(2, "oven"), 1);
    EXPECT_EQ(manager->GetUpgradeDataByConfigName(2, "grill"), 2);
    EXPECT_EQ(manager->GetItemUpgradeData(2, 4), 2);
}

TEST(DataManager, NotesOpenedRestaurantsOnce) {
    TestApp app;
    Boot();
    const auto manager = DataManager::Instance();
    // The second 2 is ignored, and the list keeps the order in which they were opened.
    for (const int id : {2, 1, 2}) manager->AddNewUnlockRes(id);
    EXPECT_EQ(DataManager::GetDataModel().currency.GetString("unlock_res"), "[2,1]");
    manager->SetItemUpgradeData(1, 5, 3);
    // No upgrade table was set up in this test, and the 3 comes back without a limit.
    EXPECT_EQ(manager->GetItemUpgradeData(1, 5), 3);
}
