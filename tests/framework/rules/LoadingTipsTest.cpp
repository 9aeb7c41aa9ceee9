/*
 * Checks that loading tips appear as levels and keys grow, with thresholds taken from the
 * configuration.
 */
#include "framework/rules/LoadingTips.h"

#include "framework/rules/RulesTest.h"

struct LoadingTipsTest : RulesTest {};

TEST_F(LoadingTipsTest, TellOfWhatThePlayerHasMet) {
    config.tableGlobal.upgradeCfg = {.NumLevel = 3};
    config.tableGlobal.socialCfg = {.NumLevel = 11};
    // Exactly one is asked for, so a tip listed twice fails as well.
    const auto has = [](int tip) { return std::ranges::count(GameUtils::LoadingTips(), tip) == 1; };
    EXPECT_TRUE(has(1));
    EXPECT_FALSE(has(6));
    first.SetLevels(5);
    EXPECT_TRUE(has(6));
    EXPECT_FALSE(has(11)) << "there are no teams yet";
    EXPECT_FALSE(has(9));
    first.SetTotalKeys(1);
    EXPECT_TRUE(has(9));
    first.SetLevels(20);
    EXPECT_TRUE(has(11));
}
