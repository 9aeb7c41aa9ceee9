#include "store/analytics/GameAnalyticManager.h"

#include <gtest/gtest.h>

#include "services/StandInFiles.h"
#include "support/TestApp.h"

namespace {

struct GameAnalyticManagerTest : testing::Test {
    TestApp app;

    /// What the service was told last about the player.
    std::string Property(const std::string& name) const {
        std::string value;
        // Later lines overwrite earlier ones, so the latest value wins. A property that was never
        // sent gives an empty text.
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
    for (char step = 'a'; step <= 'p'; ++step) GameAnalyticManager::TrackPosition({step});
    // The loop sends the 16 letters from a to p; the first falls out and 15 stay.
    EXPECT_EQ(Property("STEP"), "bcdefghijklmnop");
}

TEST_F(GameAnalyticManagerTest, AnEventWithoutDataIsNotSent) {
    GameAnalyticManager::TrackEvent("TeamChat", {});
    GameAnalyticManager::TrackEvent("TeamJoin", {{"user_id", 7}, {"name", "Ann"}});
    const auto lines = services::StandInFiles::Logged("Analytics");
    // The first event had no values and left no line. The check must stop the test if there is
    // none, as the next line reads the first entry.
    ASSERT_EQ(lines.size(), 1u);
    EXPECT_EQ(ToText(lines[0]["values"]), R"({"name":"Ann","user_id":7})");
}

TEST_F(GameAnalyticManagerTest, LevelsHaveAtLeastThreeDigits) {
    EXPECT_EQ(GameAnalyticManager::GetLevelFormat(7), "007");
    EXPECT_EQ(GameAnalyticManager::GetLevelFormat(42), "042");
    EXPECT_EQ(GameAnalyticManager::GetLevelFormat(1234), "1234");
}
