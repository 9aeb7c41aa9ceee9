/*
 * Checks the rules of buying upgrades without a screen: which row an item offers, what a purchase
 * changes and how gems replace coins. Each test sets up a table, in memory or as the
 * "upgrade_config" of restaurant 1, then sets levels and balances and reads the result back from
 * the same player data that the purchase code changes. Tables are written before Row looks
 * anything up in them.
 */
#include "framework/rules/RulesTest.h"
#include "map/upgrades/UpgradeItems.h"
#include "map/upgrades/UpgradePurchase.h"
#include "simulation/kitchen/RestaurantUpgradeManager.h"
#include "simulation/kitchen/UpgradeUtils.h"

using UpgradePurchase::Result;

// Row and LevelOf dereference what they look up, so a test may ask only for rows and items that
// its table holds.
struct UpgradeRules : RulesTest {
    const UpgradeData& Row(int id, int level) { return *config.tableUpgrade.GetUpgradeDataById(1, id, level); }
    void Hold(int coins, int gems) {
        first.SetCoins(coins);
        save.currency.SetGems(gems);
    }
    int LevelOf(int id) { return first.dataUpgrade.Get(id)->lvl; }
};

TEST_F(UpgradeRules, ItemsComeWithTheirLevelAndEndAtTheTop) {
    const auto row = [](int id, int level, int unlockAt, int recommend = 0) {
        UpgradeData made;
        made.id = id, made.level = level, made.unlockAt = unlockAt, made.recommend = recommend;
        return made;
    };
    // Items 1 and 2 have two levels each. Their rows are compared by address below, so
    // UpgradeItems has to point into this vector, which must outlive it and not grow.
    std::vector<UpgradeData> table{row(1, 1, 1),    row(1, 2, 1, 3), row(2, 1, 5),
                                   row(2, 2, 5, 1), row(3, 1, 1),    row(4, 1, 1)};
    table[4].hide = 1;
    table[5].tab = UpgradeTab::Machine;
    const UpgradeItems items(table, UpgradeTab::Ingredient, first);
    EXPECT_EQ(items.ListUniqueIds(), (std::vector{1, 2}));
    // An item opens with the level that is played next: with unlockAt 5, three levels won leave it
    // locked and four open it. The smaller recommend wins, so item 2 with 1 then displaces item 1
    // with 3.
    first.SetLevels(3);
    EXPECT_EQ(items.Find(2).state, UPGRADE_STATE::LOCK);
    EXPECT_EQ(items.FindRecommendData(), &table[1]);
    first.SetLevels(4);
    EXPECT_EQ(items.Find(2).state, UPGRADE_STATE::AVAILABLE);
    EXPECT_EQ(items.FindRecommendData(), &table[3]);
    first.dataUpgrade.Change(2, [](ModelUpgradeData& upgrade) { upgrade.lvl = 7; });  // more than there are
    EXPECT_EQ(items.Find(2).state, UPGRADE_STATE::FULL);
    EXPECT_EQ(items.Find(2).upgradeData, &table[3]);
    EXPECT_EQ(items.FindRecommendData(), &table[1]);
}

TEST_F(UpgradeRules, WhatIsBoughtRaisesOthersWithIt) {
    app.Write(1, "upgrade_config", R"({"datas": [
        {"id": 2, "configName": "old grill", "level": 2},
        {"id": 2, "configName": "grill", "level": 3, "costCoin": 50, "targetIds": [4, 7]},
        {"id": 4, "configName": "bun", "level": 1}, {"id": 7, "configName": "beef", "level": 1}]})");
    Hold(60, 0);
    EXPECT_EQ(UpgradePurchase::Buy(1, Row(2, 3)), Result::Bought);
    // The targets take the level of the row that was bought, 3, although their own tables end at
    // 1.
    for (const int id : {2, 4, 7}) EXPECT_EQ(LevelOf(id), 3);
    EXPECT_EQ(first.Coins(), 10);
    EXPECT_EQ(RestaurantUpgradeManager::TakeNewUpgrades(1), (std::vector<std::string>{"grill", "bun", "beef"}));
}

