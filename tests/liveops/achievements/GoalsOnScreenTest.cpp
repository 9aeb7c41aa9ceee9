/*
 * Follows the notes on the map that tell the player of done tasks and achievements: when they
 * appear, how long they stay, what counts as told and where a tap on them leads. The fixture
 * completes two tasks and calls MapController::ShowNext, which brings up the first note. Tests
 * then move time on with app.Run and read the Recoment mark in the save, so the lengths of the
 * runs add up and matter.
 */
#include <gtest/gtest.h>

#include "data/stores/DataManager.h"
#include "framework/ui/PopupManager.h"
#include "liveops/achievements/AchievementManager.h"
#include "liveops/achievements/AchievementSupport.h"
#include "liveops/daily_tasks/DailyTaskSupport.h"
#include "map/screen/MapController.h"
#include "simulation/progress/LevelKeys.h"
#include "support/PlayerOnMap.h"
#include "support/Popups.h"

namespace {

/// The first two tasks of the day are done, and the map tells so.
struct GoalsOnScreen : testing::Test {
    PlayerOnMap app;
    DataDailyTask& store = DataManager::GetDataModel().dailyTask;

    GoalsOnScreen() {
        DataManager::Instance()->SetRestaurantLevels(1, 16);
        // The scores have to be there before ShowNext, or it would find nothing to tell.
        for (int task = 0; task < 2; ++task) store.SetScore(Task(task).idDaily, Task(task).goal);
        MapController::ShowNext();
        app.Run(0.5);
    }
    static const DailyModel& Task(int index) {
        return DailyTaskSupport::ListDailyTask->at(static_cast<std::size_t>(index));
    }
    bool IsTold(int index) const { return store.records.Get(Task(index).idDaily)->Recoment > 0; }
};

}  // namespace

TEST_F(GoalsOnScreen, EachDoneTaskIsToldByItself) {
    EXPECT_TRUE(IsOpen(UIConstants::UIAlertDailyTask));
    EXPECT_FALSE(IsTold(1));
    app.Photo("goals-alert.png");
    // Counted from ShowNext, the second task is still untold at 0.5 + 2.9 = 3.4 seconds and told
    // by 5; the last note is gone by 8.
    app.Run(2.9);
    EXPECT_FALSE(IsTold(1));
    app.Run(0.6);
    EXPECT_TRUE(IsOpen(UIConstants::UIAlertDailyTask));
    app.Run(1);
    EXPECT_TRUE(IsTold(1));
    app.Run(3);
    EXPECT_FALSE(IsOpen(UIConstants::UIAlertDailyTask));
}

TEST_F(GoalsOnScreen, WhoPlaysOnAtOnceIsToldAnotherTime) {
    const auto play = [this] { app.Tap("btnPlay"); };
    const auto look = [this] { app.TapAt({500, 200}); };
    // A note that is left after 0.1 seconds doesn't count as told; after 1.1 seconds it does,
    // whether the player starts a level or taps elsewhere.
    const struct {
        double after;
        std::function<void()> goesOn;
        bool isTold;
    } cases[]{{0.1, play, false}, {0.1, look, false}, {1.1, look, true}, {1.1, play, true}};
    for (const auto& [after, goesOn, isTold] : cases) {
        PopupManager::Instance()->ClearAllPopWindows();
        PopupManager::Instance()->TellIfSceneIsFree();
        // Clears the marks that the case before may have left, or ShowNext would pass over these
        // tasks.
        for (int task = 0; task < 2; ++task) store.SetRecoment(Task(task).idDaily, 0);
        app.Run(1);
        MapController::ShowNext();
        app.Run(after);
        ASSERT_TRUE(IsOpen(UIConstants::UIAlertDailyTask));
        goesOn();
        app.Run(2);
        EXPECT_FALSE(IsOpen(UIConstants::UIAlertDailyTask));
        EXPECT_EQ(IsTold(0), isTold) << after;
    }
}

TEST_F(GoalsOnScreen, ANoteWaitsForWhoPlaysOnWhileAKeyFlies) {
    PopupManager::Instance()->ClearAllPopWindows();
    app.app.LoadScene("Blank");
    app.Run(0.1);
    APIItemMapSupport::CacheLastLevelPlay();
    app.app.LoadScene("SceneMap");
    app.Run(1);
    app.Tap("btnPlay");
    app.Step();
    ASSERT_TRUE(IsOpen(UIConstants::UILevelGoal));
    // Playing goes before the note, which is held back rather than dropped: it opens once the goal
    // popup is closed.
    EXPECT_FALSE(IsOpen(UIConstants::UIAlertDailyTask));
    app.Run(0.5);
    app.Tap("UILevelGoal/btnClose");
    app.Run(0.5);
    EXPECT_TRUE(IsOpen(UIConstants::UIAlertDailyTask));
}

TEST_F(GoalsOnScreen, ATapOnTheFirstLeadsToThemAll) {
    app.Tap("btnAlert");
    app.Run(0.5);
    EXPECT_TRUE(app.Find("tabDaily")->IsShown());
    app.Tap("btnClaim");
    app.Run(0.5);
    EXPECT_EQ(store.records.Get(Task(0).idDaily)->IsClaim, 1);
    app.Tap("UIAchievement/btnClose");
    app.Run(5);
    EXPECT_TRUE(PopupManager::Instance()->IsNoActivePopup());
    // No note follows for the second task, though a single claim was pressed: opening the list
    // told the player of that one as well.
    MapController::ShowNext();
    app.Run(0.5);
    EXPECT_FALSE(IsOpen(UIConstants::UIAlertDailyTask));
}

TEST_F(GoalsOnScreen, AnAchievementLeadsToItsOwnTab) {
    PopupManager::Instance()->ClearAllPopWindows();
    // Marks both tasks as told, so that the note of the achievement is the one that ShowNext
    // opens.
    for (int task = 0; task < 2; ++task) store.SetRecoment(Task(task).idDaily, 1);
    DataManager::GetDataModel().achievement.SetScore(10, 3);
    MapController::ShowNext();
    app.Run(0.5);
    EXPECT_TRUE(IsOpen(UIConstants::UIAlertAchievement));
    app.Photo("goals-alert-achievement.png");
    app.Tap("btnAlert");
    app.Run(0.5);
    app.Photo("goals-achievements.png");
    EXPECT_TRUE(app.Find("tabAchi")->IsShown());
    EXPECT_FALSE(AchievementManager::IsShowAlertPopup() && IsOpen(UIConstants::UIAlertAchievement));
}
