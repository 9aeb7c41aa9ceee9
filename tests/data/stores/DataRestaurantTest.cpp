/*
 * Checks the stores that make up one restaurant: its own values, the stages of its levels, its
 * upgrades and its decorations. Each part has a settings key with the restaurant's number in it,
 * and LoadAllDatas and DeleteAll work on all parts together. The last test adds the managers and
 * an unpacked upgrade table, which decides whether an unlock effect is due.
 */
#include "data/stores/DataRestaurant.h"

#include <gtest/gtest.h>

#include "content/packs/AssetBundleGamePlay.h"
#include "data/config/EncryptUtils.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/storage/Files.h"
#include "support/TestApp.h"

TEST(DataRestaurant, KeepsItsPartsUnderNamesOfItsOwn) {
    TestApp app;
    DataRestaurant restaurant(3);
    // Reading the last level stores its first value, which is why last_lvl appears in the text
    // below.
    EXPECT_EQ(restaurant.LastLevel(), 1);
    restaurant.dataLevelStage.SetInt("1", 3);
    restaurant.dataUpgrade.Change(12, [](ModelUpgradeData& upgrade) { upgrade.lvl = 2; });
    // A record that is only looked at isn't stored: the text below has 12 but no 13.
    EXPECT_EQ(restaurant.dataUpgrade.Get(13)->lvl, 1);
    // Buying level 1 twice keeps one entry with the later time, so "b" takes the place of "a".
    for (const ModelDecorateSubData& bought : {ModelDecorateSubData{1, "a"}, {1, "b"}, {2, "c"}})
        restaurant.dataDecorate.Change(5, [&](ModelDecorateData& decoration) { decoration.SetSubData(bought); });

    const std::pair<const char*, const char*> stored[] = {
        {"res3_i", R"({"last_lvl":1})"},
        {"lvlstg_res3_i", R"({"1":3})"},
        {"upgr_res3", R"({"12":{"id":12,"lvl":2,"eff":0,"effgp":0}})"},
        {"decor_res3",
         R"({"5":{"id":5,"datas":[{"level":1,"time":"b","eff":0},{"level":2,"time":"c","eff":0}],"use":0}})"},
    };
    for (const auto& [key, text] : stored) EXPECT_EQ(Settings::GetString(key), text);
    // The short form lists the values in the order of their fields: id, lvl, eff, effgp.
    EXPECT_EQ(restaurant.dataUpgrade.UpgradeDataToJson(), R"({"12":[12,2,0,0]})");

    // Changes the settings behind the restaurant's back, so what follows can only come from the
    // reload.
    Settings::SetString("res3_i", R"({"lvl":9})");
    Settings::SetString("lvlstg_res3_i", "");
    Settings::SetString("upgr_res3", "");
    Settings::SetString("decor_res3", "");
    restaurant.LoadAllDatas();
    EXPECT_EQ(restaurant.Levels(), 9);
    EXPECT_EQ(restaurant.dataLevelStage.GetInt("1"), 0);
    EXPECT_EQ(restaurant.dataUpgrade.Get(12)->lvl, 1);
    EXPECT_TRUE(restaurant.dataDecorate.All().empty());

    // A level count from a damaged save is cut to 1000 on loading, because callers loop over the
    // levels.
    Settings::SetString("res3_i", R"({"lvl":1000000000})");
    restaurant.LoadAllDatas();
    EXPECT_EQ(restaurant.Levels(), 1000) << "who counts levels isn't kept busy for minutes";
}

TEST(DataRestaurant, LockedAgainItForgetsEverything) {
    TestApp app;
    DataRestaurant restaurant(3);
    restaurant.SetLevels(4);
    restaurant.dataLevelStage.SetInt("1", 3);
    // Saving a fresh record stores it unchanged, which gives the deletion something to remove.
    restaurant.dataUpgrade.Save(restaurant.dataUpgrade.Get(12));
    restaurant.dataDecorate.Save(restaurant.dataDecorate.Get(5));
    // Forgets the changes made so far, leaving only those of the deletion to be seen.
    DataSyncUtils::ClearSyncDatas();

    restaurant.DeleteAll();
    // Only the decorations tell the server what was deleted; the other parts are emptied without a
    // word to it.
    EXPECT_EQ(DataSyncUtils::ToJsonLite(), R"({"decor_res3":"{\"del\":[\"5\"]}"})");
    // The keys remain with empty texts, otherwise "absent" would come back.
    for (const char* key : {"res3_i", "lvlstg_res3_i", "upgr_res3", "decor_res3"})
        EXPECT_EQ(Settings::GetString(key, "absent"), "") << key;
    EXPECT_EQ(restaurant.Levels(), 0);
    EXPECT_TRUE(restaurant.dataUpgrade.All().empty());
}

TEST(DataRestaurant, ALevelShowsOnceThatSomethingWasUnlocked) {
    TestApp app;
    const auto managers = SceneObject::Make("Managers");
    managers->Add<DataManager>();
    managers->Add<GameConfigManager>();
    AssetBundleGamePlay::GetDataFromFile(FromJson<FileList>(
        R"({"BundleRes3": {"name_file": "Restaurant_3.zip", "save_path": "RuntimeData/Downloaded"}})"));
    Files::WriteText(
        app.folder / "data/RuntimeData/Downloaded/Restaurant_3/upgrade_config.json",
        EncryptUtils::EncryptStringDefault(R"({"datas": [{"id": 12, "configName": "grill", "level": 1}]})"));
    DataRestaurant restaurant(3);
    // The table has no oven, so there is nothing to show for it.
    EXPECT_FALSE(restaurant.NeedPlayEffectInGamePlay("oven"));
    EXPECT_TRUE(restaurant.NeedPlayEffectInGamePlay("grill"));
    // Marks the effect as shown, which turns the answer for the same name to false.
    restaurant.SavePlayEffectInGamePlay("grill");
    EXPECT_FALSE(restaurant.NeedPlayEffectInGamePlay("grill"));
}
