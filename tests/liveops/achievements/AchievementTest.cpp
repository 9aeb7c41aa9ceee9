/*
 * Checks how achievements gain, keep and lose score, how claiming moves them on, and which of them
 * is brought to the player's notice. Tests add rows to the shared configuration table, set or earn
 * score through the manager's events, and compare the saved records. The clock is fixed and moved
 * by hand, because stars and happiness depend on the day or on the hours that have passed.
 */
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/time/Clock.h"
#include "liveops/achievements/AchievementManager.h"
#include "liveops/achievements/AchievementProgress.h"
#include "liveops/achievements/AchievementSupport.h"
#include "liveops/daily_tasks/DailyTaskSupport.h"
#include "support/GameApp.h"

namespace {

struct AchievementTest : testing::Test {
    GameApp app;
    DataModel& save = DataManager::GetDataModel();
    DataAchievement& achievements = save.achievement;
    std::vector<AchievementModel>& table = GameConfigManager::Instance()->tableAchievement.datas;

    AchievementTest() { Clock::SetUtcNow(DateTime(2024, 3, 8, 12)); }

    // Rewards get as many entries as there are goals, since a step without a reward isn't counted
    // as one. Later changes to the row go through table.back(), so they must follow directly.
    void Add(int id, std::vector<int> goals, AchievementType type = AchievementType::Default, int restaurant = -1) {
        AchievementModel& row = table.emplace_back();
        row.typeAchi = type;
        row.idAchi = id;
        row.idRestaurant = restaurant;
        row.goal = std::move(goals);
        row.rewards.resize(row.goal.size());
    }
    void Set(int id, int score, int step = 0) {
        achievements.SetScore(id, score);
        achievements.SetStep(id, step);
    }
    int Score(int id) const { return achievements.records.Get(id)->Score; }
    static void Win(bool isReplay = false) { AchievementManager::LevelWinEvent(1, 1, 1, 50, isReplay, 4); }
    static void Later(double hours) { Clock::SetUtcNow(Clock::UtcNow() + hours * 3600); }
    std::vector<int> Order() const {
        AchievementManager::SortListAchievement();
        std::vector<int> ids;
        for (const AchievementModel& each : AchievementManager::ListAchievement()) ids.push_back(each.idAchi);
        return ids;
    }
};

}  // namespace

TEST_F(AchievementTest, ALossLeavesTheStepsThatWereReached) {
    Add(10, {3, 5, 10});
    // A loss cuts the score back to the sum of the goals it has reached, starting at the current
    // step. 9 covers 3 and 5 and leaves 8, as the 10 is out of reach. At step 1 the 3 is already
    // claimed, so 6 leaves 5 and 4 leaves nothing. A step beyond the last goal leaves 0.
    const struct { int score, step, left; } cases[]{{2, 0, 0}, {4, 0, 3}, {9, 0, 8}, {6, 1, 5}, {4, 1, 0}, {40, 99, 0}};
    for (const auto& each : cases) {
        Set(10, each.score, each.step);
        AchievementManager::BackMapEvent(1, 1);
        EXPECT_EQ(Score(10), each.left) << each.score << " at step " << each.step;
    }
    // The third step loses its reward, so 40 keeps 3 + 5 = 8 instead of 18.
    table.back().rewards.pop_back();
    Set(10, 40);
    AchievementManager::BackMapEvent(1, 1);
    EXPECT_EQ(Score(10), 8) << "a step that pays nothing is none";
    Set(10, 4);
    AchievementManager::ClaimAchievementEvent(10);
    // Claiming takes the goal of 3 from the score of 4.
    EXPECT_EQ(Score(10), 1);
    Win(true);
    EXPECT_EQ(Score(10), 2) << "replays count here";
    EXPECT_EQ(Score(13), 0) << "but bring no coins";
}

TEST_F(AchievementTest, StarsCountOnTheDayOnWhichTheyAreEarned) {
    Add(11, {5, 10, 20});
    const auto win = [](int times) {
        while (times-- > 0) Win();
    };
    win(6);
    // One star a win, and 6 is past the first goal of 5.
    EXPECT_EQ(Score(11), 6);
    Later(30);  // reached and not claimed: it waits
    // The goal has been reached, so these stars don't show in the score until the claim, but they
    // are remembered for their day.
    win(3);
    EXPECT_EQ(Score(11), 6);
    AchievementManager::ClaimAchievementEvent(11);
    EXPECT_EQ(Score(11), 3) << "what was earned today counts for the next step";
    Later(24);
    AchievementManager::CheckResetDateTimeAchievement(-1);
    // Three stars are short of the next goal, 10, and a new day takes them away.
    EXPECT_EQ(Score(11), 0);

    win(12);
    // The goal of 10 is reached with 12 and waits overnight. The claim then leaves what was earned
    // on the current day, which is nothing.
    Later(24);
    AchievementManager::ClaimAchievementEvent(11);
    EXPECT_EQ(Score(11), 0) << "of today there are none";
}

