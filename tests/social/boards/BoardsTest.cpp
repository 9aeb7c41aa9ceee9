/*
 * Checks the score lists that a player meets before, after and apart from a level. The fixture
 * signs the player in, sets the level result and gives the test server a canned answer per
 * operation; a test may then replace an answer, opens a popup and compares the rows, flattened to
 * one line of text. The app's own state supplies the coins just won, while the server supplies the
 * older scores and the names. What the first request is to get must therefore be set before the
 * popup opens, and the checks have to wait for replies that come later.
 */
#include "backend/client/APIConstants.h"
#include "data/account/DataLoginUtils.h"
#include "engine/assets/Resources.h"
#include "engine/net/Reachability.h"
#include "engine/scene/Template.h"
#include "engine/ui/LoopList.h"
#include "framework/core/InternetManager.h"
#include "framework/ui/UIConstants.h"
#include "map/goal/LevelGoalController.h"
#include "social/boards/ChefScore.h"
#include "social/boards/LeaderBoardCtrl.h"
#include "social/facebook/FacebookManager.h"
#include "support/LevelApp.h"
#include "support/TestServer.h"

namespace {

// The canned answers repeat this id as a plain 7, so the two must change together.
constexpr int me = 7;

/// A player with two friends, Ada and Ben, who has just won a level with 850 coins.
struct Boards : testing::Test {
    LevelApp app;
    TestServer server;

    Boards() {
        app.Add<InternetManager>();
        Reachability::Force(NetworkState::Verified);
        APIConstants::API_URL_CONFIG = server.Url("/apix");
        DataLoginUtils::SetSyncUserId(me);
        DataLoginUtils::SetSyncLoginType(static_cast<int>(LOGIN_TYPE::FACEBOOK));
        Settings::SetInt("fb_friends_count", 2);
        levelState->PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE::WON;
        levelState->Coin = 850;
        // The values are JSON texts inside JSON, which is why their quotes are escaped.
        Answer("user_info_get_list", R"({"1":"{\"id\":1,\"name\":\"Ada\",\"avatar_id\":3}",
                                         "2":"{\"id\":2,\"name\":\"Ben\",\"avatar_id\":5}"})");
        // The player's 700 is older than the 850 coins of the level state, so a test can tell
        // which of the two is shown.
        Answer("highscore_level_get_friend", R"([{"id":1,"score":900},{"id":2,"score":850},{"id":7,"score":700}])");
        Answer("highscore_level_get_global",
               R"({"global":[{"id":2,"score":4000}],"me":{"id":7,"score":850,"rank":57}})");
        Answer("highscore_level_add", "{}");
    }
    // Wraps the data in the envelope with status 0. Tests call it again for the same operation and
    // count on the newer answer taking the place of the older.
    void Answer(const std::string& operation, const std::string& data) {
        server.On("/apix/" + operation, {.body = R"({"status":0,"data":)" + data + "}"});
    }
    void Open(const char* popup) {
        PopupManager::Instance()->OpenPopupWindows(popup);
        app.Run(3);
    }
    static std::string Row(const Ref<SceneObject>& row) {
        std::string text;
        for (const char* part : {"txtRank", "txtName", "txtScore"})
            text += row->Find(part)->Get<Text>()->Get() + (part == std::string("txtScore") ? "" : " ");
        return text;
    }
    /// "1 Ada 900, 2 Ben 850 | 3 Me 850": the list, and the player's own row below it.
    std::string Shown(const std::string& in = "board") const {
        // Both the popups and the team's list have an itemMe beside the list, so the path of their
        // parent is enough to read either.
        const auto list = app.Find(in + "/scrollView")->Get<LoopList>();
        std::string text;
        for (int i = 0; i < list->Count(); ++i) text += (i ? ", " : "") + Row(list->Row(i));
        return text + " | " + Row(app.Find(in + "/itemMe"));
    }
    // Gives up after 2000 tries, so that a wrong board ends in the comparison below, which prints
    // both texts, instead of an endless wait.
    void AwaitShown(const std::string& wanted) {
        app.Await([&, tries = 0]() mutable { return Shown() == wanted || ++tries > 2000; });
        EXPECT_EQ(Shown(), wanted);
    }
};

}  // namespace

TEST_F(Boards, TheScoreJustWonCountsBeforeTheServerKnows) {
    Open(UIConstants::UIGameWin);
    // The 850 coins replace the 700 of the server. Ben has 850 as well and stays ahead, which
    // leaves rank 3 for the player.
    AwaitShown("1 Ada 900, 2 Ben 850, 3 Me 850 | 3 Me 850");
    app.Photos("board-won");
}

TEST_F(Boards, NamesThatGotLostAreAskedForAgain) {
    server.On("/apix/user_info_get_list", {.status = 502});
    Open(UIConstants::UIGameWin);
    AwaitShown("1 ... 900, 2 ... 850, 3 Me 850 | 3 Me 850");
    app.Settle();
    Answer("user_info_get_list", R"({"1":"{\"id\":1,\"name\":\"Ada\"}"})");
    app.Run(10);
    AwaitShown("1 Ada 900, 2 ... 850, 3 Me 850 | 3 Me 850");
    // The second answer knew Ada but left out id 2. The count is taken once that has been shown,
    // and must not grow during the further run.
    const std::size_t asked = server.Asked("user_info_get_list");
    app.Run(30);
    app.Settle();
    EXPECT_EQ(server.Asked("user_info_get_list"), asked) << "nobody knows the other one";
}

