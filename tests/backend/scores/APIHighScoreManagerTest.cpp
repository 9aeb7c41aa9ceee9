#include "backend/scores/APIHighScoreManager.h"

#include <gtest/gtest.h>

#include "backend/client/APIHandler.h"
#include "engine/base/Records.h"
#include "engine/storage/Settings.h"
#include "support/GameApp.h"

TEST(HighScores, TheBestOfEachLevelWaitsWhileThereIsNoBackend) {
    GameApp app;
    app.Add<APIHandler>();
    std::string waiting;
    int answers = 0;
    const auto send = [&](HighScoreObject score) {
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
    EXPECT_EQ(waiting, "1:800 2:100 ");
    app.Run(30);  // nobody answers
    send({.resId = 1, .levelStage = 1, .levelId = 7, .coinEarn = 900});
    EXPECT_EQ(waiting, "1:900 2:100 ");
    EXPECT_EQ(answers, 4);

    Settings::SetString("HighScoreNotSent", "damaged");
    send({.resId = 1, .levelStage = 3, .levelId = 7, .coinEarn = 5});
    EXPECT_EQ(waiting, "3:5 ");
}