TEST_F(UpgradeRules, GemsStandInForMissingCoins) {
    app.Write(1, "upgrade_config", R"({"exchangeRate": 0, "datas": [{"id": 1, "level": 1},
        {"id": 1, "level": 2, "costCoin": 150}]})");
    // A rate of 0 counts as ten coins for a gem, and halves round to the even number: 5 missing
    // coins give 0.5 and so 0 gems, 15 give 1.5 and so 2, 25 give 2.5 and so 2.
    for (const auto& [coins, gems] : {std::pair{100, 5}, {145, 0}, {135, 2}, {125, 2}}) {
        Hold(coins, 9);
        EXPECT_EQ(UpgradeUtils::GemsForMissingCoins(1, 150), gems) << coins;
    }
    Hold(100, 4);
    EXPECT_FALSE(UpgradeUtils::CanMakeUpgrade(1, -1, true));
    EXPECT_EQ(UpgradePurchase::Buy(1, Row(1, 2)), Result::CoinsMissing);
    EXPECT_FALSE(UpgradePurchase::BuyWithGems(1, Row(1, 2), 5));
    EXPECT_EQ(first.Coins(), 100);
    save.currency.SetGems(6);
    EXPECT_TRUE(UpgradeUtils::CanMakeUpgrade(1, -1, true));
    // The gems agreed on are still taken, 6 - 5 = 1, and the coins pay the full price, 170 - 150 =
    // 20.
    first.SetCoins(170);  // more has come since the offer
    EXPECT_TRUE(UpgradePurchase::BuyWithGems(1, Row(1, 2), 5));
    EXPECT_EQ(first.Coins(), 20);
    EXPECT_EQ(save.currency.Gems(), 1);
    EXPECT_EQ(LevelOf(1), 2);
}

TEST_F(UpgradeRules, WhatCostsOnlyGemsIsNotGivenAway) {
    app.Write(1, "upgrade_config", R"({"datas": [{"id": 1, "level": 1}, {"id": 1, "level": 2, "costGem": 7}]})");
    Hold(500, 3);
    EXPECT_FALSE(UpgradeUtils::CanMakeUpgrade(1, -1, true));
    // With false as the last argument the balance doesn't count, only whether there is a level
    // left to buy.
    EXPECT_TRUE(UpgradeUtils::CanMakeUpgrade(1, -1, false));
    EXPECT_EQ(UpgradePurchase::Buy(1, Row(1, 2)), Result::GemsMissing);
    EXPECT_EQ(LevelOf(1), 1);
}

TEST_F(UpgradeRules, ARestaurantTellsWhatIsLeftToBeBought) {
    app.Write(1, "upgrade_config", R"({"datas": [{"id": 1, "level": 1}, {"id": 1, "level": 2},
        {"id": 2, "level": 1, "unlockAt": 3}, {"id": 2, "level": 2, "unlockAt": 4}]})");
    EXPECT_EQ(UpgradeUtils::FindItemCanUpgradeByLevel(1, 2), 1);
    EXPECT_EQ(UpgradeUtils::FindItemCanUpgradeByLevel(1, 3), -1);
    EXPECT_FALSE(UpgradeUtils::FindResIdNotFullUpgradeAllItemUnlocked(1));
    first.SetLevels(2);
    first.dataUpgrade.Change(1, [](ModelUpgradeData& upgrade) { upgrade.lvl = 2; });
    // Two levels won open item 2 at its first row's unlockAt of 3. Its second row says 4, which
    // does not hold it back here.
    EXPECT_EQ(UpgradeUtils::FindItemCanUpgradeByLevel(1, 2), 2) << "the screen sells it as well";
    first.SetLevels(3);
    EXPECT_TRUE(UpgradeUtils::FindResIdNotFullUpgradeAllItemUnlocked(1));
}
