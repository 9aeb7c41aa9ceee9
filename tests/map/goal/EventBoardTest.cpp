/*
 * Opens the event's goal popup with a stored best run of the player and no backend, then fills its
 * board by hand to see which row is marked as the player's.
 */
#include "map/goal/EventBoard.h"

#include "data/account/DataLoginUtils.h"
#include "framework/ui/UIConstants.h"
#include "support/LevelApp.h"

TEST(EventBoard, ShowsTheBestRunsAndThePlayersOwn) {
    LevelApp app;
    DataLoginUtils::SetSyncUserId(7);
    (*APIEventManager::dicScoreMe)["1"] = {.best_score = 1240, .rank_best = 3};
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UILevelGoalEvent);
    app.Run(0.5);
    EXPECT_TRUE(app.Find("nobody")->IsShown()) << "there is no backend";
    const auto rules = app.Find("conditions")->AllBelow<engine::Text>();
    ASSERT_EQ(rules.size(), 3u);
    EXPECT_EQ(rules[0]->Get(), Terms::Translate("GamePlay/no_leave"));
    EXPECT_EQ(app.Find("itemMe/txtScore")->Get<Text>()->Get(), "1240");
    app.Photo("event-goal-empty.png");

    const Ref<EventBoard> board = app.Find("board")->Get<EventBoard>();
    // Entries are user id, score and rank. Rows count from 0, so row 2 holds rank 3, and its id 7
    // equals the sync user id set above, hence "Me" for a name.
    board->Show({{5, 2310, 1}, {6, 1800, 2}, {7, 1240, 3}, {8, 900, 4}, {9, 400, 5}});
    app.Run(0.5);
    app.Photos("event-goal");
    const auto list = app.Find("scrollView")->Get<LoopList>();
    EXPECT_EQ(list->Row(2)->Find("txtRank")->Get<Text>()->Get(), "3");
    EXPECT_EQ(list->Row(2)->Find("txtName")->Get<Text>()->Get(), "Me");
}
