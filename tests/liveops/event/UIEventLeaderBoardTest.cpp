/*
 * Plays through the event's leader board and the ways to it, against a test server that counts
 * what it is asked. LeaderBoardTest opens the event from the map and goes on to the standings; its
 * tests switch boards, pull for further pages and read rows, and the server's count tells a loaded
 * board from a kept one. The tests on EventTest itself start on the map and cover events that end
 * and answers that fail or come late.
 */
#include "liveops/event/UIEventLeaderBoard.h"

#include <latch>

#include "liveops/event/EventTest.h"

namespace {

struct LeaderBoardTest : EventTest {
    Ref<LoopList> list;

    LeaderBoardTest() {
        app.Tap("btnEvent");
        AwaitShown("UIEvent");
        app.Tap("btnLeader");
        AwaitShown("ScoreEventItem/txtName");
        list = app.Find("scrollLeaderBoard")->Get<LoopList>();
    }
    void Choose(const char* tabs, int index) {
        app.Tap(app.Find(tabs)->Child(index));
        AwaitShown("ScoreEventItem/txtName");
    }
    std::string NameIn(int row) const { return list->Row(row)->Find("txtName")->Get<engine::Text>()->Get(); }

    /// Pulls the list until its last place is so far above its lower edge.
    void Pull(float distance) {
        list->SetPosition(0);
        app.Run(0.1);
        Vec2 at = list->Owner().Position() * 108;
        app.Press(at);
        // The row after the last place is the one that offers more: 21 rows are 20 places and that
        // one, so the last place is row 19.
        const int last = list->Count() - 2;
        while (list->RowRect(last).y + list->Owner().Size().y < distance) {
            // Moves a little at a time, so that the pull stops just past the distance; 99 and 100
            // lie on either side of where letting go loads more. The finger stays down until the
            // caller releases it.
            at.y += 1;
            app.Move(at);
            app.Step();
        }
    }
};

constexpr const char *best = "event_rank_get_global_best_score", *total = "event_rank_get_global_total_score",
                     *team = "event_rank_get_team_total_score";

}  // namespace

TEST_F(LeaderBoardTest, KeepsEachBoardThatItHasLoaded) {
    app.Photo("event-board.png");
    EXPECT_EQ(backend.Asked(best), 2u) << "one to see whether there is one";
    const std::string first = NameIn(0);
    // Two new boards of totals make two requests. Back at the best scores, restaurant tab 2 is new
    // and makes the third; tab 0 was loaded at the start and needs none.
    Choose("btnTypes", 1);
    Choose("btnRestaurants", 2);
    EXPECT_EQ(backend.Asked(total), 2u);
    Choose("btnTypes", 0);
    Choose("btnRestaurants", 0);
    EXPECT_EQ(backend.Asked(best), 3u);
    EXPECT_EQ(NameIn(0), first);
    Choose("btnTypes", 2);
    EXPECT_EQ(Text("inforMe/txtRankNormal"), "0");
    app.Photos("event-board-teams");
}

TEST_F(LeaderBoardTest, PullingUpLoadsTheNextPageForItsOwnBoard) {
    Pull(99);
    EXPECT_FALSE(app.Find("scrollLeaderBoard")->Find("LoadMoreItem/root")->IsShown());
    app.Release();
    app.Run(0.5);
    EXPECT_EQ(backend.Asked(best), 2u);
    Pull(100);
    app.Photo("event-board-pull.png");
    EXPECT_EQ(Text("LoadMoreItem/root/txtTip"), "Let go for more");
    app.Release();
    app.Run(0.05);
    // Switches boards right after the next page was asked for. That page must go to the board of
    // best scores alone, so the totals keep their 21 rows.
    Choose("btnTypes", 1);
    EXPECT_EQ(backend.Asked(best), 3u);
    EXPECT_NE(backend.Requests().back().body.find("page=0"), std::string::npos);
    EXPECT_EQ(list->Count(), 21);
    AwaitAsked(best, 3);
    Choose("btnTypes", 0);
    EXPECT_GT(list->Count(), 21);
    EXPECT_LE(list->Count(), 41);
    EXPECT_EQ(backend.Asked(best), 3u);
}

