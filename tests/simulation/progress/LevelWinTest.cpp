/*
 * Checks what a won level leaves in the save: stage, stars, last and highest level, and the wins
 * counted towards asking for a rating. Each test sets the save by hand, calls GameUtils and reads
 * the same save back.
 */
#include "simulation/progress/LevelWin.h"

#include "framework/rules/RulesTest.h"

struct LevelWinTest : RulesTest {};

TEST_F(LevelWinTest, AStageIsAStarOnceHoweverManyAreSkipped) {
    save.tutorial.SetInt("tut_rate", 1);  // from now on, wins that are no replay are counted
    const struct {
        int stored, won, stage, stars, counted;
    } cases[] = {{2, 3, 3, 1, 1}, {3, 3, 3, 0, 0}, {0, 3, 3, 1, 1}, {2, 1, 2, 0, 1}};
    for (const auto& [stored, won, stage, stars, counted] : cases) {
        SCOPED_TRACE(std::to_string(stored) + " to " + std::to_string(won));
        first.dataLevelStage.SetInt("5", stored);
        first.SetStars(7);
        save.currency.SetTotalStars(20);
        save.tutorial.SetInt("count_show_rate", 0);
        GameUtils::OnGameWin(1, 5, won, 120, 8);
        EXPECT_EQ(first.dataLevelStage.GetInt("5"), stage);
        EXPECT_EQ(first.Stars(), 7 + stars);
        EXPECT_EQ(save.currency.TotalStars(), 20 + stars);
        EXPECT_EQ(save.tutorial.GetInt("count_show_rate"), counted);
    }
}

TEST_F(LevelWinTest, AnOlderLevelIsTheLastOneButNotTheHighest) {
    first.SetLevels(7);
    GameUtils::OnGameWin(1, 2, 1, 0, 0);
    EXPECT_EQ(first.Levels(), 7);
    EXPECT_EQ(first.LastLevel(), 2);
    EXPECT_EQ(first.LastLevelStage(), 1);
    GameUtils::OnGameWin(1, 8, 1, 0, 0);
    EXPECT_EQ(first.Levels(), 8);
}

TEST_F(LevelWinTest, OnlyStarsOfOpenRestaurantsCount) {
    first.SetStars(5);
    // The second restaurant is still locked here, so the total is 5 and becomes 5 + 4 = 9 once it
    // is open.
    second.SetStars(4);
    GameUtils::CalculateTotalStars();
    EXPECT_EQ(save.currency.TotalStars(), 5);
    second.SetUnlockState(1);
    GameUtils::CalculateTotalStars();
    EXPECT_EQ(save.currency.TotalStars(), 9);
}
