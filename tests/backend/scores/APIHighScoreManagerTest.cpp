/*
 * Checks two duties of the high scores: keeping those that can't be sent, and completing the
 * team's board with a result the server may not know yet. The first test reads the waiting list
 * straight from Settings; the second compares the board handed to the callback, written as
 * id:score.
 */
#include "backend/scores/APIHighScoreManager.h"

#include "backend/BackendTest.h"
#include "data/account/DataLoginUtils.h"
#include "engine/base/Records.h"
#include "engine/storage/Settings.h"
#include "social/team/MemberData.h"
#include "support/Popups.h"

TEST(HighScores, TheBestOfEachLevelWaitsWhileThereIsNoBackend) {
    GameApp app;
    app.Add<APIHandler>();
    std::string waiting;
    int answers = 0;
    const auto send = [&](HighScoreObject score) {
        // The callback is counted to show that each call is answered even though the score stays
        // behind.
        APIHighScoreManager::HighScoreSend(score, [&] { ++answers; });
        app.Run(0.1);
        waiting.clear();
        for (const auto& [restaurant, stage, level, coins] :
             FromJson<std::vector<HighScoreObject>>(Settings::GetString("HighScoreNotSent")))
            waiting += std::to_string(stage) + ":" + std::to_string(coins) + " ";
    };
    send({.resId = 1, .levelStage = 1, .levelId = 7, .coinEarn = 800});
    send({.resId = 1, .levelStage = 2, .levelId = 7, .coinEarn = 100});
    send({.resId = 1, .levelStage = 1, .levelId = 7, .coinEarn = 650});
    // Restaurant and level are the same, so the stage tells the entries apart: 650 is below the
    // waiting 800 and is dropped. The 900 sent later replaces 800 in its place.
    EXPECT_EQ(waiting, "1:800 2:100 ");
    app.Run(30);  // nobody answers
    send({.resId = 1, .levelStage = 1, .levelId = 7, .coinEarn = 900});
    EXPECT_EQ(waiting, "1:900 2:100 ");
    EXPECT_EQ(answers, 4);

    Settings::SetString("HighScoreNotSent", "damaged");
    // A list that can't be read is given up, and the new score starts another.
    send({.resId = 1, .levelStage = 3, .levelId = 7, .coinEarn = 5});
    EXPECT_EQ(waiting, "3:5 ");
    app.TakeErrors();  // the log tells of the damage
}

TEST_F(BackendTest, TheTeamsBoardKnowsWhatTheLevelHasJustBrought) {
    DataLoginUtils::SetSyncUserId(7);
    std::string board;
    const auto ask = [&](const std::string& reply) {
        server.On("/apix/highscore_level_get_team", {.body = reply});
        board.clear();
        APIHighScoreManager::GetTeamHighScore(1, 2, 3, 500, [&](const std::vector<MemberData>& members) {
            for (const auto& member : members)
                board += std::to_string(member.id) + ":" + std::to_string(member.score) + " ";
        });
        // A refusal opens the message box and leaves the board empty, so waiting for the board
        // alone would never end.
        app.Await([&] { return !board.empty() || IsOpen(UIConstants::UIMsgBox); });
        return board;
    };
    const auto members = [](const std::string& rows) { return R"({"status": 0, "data": [)" + rows + "]}"; };
    // The player, missing from the reply, is added with the 500 just earned.
    EXPECT_EQ(ask(members("")), "7:500 ");
    // The player's 40 rises to 500 and the board is sorted again; at the same score the player
    // comes after member 3.
    EXPECT_EQ(ask(members(R"({"id": 7, "score": 40}, {"id": 3, "score": 500}, {"id": 4, "score": 900})")),
              "4:900 3:500 7:500 ");
    // The server's 600 is better than 500 and stays. Equal scores keep the order of the reply
    // here.
    EXPECT_EQ(ask(members(R"({"id": 7, "score": 600}, {"id": 3, "score": 600})")), "7:600 3:600 ");
    EXPECT_EQ(ask(R"({"status": 1, "msg": "Unknown_Stage"})"), "");
    EXPECT_TRUE(IsOpen(UIConstants::UIMsgBox));
}