TEST_F(LeaderBoardTest, MoreComesBelowWhatThePlayerSees) {
    const int last = list->Count() - 2;
    Pull(100);
    app.Release();
    app.Await([&] { return list->Count() > last + 2; });
    app.Run(1);
    app.Photo("event-board-more.png");
    EXPECT_TRUE(list->Row(last));
    // Row gives nothing for a place out of view, so the list has stayed near its old end instead
    // of jumping to the top.
    EXPECT_FALSE(list->Row(0));
}

TEST_F(LeaderBoardTest, ShowsWhatItsRanksGet) {
    // Rank 7 falls into the fourth row, "#4 - 10", so the player's mark belongs there.
    APIEventManager::dicScoreMe = {{"1", {.best_score = 300, .rank_best = 7}}};
    Choose("btnTypes", 0);
    app.Photo("event-board-own.png");
    app.Tap("btnReward");
    AwaitShown("UIRewardEvent");
    app.Photo("event-rewards.png");
    const auto rows = app.Find("scrollReward")->Get<LoopList>();
    const auto textIn = [&](int row, const char* name) {
        return rows->Row(row)->Find(name)->Get<engine::Text>()->Get();
    };
    EXPECT_EQ(textIn(0, "txtRank"), "#1");
    EXPECT_EQ(textIn(0, "txtGemAll"), "30");
    EXPECT_EQ(textIn(3, "txtRank"), "#4 - 10");
    EXPECT_TRUE(rows->Row(3)->Find("sprMe")->IsShown());
    EXPECT_FALSE(rows->Row(2)->Find("sprMe")->IsShown());
}

TEST_F(LeaderBoardTest, ALongNameStaysClearOfTheScore) {
    const std::string name(40, 'W');
    DataLoginUtils::SetSyncFullName(name);
    APIEventManager::dicScoreMe = {{"1", {.best_score = 300, .rank_best = 7}}};
    for (const int board : {2, 0}) Choose("btnTypes", board);  // that of the teams has other words there
    const auto own = app.Find("inforMe/txtName")->Get<engine::Text>();
    EXPECT_EQ(own->Get(), name);
    EXPECT_LE(own->Reach(name.size()), own->Owner().Size().x);
}

TEST_F(EventTest, TheNextOneIsFoundWhileThePlayerStaysOnTheMap) {
    const auto letItEnd = [] {
        APIEventManager::eventModel.Get()->time_to = "2024/03/07 12:00:00";
        // The server still has its event under the id from before, so a lower id here makes that
        // one count as the next.
        --APIEventManager::eventModel.Get()->id;
    };
    letItEnd();
    app.Run(1);
    EXPECT_EQ(Text("btnEvent/txtTime"), "Finished");
    app.Tap("btnEvent");
    AwaitShown("UIEvent");
    PopupManager::Instance()->ClearAllPopWindows();
    letItEnd();
    // This time nothing is tapped: the map has to ask again by itself.
    app.Run(60);
    app.Settle();
    app.Run(1);
    EXPECT_EQ(Text("btnEvent/txtTime"), "3d 07h");
}

TEST_F(EventTest, AfterItsEndTheMapLeadsToTheStandings) {
    APIEventManager::eventModel.Get()->time_to = "soon";
    app.Run(1);
    EXPECT_EQ(Text("btnEvent/txtTime"), "Finished");
    // With no next event to be had, the tap leads to the standings instead.
    backend.Spoil("event_get_event_this_week", [](TestServer::Answer& answer) { answer.status = 502; });
    app.Tap("btnEvent");
    AwaitShown("UIEventLeaderboard");
    EXPECT_FALSE(IsOpen(UIConstants::UIEvent));
}

TEST_F(EventTest, StandingsThatComeTooLateOpenNothing) {
    // Longer than the 6 seconds run below, so the player is told before the request itself times
    // out.
    APIConstants::DEFAULT_TIME_OUT = 60;
    app.Tap("btnEvent");
    AwaitShown("UIEvent");
    // Holds back the server's answer until count_down, so that it comes after the message box.
    // Without that call the handler would wait for ever.
    std::latch isLate(1);
    backend.Spoil(best, [&isLate](TestServer::Answer&) { isLate.wait(); });
    app.Tap("btnLeader");
    app.Run(6);
    EXPECT_TRUE(IsOpen(UIConstants::UIMsgBox));
    isLate.count_down();
    app.Settle();
    app.Run(0.5);
    EXPECT_FALSE(IsOpen(UIConstants::UIEventLeaderBoard));
}
