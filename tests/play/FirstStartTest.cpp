#include <gtest/gtest.h>

#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "map/flow/SceneName.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/level/GameplayManager.h"
#include "support/TestApp.h"

TEST(FirstStart, ANewPlayerCooksBeforeSeeingTheMap) {
    TestApp t;
    Reachability::Force(NetworkState::Offline);
    t.app.LoadScene(SceneName::SCENE_DOWNLOAD_DATA);
    t.Step();
    for (int second = 0; second < 30 && !GameplayManager::Level->LevelStarted; ++second) t.Run(1);
    EXPECT_EQ(Scenes::Active(), SceneName::SCENE_BLANK);
    t.TakeErrors();  // there is no server

    t.Run(8);
    EXPECT_TRUE(CustomersManager::Instance()->HasBubbleActiveAndNotCompleted());
    t.Photo("first-level.png");
}