TEST_F(Boards, WhoLostIsOnlyOnTheBoardWithAnEarlierScore) {
    levelState->PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE::NOT_ENOUGH_COINS;
    // Without an entry for id 7 there is no earlier score, so the list ends with Ben while the row
    // below it still gives rank 3 and 0.
    Answer("highscore_level_get_friend", R"([{"id":1,"score":900},{"id":2,"score":850}])");
    Open(UIConstants::UIGameLose);
    AwaitShown("1 Ada 900, 2 Ben 850 | 3 Me 0");
    app.Photos("board-lost");
}

TEST_F(Boards, TheTeamSeesANewScoreBehindEqualOnes) {
    // The answer is out of order and has the player first with 700: the list must be sorted after
    // the new 850 has been put in.
    Answer("highscore_level_get_team", R"([{"id":7,"score":700},{"id":1,"score":900},{"id":2,"score":850}])");
    Resources::Load<Template>("Prefabs/UI/GamePlay/HighScoreTeam")->Make(PopupManager::Instance()->uiCanvas);
    app.Await([&] { return Shown("scrollScore") == "1 Ada 900, 2 Ben 850, 3 Me 850 | 3 Me 850"; });
}

TEST_F(Boards, ALateListWaitsForItsOwnTab) {
    Open(UIConstants::UIGameWin);
    const Ref<LeaderBoardCtrl> board = app.Find("parentLeader")->GetBelow<LeaderBoardCtrl>();
    AwaitShown("1 Ada 900, 2 Ben 850, 3 Me 850 | 3 Me 850");
    // Forgetting the lists makes the friends' tab ask a second time, which the count of 2 further
    // down confirms.
    board->ResetData();
    board->OpenTab(LeaderBoardTab::FRIEND);
    // The app doesn't run between the request and this check, so the answer can't be there yet.
    EXPECT_EQ(Shown(), " | N/A Me N/A") << "nobody is first yet";
    board->OpenTab(LeaderBoardTab::GLOBAL);
    AwaitShown("1 Ben 4000 | 57 Me 850");
    app.Await([&] { return server.Asked("highscore_level_get_friend") == 2; });
    // Leaves time for the friends' answer to be handled while the global tab is open; it must not
    // replace the rows shown.
    app.Run(0.5);
    EXPECT_EQ(Shown(), "1 Ben 4000 | 57 Me 850");
    board->OpenTab(LeaderBoardTab::FRIEND);
    // There is no wait here: the late list was kept for its tab and appears at once, without a
    // third request.
    EXPECT_EQ(Shown(), "1 Ada 900, 2 Ben 850, 3 Me 850 | 3 Me 850");
    EXPECT_EQ(server.Asked("highscore_level_get_friend"), 2u);
}

TEST_F(Boards, ATabTellsWhyItHasNoList) {
    Open(UIConstants::UIGameWin);
    const Ref<LeaderBoardCtrl> board = app.Find("parentLeader")->GetBelow<LeaderBoardCtrl>();
    // Joins the names of all active parts, so equality with a single name also proves that the
    // other three are hidden.
    const auto shown = [&](LeaderBoardTab tab) {
        board->OpenTab(tab);
        app.Run(0.1);
        app.Photo("board-" + std::string(NameOf(tab)) + ".png");
        std::string parts;
        for (const char* part : {"leaderBoardRoot", "connectFBMsg", "joinTeamMsgTab", "noInternetMsg"})
            if (board->Owner().Find(part)->IsActive()) parts += part;
        return parts;
    };
    EXPECT_EQ(shown(LeaderBoardTab::TEAM), "joinTeamMsgTab");
    // A device login closes the friends' tab but not the global one.
    DataLoginUtils::SetSyncLoginType(static_cast<int>(LOGIN_TYPE::DEVICE));
    EXPECT_EQ(shown(LeaderBoardTab::FRIEND), "connectFBMsg");
    EXPECT_EQ(shown(LeaderBoardTab::GLOBAL), "leaderBoardRoot");
    Reachability::Force(NetworkState::Offline);
    EXPECT_EQ(shown(LeaderBoardTab::GLOBAL), "noInternetMsg");
}

TEST(ChefScore, IsTheTargetInCoins) {
    EXPECT_EQ(ChefScore({.isFinish = 1, .winScore = 500}), 500);
    // Here the goal is not in coins yet: 20 times the ratio of 30 gives 600. The case above takes
    // its 500 as it is.
    EXPECT_EQ(ChefScore({.isFinish = 33, .winScore = 20, .convertCoinRatio = 30}), 600);
}

TEST_F(Boards, BeforeALevelTheChefIsSomebodyToBeat) {
    Answer("highscore_level_get_friend", R"([{"id":1,"score":900},{"id":2,"score":500}])");
    Open(UIConstants::UILevelGoal);
    LevelGoalController::Instance()->SetData({.isFinish = 8, .winScore = 100}, {1, 6, 1});
    // The board must follow the second goal: the Chef gets its 500 and stands behind Ben, who has
    // as many.
    LevelGoalController::Instance()->SetData({.isFinish = 1, .winScore = 500}, {1, 7, 1});
    AwaitShown("1 Ada 900, 2 Ben 500, 3 Chef 500 | N/A Me N/A");
    app.Photos("board-goal");
    Reachability::Force(NetworkState::Offline);
    LevelGoalController::Instance()->SetData({.isFinish = 1, .winScore = 500}, {1, 7, 1});
    // Offline the friends drop out, and the Chef is left alone above a player with rank 0 and
    // score 0.
    EXPECT_EQ(Shown(), "1 Chef 500 | 0 Me 0");
}
