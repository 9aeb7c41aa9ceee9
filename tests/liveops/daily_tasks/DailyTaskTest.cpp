/*
 * Tests how the tasks of a day are chosen, counted, claimed and announced. CheckResetNewDay picks
 * the tasks from the table by level type and stores the choice; later on the same day it brings
 * the stored ones back. Events raise the scores in the save, and ClickClaimEvent accepts done
 * tasks and counts full days under "cad". One fixture builds a small table of its own, while
 * VeteranTest loads the game's and runs through many days. Time moves by hand, so the clock has to
 * be set before CheckResetNewDay is called.
 */
#include "data/config/GameConfigManager.h"
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/time/Clock.h"
#include "framework/rules/Upgrades.h"
#include "framework/ui/GiftBox.h"
#include "liveops/achievements/AchievementManager.h"
#include "liveops/daily_tasks/DailyTaskManager.h"
#include "liveops/daily_tasks/DailyTaskSupport.h"
#include "simulation/progress/LevelWin.h"
#include "support/GameApp.h"
#include "support/Packs.h"

namespace {

struct DailyTaskTest : testing::Test {
    GameApp app;
    DataDailyTask& save = DataManager::GetDataModel().dailyTask;
    std::vector<DailyModel>& table = GameConfigManager::Instance()->tableDailyTask.listModel;

    DailyTaskTest() {
        // Eight in the evening, so that six hours more reach the next day.
        Clock::SetUtcNow(DateTime(2024, 3, 8, 20));
        DataManager::GetDataModel().Restaurant(1).SetUnlockState(1);
    }

    // No field set here says what a task counts, so the id decides that: 1 and 20, for example, go
    // up when boosters are used.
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
    // Just one choice fits at each level, whatever is drawn: task 2 is locked, 1 excludes 10 and
    // 20, so 11 follows, and 11 excludes 21, which leaves 22.
    EXPECT_EQ(Check(), (std::vector{1, 11, 22}));
    save.SetInt("cad", 2);
    DailyTaskManager::Count(DailyCounter::UseBoost, 2);
    DailyTaskSupport::ListDailyTask->clear();  // as after a restart
    EXPECT_EQ(Check(), (std::vector{1, 11, 22}));
    EXPECT_EQ(Score(1), 2);

    Clock::SetUtcNow(DateTime(2025, 3, 8));  // the year doesn't count
    EXPECT_EQ(Check(), (std::vector{1, 11, 22}));
    EXPECT_EQ(Score(1), 2);

