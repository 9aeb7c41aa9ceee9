/*
 * Checks how upgrade tables and the player's saved upgrade levels combine into maximum levels,
 * counts, current items and unlocks. The fixture registers a bundle and writes its encrypted table
 * to disk, and the tests then raise single items in the save. Results depend on both sides, so a
 * change to the table shifts the expected numbers.
 */
#include "framework/rules/Upgrades.h"

#include "content/packs/AssetBundleGamePlay.h"
#include "data/config/EncryptUtils.h"
#include "engine/storage/Files.h"
#include "framework/rules/RulesTest.h"

struct UpgradesTest : RulesTest {
    /// The second restaurant has a grill, a fryer, and something that only its levels use.
    UpgradesTest() {
        AssetBundleGamePlay::GetDataFromFile(FromJson<FileList>(
            R"({"BundleRes2": {"save_path": "RuntimeData/Downloaded", "name_file": "Restaurant_2.zip"}})"));
        const char* table =
            R"({"datas": [{"id": 4, "level": 1, "unlockAt": 1, "configName": "grill"}, {"id": 4, "level": 3, "unlockAt": 1},
            {"id": 5, "level": 2, "unlockAt": 6}, {"id": 9, "level": 8, "unlockAt": 7, "hide": 1}]})";
        // The folder must match the entry registered above: save_path, then the zip's name without
        // its extension.
        Files::WriteText(app.folder / "data/RuntimeData/Downloaded/Restaurant_2/upgrade_config.json",
                         EncryptUtils::EncryptStringDefault(table));
    }
    void Upgrade(int id, int level) {
        second.dataUpgrade.Change(id, [level](ModelUpgradeData& upgrade) { upgrade.lvl = level; });
    }
};

TEST_F(UpgradesTest, AKitchenIsFullWhenAllThatIsSeenIs) {
    EXPECT_EQ(GameUtils::GetMaxLevelUpgrade(2, 4), 3);
    // An id without a row gives -1.
    EXPECT_EQ(GameUtils::GetMaxLevelUpgrade(2, 77), -1);
    EXPECT_EQ(GameUtils::UpgradeMadeCount(2), 0);
    Upgrade(4, 3);
    Upgrade(9, 5);
    EXPECT_EQ(GameUtils::UpgradeMadeCount(2), 2);
    EXPECT_FALSE(GameUtils::IsFullUpgrade(2));
    // Item 5 brings the count from 2 to 3 and fills the kitchen. Item 9 still stands at 5 of 8,
    // but it is hidden and doesn't hold this back.
    Upgrade(5, 2);
    EXPECT_EQ(GameUtils::UpgradeMadeCount(2), 3);
    EXPECT_TRUE(GameUtils::IsFullUpgrade(2));
    EXPECT_FALSE(GameUtils::IsFullUpgrade(7));
}

TEST_F(UpgradesTest, AnItemIsWhereThePlayerHasBroughtIt) {
    const auto now = [](const char* name) {
        return GameConfigManager::Instance()->tableUpgrade.GetCurrentUpgradeDataByConfigName(2, name);
    };
    EXPECT_EQ(now("grill")->level, 1);
    Upgrade(4, 3);
    EXPECT_EQ(now("grill")->level, 3);
    EXPECT_FALSE(now("oven"));
}

TEST_F(UpgradesTest, WhatIsThereFromTheStartIsNotUnlocked) {
    // Item 4 has unlockAt 1, which means owned from the start, so level 1 reports nothing new.
    // Level 6 gives item 5.
    EXPECT_EQ(GameUtils::GetUnlockDish(2, 1), -1);
    EXPECT_EQ(GameUtils::GetUnlockDish(2, 6), 5);
    EXPECT_EQ(GameUtils::GetUnlockDish(2, 8), -1);
}
