/*
 * Looks at how choosing a stage to replay first asks the server for the player's best score. The
 * fixture marks the level as fully won and points the game at a local server, whose answer each
 * test supplies. If it comes in time, the score is kept and the goal popup opens; if not, a
 * message box comes up and the late answer is dropped.
 */
#include "map/levels/ChooseStage.h"

#include <gtest/gtest.h>

#include <latch>

#include "backend/client/APIConstants.h"
#include "data/stores/DataManager.h"
#include "engine/net/Reachability.h"
#include "simulation/progress/APILevelSupport.h"
#include "support/PlayerOnMap.h"
#include "support/Popups.h"
#include "support/TestServer.h"

/// All stages of the first level are won, and the server knows the best score there.
struct ChooseStageTest : testing::Test {
    PlayerOnMap app;
    TestServer server;
    const std::string operation = "/highscore_level_get_me";

    ChooseStageTest() {
        DataRestaurant& restaurant = DataManager::GetDataModel().Restaurant(1);
        restaurant.SetLevels(1);
        restaurant.dataLevelStage.SetInt("1", 3);
        APIConstants::API_URL_CONFIG = server.Url("");
        Reachability::Force(NetworkState::Verified);
        app.Run(0.1);
    }
    ~ChooseStageTest() override { app.TakeErrors(); }  // the server knows nothing else
};

TEST_F(ChooseStageTest, AReplayPaysOnlyWhatIsBetterThanTheBestScore) {
    server.On(operation, {.body = R"({"status": 0, "data": {"score": 700}})"});
    ChooseStage({1, 1, 3});
    app.Await([] { return IsOpen(UIConstants::UILevelGoal); });
    EXPECT_EQ(*APILevelSupport::lastLevelPlayedScore, 700);
}

TEST_F(ChooseStageTest, AnAnswerThatComesTooLateOpensNothing) {
    // Longer than the test runs, so that the limit seen below, between 4.5 and 5.5 seconds, isn't
    // the one of the request itself.
    APIConstants::DEFAULT_TIME_OUT = 60;
    std::latch isLate(1);
    server.Handle(operation, [&isLate](const TestServer::Request&) {
        isLate.wait();
        return TestServer::Answer{.body = R"({"status": 0, "data": {"score": 700}})"};
    });
    ChooseStage({1, 1, 3});
    app.Run(4.5);
    EXPECT_FALSE(IsOpen(UIConstants::UIMsgBox));
    app.Run(1);
    EXPECT_TRUE(IsOpen(UIConstants::UIMsgBox));
    // The handler has stood still until now. The answer must get through before the last check, or
    // that check would prove nothing.
    isLate.count_down();
    app.Settle();
    app.Run(1);
    EXPECT_FALSE(IsOpen(UIConstants::UILevelGoal));
}
