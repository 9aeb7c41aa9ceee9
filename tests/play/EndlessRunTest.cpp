#include "data/stores/DataManager.h"
#include "engine/scene/Scenes.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "map/flow/SceneName.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/level/LevelState.h"
#include "support/InstalledGame.h"

TEST(EndlessRun, BeginsInTheKitchenOfTheLastLevelWithItsBooster) {
    InstalledGame app;
    const LevelState& level = app.level;
    const auto kitchen = RestaurantController::Instance();
    app.GoToMap();
    EXPECT_EQ(Scenes::Active(), SceneName::SCENE_MAP);

    DataManager::GetDataModel().currency.SetBooster(BOOST_TYPE::FLASH_FRY, 1);
    DataManager::GetDataModel().Restaurant(1).SetLevels(11);
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UILevelGoalEvent);
    app.Run(0.5);
    app.Tap(app.Find("boosters")->Child(2));
    app.Tap("btnPlay");
    app.Run(0.5);
    app.Tap("btnYes");  // the kitchen could be better
    app.Run(3);
    app.Photo("endless-goal.png");
    app.AwaitLevel();
    EXPECT_TRUE(level.IsEndless);
    EXPECT_EQ(RestaurantController::Instance(), kitchen);

    app.Run(2);  // the kitchen presents itself
    const HierachyItem& fries = *kitchen->TryGetHierachyItem("fries");
    const auto fryer = kitchen->TryGetHierachyItem("fryer")->GetPart(0).go_s;
    app.Tap(fryer->Child(fryer->ChildCount() - 1));
    app.Run(3.8);
    app.Photo("endless.png");
    EXPECT_EQ(fries.ActiveCount(), 0);
    app.Run(0.4);
    EXPECT_GT(fries.ActiveCount(), 0) << "8 s take but 4";
}
