#include "framework/analytics/GameAnalyticManager.h"

#include <gtest/gtest.h>

#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "services/StandInFiles.h"
#include "support/TestApp.h"

namespace {

struct GameAnalyticManagerTest : testing::Test {
    TestApp app;

    /// What the service was told last about the player.
    std::string Property(const std::string& name) const {
        std::string value;
        // The search goes on after a match, so a later line for the same name replaces an earlier
        // one. A name that was not logged gives an empty text.
        for (const JsonValue& line : services::StandInFiles::Logged("Analytics"))
            if (line["property"].Text() == name) value = line["value"].Text();
        return value;
    }
};

}  // namespace

TEST_F(GameAnalyticManagerTest, ThePlaceIsTheSceneAndThePopupOnTop) {
    GameAnalyticManager::TrackScene("S2");
    EXPECT_EQ(Property("POS"), "S2");
    GameAnalyticManager::TrackPopup("UIStore");
    EXPECT_EQ(Property("POS"), "S2_UIStore");
    GameAnalyticManager::TrackPopup("");
    EXPECT_EQ(Property("POS"), "S2");
}

TEST_F(GameAnalyticManagerTest, TheTrailHasTheLastFifteenSteps) {
    // From a to p are sixteen steps, one more than the trail holds, so a has to drop out.
    for (char step = 'a'; step <= 'p'; ++step) GameAnalyticManager::TrackPosition({step});
    EXPECT_EQ(Property("STEP"), "bcdefghijklmnop");
}

TEST_F(GameAnalyticManagerTest, AnEventWithoutDataIsNotSent) {
    GameAnalyticManager::TrackEvent("TeamChat", {});
    GameAnalyticManager::TrackEvent("TeamJoin", {{"user_id", 7}, {"name", "Ann"}});
    const auto lines = services::StandInFiles::Logged("Analytics");
    ASSERT_EQ(lines.size(), 1u);
    // The values come out sorted by key, not in the order in which the event listed them.
    EXPECT_EQ(ToText(lines[0]["values"]), R"({"name":"Ann","user_id":7})");
}

TEST_F(GameAnalyticManagerTest, LevelsHaveAtLeastThreeDigits) {
    EXPECT_EQ(GameAnalyticManager::GetLevelFormat(7), "007");
    EXPECT_EQ(GameAnalyticManager::GetLevelFormat(42), "042");
    EXPECT_EQ(GameAnalyticManager::GetLevelFormat(1234), "1234");
}

TEST_F(GameAnalyticManagerTest, WhereThePlayerIsInTheGame) {
    SceneObject::Make("Managers")->Add<DataManager>();
    DataModel& save = DataManager::GetDataModel();
    // The last level follows the current restaurant: restaurant 3, stage 2 and level 42 give
    // 3_2_0042, with four digits for the level.
    levelState->CurrentRestaurant = 3;
    save.Restaurant(3).SetLastLevel(42);
    save.Restaurant(3).SetLastLevelStage(2);
    save.Restaurant(1).SetLevels(7);
    AnalyticDatas datas;
    GameAnalyticManager::AddParamLevel(datas);
    EXPECT_EQ(datas, (AnalyticDatas{{"last_lvl", "3_2_0042"}, {"current_lvl", "1_0_0007"}}));

    save.currency.SetBooster(BOOST_TYPE::FLASH_FRY, 9);
    GameAnalyticManager::SetBoostProperty();
    EXPECT_EQ(Property("BOOST"), R"({"F":9,"G":3,"H":3,"L":0,"M":1,"T":1})");
}
