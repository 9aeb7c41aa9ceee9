#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/time/Clock.h"
#include "liveops/achievements/AchievementManager.h"
#include "liveops/daily_tasks/DailyTaskManager.h"
#include "liveops/daily_tasks/DailyTaskSupport.h"
#include "simulation/level/LevelState.h"
#include "support/GameApp.h"

namespace {

struct DailyTaskTest : testing::Test {
    GameApp app;
    DataDailyTask& save = DataManager::GetDataModel().dailyTask;
    std::vector<DailyModel>& table = GameConfigManager::Instance()->tableDailyTask.listModel;

    DailyTaskTest() { Clock::SetUtcNow(DateTime(2024, 3, 8, 20)); }

    void Add(int id, LevelType type, std::vector<int> excludes = {}, int unlockLevel = 0) {
        DailyModel& task = table.emplace_back();
        task.levelType = type;
        task.idDaily = id;
        task.unlockLevel = unlockLevel;
        task.goal = 3;
        task.excludeItem = std::move(excludes);
    }
    static std::vector<int> Check() {
        DailyTaskSupport::CheckResetNewDay();
        std::vector<int> ids;
        for (const DailyModel& task : *DailyTaskSupport::ListDailyTask) ids.push_back(task.idDaily);
        return ids;
    }
    static void Later(double hours) { Clock::SetUtcNow(Clock::UtcNow() + hours * 3600); }
    int Score(int id) const { return save.records.Get(id)->Score; }
};

}  // namespace

TEST_F(DailyTaskTest, TheTasksOfADayFitTogetherAndStay) {
    Add(1, LevelType::Easy, {10, 20});
    Add(2, LevelType::Easy, {}, 5);  // not open yet
    Add(10, LevelType::Normal);
    Add(11, LevelType::Normal, {21});
    for (const int id : {20, 21, 22}) Add(id, LevelType::Hard);
    EXPECT_EQ(Check(), (std::vector{1, 11, 22}));
    save.SetInt("cad", 2);
    DailyTaskManager::Count(DailyCounter::UseBoost, 2);
    DailyTaskSupport::ListDailyTask->clear();  // as after a restart
    EXPECT_EQ(Check(), (std::vector{1, 11, 22}));
    EXPECT_EQ(Score(1), 2);

    Clock::SetUtcNow(DateTime(2025, 3, 8));  // the year doesn't count
    EXPECT_EQ(Check(), (std::vector{1, 11, 22}));
    EXPECT_EQ(Score(1), 2);

    Later(24);
    std::erase_if(table, [](const DailyModel& task) { return task.levelType == LevelType::Normal; });
    EXPECT_EQ(Check().front(), 1);
    EXPECT_EQ(Score(1), 0);
    EXPECT_EQ(save.GetInt("idn"), 0) << "or a restart would bring back yesterday's";
    EXPECT_EQ(save.GetInt("cad"), 2);
}

TEST_F(DailyTaskTest, OnlyDaysWithAllTasksClaimedCountAndNotAfterABreak) {
    for (const auto& [hours, expected] : {std::pair{47, 1}, {48, 0}}) {
        save.SetInt("cad", 0);
        Check();
        EXPECT_FALSE(DailyTaskManager::ClickClaimEvent());
        EXPECT_FALSE(DailyTaskManager::ClickClaimEvent());
        EXPECT_EQ(save.GetInt("cad"), 0);
        EXPECT_TRUE(DailyTaskManager::ClickClaimEvent());
        EXPECT_EQ(save.GetInt("cad"), 1);
        Later(hours);
        Check();
        EXPECT_EQ(save.GetInt("cad"), expected) << hours;
    }
}

TEST_F(DailyTaskTest, ABoosterCountsForItsOwnTaskAndForAnyBooster) {
    Add(20, LevelType::Easy);
    Add(17, LevelType::Normal);
    Add(19, LevelType::Hard);
    Check();
    AchievementManager::CountUseBoost(BOOST_TYPE::LOLLIPOP);
    AchievementManager::CountUseBoost(BOOST_TYPE::NMT);
    levelState->IsEndless = true;
    AchievementManager::CountUseBoost(BOOST_TYPE::LOLLIPOP);
    levelState->IsEndless = false;
    EXPECT_EQ(Score(20), 2);
    EXPECT_EQ(Score(17), 1);

    for (const auto& [wins, left] : {std::pair{2, 0}, {3, 3}}) {  // only a goal that is reached survives a loss
        save.SetScore(19, wins);
        AchievementManager::LevelLoseEvent(1, 1, 0);
        EXPECT_EQ(Score(19), left);
    }
}

TEST_F(DailyTaskTest, ThePlayerIsToldOfEachDoneTaskOnce) {
    Add(4, LevelType::Easy);
    Add(14, LevelType::Normal);
    Check();
    EXPECT_FALSE(DailyTaskManager::DailyTaskHasClaim());
    save.SetScore(4, 3);
    save.SetScore(14, 7);
    save.SetClaim(14, 1);
    DailyTaskManager::CheckRecomentDailyTask();
    EXPECT_EQ(DailyTaskSupport::ListRecomentDailyTask->size(), 2u);
    EXPECT_TRUE(DailyTaskManager::DailyTaskHasClaim());
    save.SetClaim(4, 1);
    EXPECT_FALSE(DailyTaskManager::DailyTaskHasClaim());
    DailyTaskManager::SetRecomentForList();
    DailyTaskManager::CheckRecomentDailyTask();
    EXPECT_FALSE(DailyTaskManager::IsShowAlertPopup());
}
