/*
 * Checks what stays stored under two settings keys when score requests fail, and what takes it out
 * again. The tests answer the first sends with status 502, read the stored JSON text with Waiting
 * and compare it whole, so the order and the fields of the entries count too. Await joins the two
 * sides: the server counts the requests, and the app settles before the text is read.
 */
#include "backend/scores/ScoreQueue.h"

#include <latch>

#include "backend/BackendTest.h"
#include "backend/event/APIEventManager.h"
#include "backend/scores/APIHighScoreManager.h"

namespace {

struct ScoreQueueTest : BackendTest {
    /// Until so many requests have come, and the last one is answered.
    void Await(std::size_t requests) {
        // Compares with the total since the server began, not with the number of new requests, so
        // callers pass a running sum.
        app.Await([&] { return server.Requests().size() == requests; });
        app.Settle();
    }
    static std::string Waiting(const char* key) { return Settings::GetString(key); }
};

}  // namespace

TEST_F(ScoreQueueTest, WhatTheServerHasDealtWithLeavesTheQueue) {
    server.On("/apix/highscore_level_add", {.status = 502});
    for (const int level : {1, 2, 3}) {
        APIHighScoreManager::HighScoreSend({.resId = 1, .levelStage = 1, .levelId = level, .coinEarn = 50});
        Await(static_cast<std::size_t>(level));
    }
    const std::string all = Waiting("HighScoreNotSent");
    std::size_t asked = 3;
    // Tries the queue once more: sets the reply for the address that takes several scores, lets
    // time pass for the resend and waits for one request more than before.
    const auto answer = [&](const TestServer::Answer& reply) {
        server.On("/apix/highscore_level_add_multi", reply);
        app.Run(10);
        Await(++asked);
        return Waiting("HighScoreNotSent");
    };
    EXPECT_EQ(answer({.status = 500}), all);
    // The reply names level 2 alone, so levels 1 and 3 stay, in their old order.
    EXPECT_EQ(
        answer({.body = R"({"status": 0, "data": {"data": [{"resId": 1, "levelStage": 1, "levelId": 2}]}})"}),
        R"([{"resId":1,"levelStage":1,"levelId":1,"coinEarn":50},{"resId":1,"levelStage":1,"levelId":3,"coinEarn":50}])");
    app.Run(30);  // the others wait for the next failure
    EXPECT_EQ(server.Requests().size(), asked);

    const std::string others = Waiting("HighScoreNotSent");
    // This score is already in the queue with the same coins. Its failed send must not add a
    // second entry, and as the next reply names no level, the text stays as it was.
    APIHighScoreManager::HighScoreSend({.resId = 1, .levelStage = 1, .levelId = 1, .coinEarn = 50});
    Await(++asked);
    EXPECT_EQ(answer({.body = R"({"status": 0, "data": {"data": []}})"}), others);
    app.Run(30);
    EXPECT_EQ(server.Requests().size(), asked);
}

TEST_F(ScoreQueueTest, TheAnswerForALowerScoreLeavesTheBetterOne) {
    server.On("/apix/highscore_level_add", {.status = 502});
    APIConstants::DEFAULT_TIME_OUT = 60;
    std::latch isLate(1);
    server.Handle("/apix/highscore_level_add_multi", [&isLate](const TestServer::Request&) {
        // Holds the reply back until the better score has been sent.
        isLate.wait();
        return TestServer::Answer{
            .body = R"({"status": 0, "data": {"data": [{"resId": 1, "levelStage": 1, "levelId": 1}]}})"};
    });
    const auto send = [](int coins) {
        APIHighScoreManager::HighScoreSend({.resId = 1, .levelStage = 1, .levelId = 1, .coinEarn = coins});
    };
    send(50);
    Await(1);
    app.Run(10);
    send(70);  // while the first one is on its way again
    isLate.count_down();
    // Three requests: the send of 50, its resend and the send of 70. The late reply names the
    // level but was meant for 50, so the entry with 70 must stay.
    Await(3);
    EXPECT_EQ(Waiting("HighScoreNotSent"), R"([{"resId":1,"levelStage":1,"levelId":1,"coinEarn":70}])");
}

TEST_F(ScoreQueueTest, ARunCountsForTheEventInWhichItBegan) {
    server.On("/apix/event_user_send_score", {.status = 502});
    APIEventManager::eventModel = ModelEvent{.id = 3, .time_to = "2024/03/07 13:00:00"};
    APIEventManager::BeginRun();
    APIEventManager::eventModel = ModelEvent{.id = 4, .time_to = "2024/03/14 13:00:00"};
    // The run began under event 3, so its 70 points go to 3 although event 4 is set by now. The 80
    // points below go to 4 in the same way, with no event set at all.
    APIEventManager::HighScoreSend(1, 70);
    APIEventManager::BeginRun();
    APIEventManager::eventModel = std::nullopt;
    APIEventManager::HighScoreSend(1, 80);
    Await(2);
    EXPECT_EQ(
        Waiting("ev_not_send"),
        R"([{"id_session":2,"event_id":3,"res_id":1,"score":70},{"id_session":3,"event_id":4,"res_id":1,"score":80}])");

    APIEventManager::BeginRun();  // between two events
    APIEventManager::HighScoreSend(1, 90);
    app.Run(1);
    // Still the two requests from above: a run begun without an event sends nothing.
    EXPECT_EQ(server.Requests().size(), 2u);
}
