#include <gtest/gtest.h>

#include "data/stores/DataManager.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "liveops/daily_tasks/DailyTaskSupport.h"
#include "map/screen/MapController.h"
#include "support/PlayerOnMap.h"

/// The first task of the day is done: the map tells so, and its reward is claimed once.
TEST(GoalsOnScreen, ADoneTaskIsToldAndClaimed) {
    PlayerOnMap app;
    DataManager::Instance()->SetRestaurantLevels(1, 14);
    DataDailyTask& store = DataManager::GetDataModel().dailyTask;
    const DailyModel task = DailyTaskSupport::ListDailyTask->front();
    store.SetScore(task.idDaily, task.goal);
    MapController::ShowNext();
    app.Run(1);
    app.Photo("goals-alert.png");
    EXPECT_TRUE(PopupManager::Instance()->IsActivePopup(UIConstants::UIAlertDailyTask));
    app.Run(6);
    PopupManager::Instance()->ClearAllPopWindows();
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIAchievement);
    app.Run(1);
    app.Tap("btnDailyTask");
    app.Run(0.5);
    app.Photo("goals-claim.png");
    app.Tap("btnClaim");
    app.Run(0.5);
    app.Photo("goals-claimed.png");
    EXPECT_EQ(store.records.Get(task.idDaily)->IsClaim, 1);
}