    // 9 March is a new day: task 1 comes back as the one open Easy task, but its score starts
    // again at 0.
    Later(24);
    std::erase_if(table, [](const DailyModel& task) { return task.levelType == LevelType::Normal; });
    EXPECT_EQ(Check().front(), 1);
    EXPECT_EQ(Score(1), 0);
    EXPECT_EQ(save.GetInt("idn"), 0) << "or a restart would bring back yesterday's";
    EXPECT_EQ(save.GetInt("cad"), 2);
}

TEST_F(DailyTaskTest, OnlyDaysWithAllTasksClaimedCountAndNotAfterABreak) {
    for (const auto& [type, id] : {std::pair{LevelType::Easy, 4}, {LevelType::Normal, 11}, {LevelType::Hard, 20}})
        Add(id, type);
    // Both gaps skip a whole date: 47 hours lead from 8 March 20:00 to 10 March 19:00, and 48 more
    // to 12 March 19:00. The first keeps the count and the second drops it, so hours decide, not
    // dates.
    for (const auto& [hours, expected] : {std::pair{47, 1}, {48, 0}}) {
        save.SetInt("cad", 0);
        Check();
        for (const DailyModel& task : *DailyTaskSupport::ListDailyTask) {
            // The count must still be 0 before the second and third claim; the last of the three
            // raises it.
            EXPECT_EQ(save.GetInt("cad"), 0);
            EXPECT_FALSE(DailyTaskManager::ClickClaimEvent(task)) << "it is still to be done";
            save.SetScore(task.idDaily, task.goal);
            EXPECT_TRUE(DailyTaskManager::ClickClaimEvent(task));
        }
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
    // Boosters in endless play don't count: after three uses task 20 is at 2, not 3.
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
    ASSERT_EQ(DailyTaskSupport::ListRecomentDailyTask->size(), 1u) << "nothing waits where it was claimed";
    EXPECT_EQ(DailyTaskSupport::ListRecomentDailyTask->front().idDaily, 4);
    EXPECT_TRUE(DailyTaskManager::DailyTaskHasClaim());
    EXPECT_FALSE(DailyTaskManager::IsShowAlertPopup()) << "there is no button to them yet";
    DataManager::Instance()->SetRestaurantLevels(1, 7);
    EXPECT_TRUE(DailyTaskManager::IsShowAlertPopup());

    // 20:00 plus 6 hours is 2:00 on the next day. CheckResetNewDay isn't called, so the old list
    // is still there and the date alone must silence the note.
    Later(6);  // whoever follows the note would find new tasks
    DailyTaskManager::CheckRecomentDailyTask();
    EXPECT_FALSE(DailyTaskManager::IsShowAlertPopup() || DailyTaskManager::DailyTaskHasClaim());
    Later(-6);
    DailyTaskManager::CheckRecomentDailyTask();
    EXPECT_TRUE(DailyTaskManager::IsShowAlertPopup());
    save.SetClaim(4, 1);
    EXPECT_FALSE(DailyTaskManager::DailyTaskHasClaim());
    DailyTaskManager::SetRecomentForList();
    DailyTaskManager::CheckRecomentDailyTask();
    EXPECT_FALSE(DailyTaskManager::IsShowAlertPopup());
}

namespace {

/// With the tables of the game and all restaurants. Everything is won and bought, except for so many stages and
/// upgrades.
struct VeteranTest : testing::Test {
    GameApp app;

    VeteranTest() {
        for (const int restaurant : {2, 3}) InstallRestaurant(restaurant);
        GameConfigManager::Instance()->LoadLocalCfg();
    }
    // Both numbers run down across all restaurants together, so it is the first levels that lack
    // one stage each and the first upgrades that lack one level each. With 10 and 2, ten levels
    // are a stage short and two upgrades a level short.
    static void FinishAllBut(int stages, int upgrades) {
        for (const int id : APIItemMapSupport::ListIdMap()) {
            DataRestaurant& restaurant = DataManager::GetDataModel().Restaurant(id);
            restaurant.SetUnlockState(1);
            restaurant.SetLevels(APIItemMapSupport::GetMaxLevelRestaurant(id));
            for (int level = 1; level <= restaurant.Levels(); ++level)
                restaurant.dataLevelStage.SetInt(std::to_string(level),
                                                 APIItemMapSupport::GetMaxStageRestaurant(id) - (stages-- > 0 ? 1 : 0));
            // Rows below an upgrade's highest level are passed over, so what is stored is the
            // highest level or the one beneath it.
            for (const UpgradeData& row : GameConfigManager::Instance()->tableUpgrade.GetAllUpgradeDataByResId(id))
                if (row.level == GameUtils::GetMaxLevelUpgrade(id, row.id))
                    DataManager::Instance()->SetItemUpgradeData(id, row.id, row.level - (upgrades-- > 0 ? 1 : 0));
        }
    }
    /// What is drawn within a hundred days
    static std::set<int> Drawn() {
        std::set<int> drawn;
        // The clock moves before the check, so each pass draws for a new day. So many draws give a
        // possible task many chances to turn up.
        for (int day = 0; day < 100; ++day) {
            Clock::SetUtcNow(Clock::UtcNow() + 86400);
            DailyTaskSupport::CheckResetNewDay();
            for (const DailyModel& task : *DailyTaskSupport::ListDailyTask) drawn.insert(task.idDaily);
        }
        return drawn;
    }
};

}  // namespace

TEST_F(VeteranTest, IsAskedForNothingThatIsNoLongerThere) {
    constexpr int earnStars = 23, winLevels = 6, earnCoins = 18, winInARow = 27, buyOne = 3, buyTwo = 12;
    // The four tasks about stars, levels, coins and wins in a row are possible with ten stages
    // left and no longer with nine. Buying two upgrades needs two that are left, buying one needs
    // one.
    const struct {
        int stages, upgrades;
        std::vector<int> possible;
    } cases[]{{10, 2, {earnStars, winLevels, earnCoins, winInARow, buyOne, buyTwo}}, {9, 1, {buyOne}}, {0, 0, {}}};
    for (const auto& each : cases) {
        FinishAllBut(each.stages, each.upgrades);
        const std::set<int> drawn = Drawn();
        std::vector<int> found;
        // Keeps the order of the lists above, since vectors are compared element by element. Other
        // ids that were drawn are left out.
        for (const int task : {earnStars, winLevels, earnCoins, winInARow, buyOne, buyTwo})
            if (drawn.contains(task)) found.push_back(task);
        EXPECT_EQ(found, each.possible) << each.stages << " stages";
    }
}

TEST_F(VeteranTest, GetsTheBoxOfEachWeek) {
    FinishAllBut(0, 0);
    int boxes = 0;
    for (int day = 0; day < 70; ++day) {
        Clock::SetUtcNow(Clock::UtcNow() + 86400);
        DailyTaskSupport::CheckResetNewDay();
        ASSERT_EQ(DailyTaskSupport::ListDailyTask->size(), 3u);
        // Does enough of everything in one day for whichever three tasks were drawn. Replays have
        // to do, as no stage is left to win for the first time.
        for (int replay = 0; replay < 8; ++replay) {
            GameUtils::OnGameWin(1, 10 + replay, 3, 100, 10);
            AchievementManager::CountAddTopping(1, 8);
        }
        for (int type = 0; type < static_cast<int>(BOOST_TYPE::NMT); ++type)
            for (int use = 0; use < 2; ++use) AchievementManager::CountUseBoost(static_cast<BOOST_TYPE>(type));
        AchievementManager::WatchAdsEvent();
        AchievementManager::CountFinishAllHappiness();
        for (const DailyModel& task : *DailyTaskSupport::ListDailyTask)
            EXPECT_TRUE(DailyTaskManager::ClickClaimEvent(task)) << task.content;
        // The count of full days goes back to 0 with the seventh, so 70 days without a gap bring
        // 70 / 7 = 10 boxes.
        if (DailyTaskManager::FullDays() > 0) continue;
        ++boxes;
        UIUtils::ClearAllGiftBox();
    }
    EXPECT_EQ(boxes, 10);
}
