/*
 * Checks that claims in the achievement window pay their gems a single time, for daily tasks, the
 * box for full days and the steps of an achievement. The fixture fills the tables, draws the tasks
 * of the day and empties the purse; a test then sets scores in the save, opens a tab and presses
 * the claims. Tables and clock have to be set before CheckResetNewDay, which picks the day's tasks
 * by them.
 */
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Clock.h"
#include "framework/ui/PopupManager.h"
#include "level_ui/rewards/ClaimRow.h"
#include "liveops/achievements/AchievementManager.h"
#include "liveops/achievements/UIAchievement.h"
#include "liveops/daily_tasks/DailyTaskManager.h"
#include "liveops/daily_tasks/DailyTaskSupport.h"
#include "support/GameApp.h"

namespace {

GameRewards Gems(int quantity) { return {{{.type = REWARD_TYPE::GEM, .quantity = quantity}}}; }

/// Three tasks that pay 1, 2 and 4 gems, an achievement whose steps pay 10 and 20, and a box with 100.
struct ClaimsTest : testing::Test {
    GameApp app;
    DataModel& save = DataManager::GetDataModel();
    GameConfigManager& config = *GameConfigManager::Instance();

    ClaimsTest() {
        // One minute before midnight, so that a test can cross into the next day while the list is
        // open.
        Clock::SetUtcNow(DateTime(2024, 3, 7, 23, 59));
        for (const auto& [type, id, gems] :
             {std::tuple{LevelType::Easy, 4, 1}, {LevelType::Normal, 14, 2}, {LevelType::Hard, 26, 4}}) {
            DailyModel& task = config.tableDailyTask.listModel.emplace_back();
            task.levelType = type;
            task.idDaily = id;
            task.goal = 3;
            task.rewards = {Gems(gems)};
        }
        config.tableDailyTask.RewardBox = Gems(100);
        save.Restaurant(1).SetUnlockState(1);
        AchievementModel& achievement = config.tableAchievement.datas.emplace_back();
        achievement.idAchi = 1;
        achievement.goal = {5, 8};
        achievement.rewards = {Gems(10), Gems(20)};
        DailyTaskSupport::CheckResetNewDay();
        save.currency.SetGems(0);
    }
    void Finish() {
        for (const DailyModel& task : *DailyTaskSupport::ListDailyTask) save.dailyTask.SetScore(task.idDaily, 3);
    }
    void Open(TabAchievementOpen tab) {
        PopupManager::Instance()->ClearAllPopWindows();
        AchievementManager::SortListAchievement();
        UIAchievement::Open(tab);
        app.Run(0.6);
    }
    /// Presses the claim of each row in view twice. Says how many there were.
    int ClaimAll() {
        int claims = 0;
        for (const Ref<ClaimRow>& row : Scenes::FindAll<ClaimRow>()) {
            if (!row->btnClaim->Owner().IsShown()) continue;
            ++claims;
            app.Tap(&row->btnClaim->Owner());
            // Bypasses the tap, so a row that pays twice shows up in the sum of gems.
            row->btnClaim->Clicked.Raise();  // by another finger
        }
        return claims;
    }
};

}  // namespace

TEST_F(ClaimsTest, TasksAndTheBoxPayOnce) {
    Finish();
    // Six full days are stored. The third claim below makes the seventh, which pays the box too: 1
    // + 2 + 4 + 100 = 107 gems, and the count starts again at 0.
    save.dailyTask.SetInt("cad", 6);
    Open(TabAchievementOpen::TabDaily);
    app.Tap("btnClaim");
    EXPECT_EQ(save.currency.Gems(), 1);
    EXPECT_EQ(ClaimAll(), 2);
    EXPECT_EQ(save.currency.Gems(), 107);
    EXPECT_EQ(save.dailyTask.GetInt("cad"), 0);
    app.Run(2);
    app.Tap("btnClaim");  // what lies in the box
    app.Run(1);
    Open(TabAchievementOpen::TabDaily);
    EXPECT_EQ(ClaimAll(), 0);
    // With an empty list CheckResetNewDay has to rebuild the day from the save, so the claims must
    // have been stored there.
    DailyTaskSupport::ListDailyTask->clear();  // as after a restart
    DailyTaskSupport::CheckResetNewDay();
    Open(TabAchievementOpen::TabDaily);
    EXPECT_EQ(ClaimAll(), 0);
    EXPECT_EQ(save.currency.Gems(), 107);
}

TEST_F(ClaimsTest, AfterMidnightTheListStillPaysTheDayThatItShows) {
    Finish();
    Open(TabAchievementOpen::TabDaily);
    Clock::SetUtcNow(DateTime(2024, 3, 8, 0, 1));
    app.Tap("btnClaim");
    EXPECT_EQ(save.currency.Gems(), 1);

    DailyTaskSupport::CheckResetNewDay();  // beneath the open list
    EXPECT_EQ(ClaimAll(), 0) << "the tasks of the new day are still to be done";
}

TEST_F(ClaimsTest, MoreStepsThanThereAreMeanAllOfThem) {
    // The achievement has two steps, so step 99 lies past the end of both its goals and its
    // rewards.
    save.achievement.SetScore(1, 99);
    save.achievement.SetStep(1, 99);
    Open(TabAchievementOpen::TabAchievement);
    EXPECT_TRUE(app.Find("AchievementItem")->Find("txtComplete")->IsShown());
    EXPECT_EQ(ClaimAll(), 0);
}

TEST_F(ClaimsTest, EachStepOfAnAchievementPaysOnce) {
    // 6 reaches the goal of 5 but not that of 8, so one step can be claimed.
    save.achievement.SetScore(1, 6);
    Open(TabAchievementOpen::TabAchievement);
    EXPECT_EQ(ClaimAll(), 1);
    EXPECT_EQ(save.currency.Gems(), 10);
    AchievementManager::CountUseBoost(BOOST_TYPE::TEFLON);
    // 6 + 5 = 11 passes the second goal of 8, which pays 20 more.
    save.achievement.AddScore(1, 5);
    Open(TabAchievementOpen::TabAchievement);
    EXPECT_EQ(ClaimAll(), 1);
    Open(TabAchievementOpen::TabAchievement);
    EXPECT_EQ(ClaimAll(), 0);
    // Both steps are paid, so a direct claim must change neither the 30 gems nor the step.
    AchievementManager::ClaimAchievementEvent(1);
    EXPECT_EQ(save.currency.Gems(), 30);
    EXPECT_EQ(save.achievement.records.Get(1)->Step, 2);
}