TEST_F(AchievementTest, EachDayTakesAsManyStarsAsTheNextOne) {
    Add(11, {3, 6, 9});
    // Half a minute before midnight, so that the first step of 0.01 hours, 36 seconds, already
    // changes the date. The other days are full ones, and the rule must be the same for both.
    Clock::SetUtcNow(DateTime(2024, 3, 8, 23, 59, 30));
    for (int day = 0; day < 3; ++day) {
        Win();
        Win(true);
        Win();
        // Two stars each day never reach the goal of 3, and none are carried over.
        EXPECT_EQ(Score(11), 2) << "a replay brings no star, on day " << day;
        Later(day == 0 ? 0.01 : 24);  // over midnight
    }
    for (int star = 0; star < 7; ++star) Win();
    Later(24);
    // Seven stars cover the goals 3 and 6. After the first claim they stay, because the second
    // goal was reached with them too, and after the second claim none of them count for today.
    for (const int left : {7, 0}) {  // the second step was reached on that day, too
        AchievementManager::ClaimAchievementEvent(11);
        EXPECT_EQ(Score(11), left);
    }
}

TEST_F(AchievementTest, HappinessBearsNoBreakOfMoreThanTwoDays) {
    Add(17, {2, 3});
    // 47 hours keep the count of 1 and 49 hours lose it, so the limit lies between them.
    for (const auto& [hours, left] : {std::pair{47, 1}, {49, 0}}) {
        Set(17, 0);
        AchievementManager::CountFinishAllHappiness();
        Later(hours);
        AchievementManager::CheckResetDateTimeAchievement(-1);
        EXPECT_EQ(Score(17), left) << hours;
    }
    EXPECT_EQ(achievements.GetString("th"), "");
}

TEST_F(AchievementTest, WhatCanBeClaimedComesFirstAndIsToldOnce) {
    Add(1, {10});
    Add(2, {10, 20});
    Add(3, {10});
    Add(19, {4}, AchievementType::Star_Count, 1);
    Add(22, {1, 2}, AchievementType::Star_Finish_Stage, 9);  // a restaurant that isn't on the map
    Add(4, {10});
    Set(1, 50, 1);
    Set(2, 5);
    Set(3, 10);
    Set(4, 12);
    save.Restaurant(1).SetStars(4);
    // Claimable ones lead: 4 has 12 of 10, 3 and 19 have just what they need. Then comes 2, which
    // is halfway, then 22 with nothing, and last 1, whose single step is already claimed.
    EXPECT_EQ(Order(), (std::vector{4, 3, 19, 2, 22, 1}));
    EXPECT_FALSE(AchievementManager::IsShowAlertPopup()) << "there is no button to them yet";
    save.Restaurant(1).SetLevels(7);
    // They aren't told in the order of the list. Marking one as told and sorting again brings up
    // the next, until none is left and the alert ends.
    for (const int expected : {4, 19, 3}) {
        EXPECT_TRUE(AchievementManager::IsShowAlertPopup());
        EXPECT_EQ(*AchievementManager::idRecoment, expected);
        for (const AchievementModel& each : table)
            if (each.idAchi == expected) AchievementManager::SetRecomentAchievement(each);
        AchievementManager::SortListAchievement();
    }
    EXPECT_FALSE(AchievementManager::IsShowAlertPopup());

    AchievementManager::CheckToShowPopupAchievement();
    EXPECT_EQ(*AchievementSupport::TabOpen, TabAchievementOpen::TabAchievement);
    DailyTaskSupport::CheckResetNewDay();
    // A task without a demand is done at once, so now the daily tab is the one to open.
    DailyTaskSupport::ListDailyTask->emplace_back();  // one that asks for nothing
    AchievementManager::CheckToShowPopupAchievement();
    EXPECT_EQ(*AchievementSupport::TabOpen, TabAchievementOpen::TabDaily);
}

TEST_F(AchievementTest, FoodOfTheRestaurantCountsByName) {
    Add(25, {10}, AchievementType::Food_Count, 1);
    table.back().triggers = {"Cola", "Lemonade"};
    Add(26, {10}, AchievementType::Food_Count, 2);
    table.back().triggers = {"Cola"};
    // Fries aren't among the triggers and add nothing to the 3. The other row names Cola too, but
    // belongs to restaurant 2, and this was served in restaurant 1.
    AchievementManager::CountServeDishes(1, 1, {{"Cola", {.servedCount = 3}}, {"Fries", {.servedCount = 8}}});
    EXPECT_EQ(Score(25), 3);
    EXPECT_EQ(Score(26), 0);
}
