/*
 * Plays the end of a level, the calendar on the map, two won levels and the claiming of the daily
 * tasks, then starts the game again to see what was kept. Both starts use the same device folder,
 * so whatever the second one shows has to come from what the first one saved. The save and the
 * task table are prepared while a level is still running, before the way back to the map shows
 * them.
 */
#include <gtest/gtest.h>

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Text.h"
#include "framework/core/SceneName.h"
#include "level_ui/rewards/ClaimRow.h"
#include "liveops/daily_tasks/DailyTaskSupport.h"
#include "simulation/level/GameplayManager.h"
#include "support/Cook.h"
#include "support/Lessons.h"
#include "support/Popups.h"
#include "support/TestApp.h"

namespace {

/// The game starts on a device whose player has come as far as the map has lessons. There is no network.
struct Start : TestApp {
    // Points the app at a folder that belongs to the test, which lets a second Start with the same
    // path read the files of the first.
    static AppConfig Config(const std::filesystem::path& files) {
        AppConfig config = DefaultConfig();
        config.data = files;
        return config;
    }
    explicit Start(const std::filesystem::path& files) : TestApp(Config(files)) {
        Reachability::Force(NetworkState::Offline);
        Scenes::Load(SceneName::SCENE_DOWNLOAD_DATA);
        Step();
    }
    ~Start() { TakeErrors(); }  // there is no server

    // The scene is active before the windows it opens by itself have settled, hence the two
    // seconds on top.
    void UntilMap() {
        PlayUntil([] { return Scenes::Active() == SceneName::SCENE_MAP; });
        Run(2);
    }
    /// "0/7"
    std::string DaysInARow() const { return Find("tabDaily/imgProcess/label")->Get<Text>()->Get(); }
};

// Keeps the order of the list, so a comparison also fails when the same tasks come back in another
// order.
std::vector<int> Today() {
    std::vector<int> ids;
    for (const DailyModel& task : *DailyTaskSupport::ListDailyTask) ids.push_back(task.idDaily);
    return ids;
}

}  // namespace

/// The calendar, three tasks, their rewards, and a step towards the box.
TEST(NewDay, BringsAGiftAndThreeTasks) {
    const TestFolder device;
    // Stands outside the block, because the second start compares its own tasks with it.
    std::vector<int> tasks;
    {
        Start app(device / "data");
        app.PlayUntil([] { return levelState->LevelStarted; });
        DataModel& save = DataManager::GetDataModel();
        SkipLessons();
        save.dailyBonus.SetString("next_time", "");
        save.Restaurant(1).SetLevels(15);
        for (int level = 1; level <= 15; ++level) save.Restaurant(1).dataLevelStage.SetInt(std::to_string(level), 1);
        // Tasks that two levels fulfil
        auto& table = GameConfigManager::Instance()->tableDailyTask.listModel;
        // With three tasks left in the table, the pick for the day is known beforehand and can be
        // checked by id.
        std::erase_if(table, [](const DailyModel& task) {
            return task.idDaily != 6 && task.idDaily != 13 && task.idDaily != 27;
        });
        for (DailyModel& task : table) task.goal = task.idDaily == 13 ? 10 : 2;
        save.dailyTask.SetString("td", "");
        // Has to come after the table was cut down and the goals were changed, as it draws from
        // that table.
        DailyTaskSupport::CheckResetNewDay();
        tasks = Today();
        ASSERT_EQ(tasks, (std::vector{6, 13, 27}));

        GameplayManager::Instance()->OnQuitGameplay();
        app.UntilMap();
        ASSERT_TRUE(IsOpen(UIConstants::UIDailyBonus));
        app.Photos("day-calendar");
        app.TapAt({-900, 500});
        app.Run(1);
        EXPECT_TRUE(IsOpen(UIConstants::UIDailyBonus)) << "only a claim closes it";
        app.Tap("btnClaim");
        app.Run(2);
        app.Photo("day-map.png");
        // One round is one won level. Two rounds match the goal of 2 set above.
        for (int won = 0; won < 2; ++won) {
            app.Tap("btnPlay");
            app.Run(1);
            app.Tap("root/btnPlay");
            app.PlayUntil([] { return levelState->LevelStarted; });
            Cook(app, 0.3f).PlayLevel();
            app.Run(4);
            ASSERT_TRUE(IsOpen(UIConstants::UIGameWin));
            app.Tap("btnGreat");
            app.UntilMap();
            app.Photo("day-after-" + std::to_string(won) + ".png");
        }
        EXPECT_TRUE(IsOpen(UIConstants::UIAlertDailyTask));
        app.Photos("day-toast");
        app.Tap("btnAlert");
        app.Run(1);
        EXPECT_EQ(app.DaysInARow(), "0/7");
        app.Photos("day-done");
        // The counter counts days, not tasks: claiming the rows takes it from 0/7 to 1/7.
        for (const Ref<ClaimRow>& row : Scenes::FindAll<ClaimRow>()) app.Tap(&row->btnClaim->Owner());
        app.Run(0.3);
        app.Photo("day-claimed.png");
        EXPECT_EQ(app.DaysInARow(), "1/7");
    }
    // The first app ended with the block, so this is a restart on its files.
    Start app(device / "data");
    app.UntilMap();
    EXPECT_FALSE(IsOpen(UIConstants::UIDailyBonus));
    EXPECT_EQ(Today(), tasks);
    app.Tap("btnAchievement");
    app.Run(1);
    app.Tap("btnDailyTask");
    app.Run(0.5);
    app.Photos("day-restarted");
    EXPECT_EQ(app.DaysInARow(), "1/7");
    for (const Ref<ClaimRow>& row : Scenes::FindAll<ClaimRow>()) EXPECT_FALSE(row->btnClaim->Owner().IsShown());
}
