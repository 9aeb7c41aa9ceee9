/*
 * Plays the team screens from founding and searching to joining, leaving and editing, against a
 * backend whose state the tests can change and whose messages they can lose or hold back. Most
 * tests tap through the windows and then compare three things: what is on the screen, what the
 * client's team manager knows, and what the player has paid. A change made directly in the
 * server's state is unknown to the client until it asks again, so such changes are followed by a
 * reload, a sign-in or a tap that leads to a request. The founding tests share a fixture that can
 * put the form back to its start.
 */
#include <latch>

#include "backend/client/APIConstants.h"
#include "data/sync/DataSyncUtils.h"
#include "framework/ui/GiftBox.h"
#include "services/StandInDialog.h"
#include "social/SocialTest.h"
#include "social/team/FoundingPrice.h"
#include "social/team/JoinTeamController.h"

namespace {

/// On the tab for founding, with a name typed in and ten gems, which is the price.
struct FoundingTest : SocialTest {
    FoundingTest() { Begin(); }
    // Also called in the middle of a test to start over. It sets the gems anew, so whatever an
    // earlier round took is made good.
    void Begin() {
        save.currency.SetGems(10);
        Open(SOCIAL_TAB::CREATE_TEAM);
        Write("inputName", "Sunny Side Up");
    }
    std::string Name() const { return app.Find("createTeamCtrl/inputName")->Get<InputField>()->Get(); }
    void LeaveTeam() {
        backend.Rules().Change([me = DataLoginUtils::SyncUserId()](ServerState& state) { Teams::Leave(state, me); });
        // The server's change alone would leave the client believing in the old team, so it has to
        // ask and the answer is awaited.
        SocialManager::Instance()->LoadTeamDatas({}, true);
        app.Await([] { return !SocialManager::Instance()->IsJoinTeam(); });
    }
    /// What the player has, and what he sees.
    std::string Now() const {
        const bool isIn = SocialManager::Instance()->IsJoinTeam();
        return std::to_string(save.currency.Gems()) + " gems, " + (isIn ? "a" : "no") + " team, " +
               (IsShown("chatCtrl")         ? "chat"
                : IsShown("createTeamCtrl") ? "form"
                                            : "map");
    }
};

}  // namespace

TEST_F(FoundingTest, TheTeamCostsGemsAndOpensItsChat) {
    Tap("btnAddStars");
    Tap("btnNext");
    Tap("btnAvatar");
    app.Photo("team-badges.png");
    // Closes the badges by a tap beside them; the second visit ends with the confirm button. The
    // form must come back filled in both ways.
    app.TapAt({-900, 0});
    app.Play(1);
    EXPECT_EQ(Name(), "Sunny Side Up") << "also beside the badges";
    Tap("btnAvatar");
    Tap("btnConfirm");
    EXPECT_EQ(Name(), "Sunny Side Up") << "nothing is lost on the way to the badges";
    app.Photos("team-create");
    Tap("btnCreate");
    app.Await([] { return SocialManager::Instance()->IsJoinTeam(); });
    app.Play(1);
    EXPECT_TRUE(IsShown("chatCtrl"));
    EXPECT_EQ(TextOf("txtTeamName"), "Sunny Side Up");
    EXPECT_EQ(SocialManager::Instance()->Team()->type, TEAM_TYPE::CLOSED);
    EXPECT_EQ(save.currency.Gems(), 0);
}

TEST_F(FoundingTest, TheTeamIsThereEvenIfTheNewsOfItGetLost) {
    // Only the first answer about the team is lost. Founding has succeeded by then, so the client
    // has to ask once more by itself to learn of its team.
    LoseNext("team_me");
    Tap("btnCreate");
    app.Await([] { return SocialManager::Instance()->IsJoinTeam(); });
    app.Play(1);
    EXPECT_TRUE(IsShown("chatCtrl"));
    EXPECT_EQ(save.currency.Gems(), 0);
}

TEST_F(FoundingTest, TheTeamIsPaidForOnceHoweverTheAnswersFare) {
    struct Case {
        const char* what;
        std::function<void()> play;
        const char* end;
    };
    // The helpers set up the loss before the tap, because it applies to a message still to come.
    // LoseQuestion keeps the request from the server, so nothing happens there. LoseNext loses the
    // answer, so the server has acted without the client knowing.
    const auto create = [this] { Tap("btnCreate"); };
    const auto loseAll = [this] {
        LoseNext("team_create");
        LoseNext("team_me");
        Tap("btnCreate");
    };
    const auto signIn = [this] {
        APIServerManager::Instance()->DoLogin();
        app.Play(1);
    };
    // Each case starts from Begin with ten gems and no team; a name with "and" tells a variation
    // of the story above it. The price is taken once the client knows of its team: with both
    // answers lost it still shows 10 gems and no team, and a second press or 20 seconds of waiting
    // turn that into 0 gems and a team.
    for (const Case& each :
         {Case{"the question gets lost", [&] { backend.LoseQuestion("team_create"), create(); },
               "10 gems, no team, form"},
          Case{"and the player tries again", [&] { backend.LoseQuestion("team_create"), create(), create(); },
               "0 gems, a team, chat"},
          Case{"the answer gets lost", [&] { LoseNext("team_create"), create(); }, "0 gems, a team, chat"},
          Case{"and that about the team, too", loseAll, "10 gems, no team, form"},
          Case{"and the player tries again", [&] { loseAll(), create(); }, "0 gems, a team, chat"},
          Case{"and the player waits", [&] { loseAll(), app.Play(20); }, "0 gems, a team, chat"},
          Case{"the player is given the team of somebody else",
               [&] {
                   // The founding never reached the server, yet the player ends up as owner of a
                   // team. That team was not founded by him, so the ten gems stay.
                   backend.LoseQuestion("team_create");
                   create();
                   JoinPanPals();
                   backend.Rules().Change([me = DataLoginUtils::SyncUserId()](ServerState& state) {
                       state.db.Do("UPDATE teams SET owner = ?1 WHERE id = 1", {me});
                   });
                   signIn();
               },
               "10 gems, a team, chat"},
          Case{"and the game ends, and takes the server's save",
               [&] {
                   loseAll();
                   Tap("UISocial/btnClose");
                   // Another save takes the place of the player's own, yet the price for the team
                   // is still taken after it. The second sign-in must change nothing more.
                   DataSyncUtils::SaveData(R"({"cr_i": "{\"pg\":10}"})");
                   for (int start = 0; start < 2; ++start) signIn();
               },
               "0 gems, a team, map"}}) {
        Begin();
        each.play();
        EXPECT_EQ(Now(), each.end) << each.what;
        // Leaves nothing for the next case: the team is given up on both sides, and a price still
        // open is dropped, which would otherwise be taken from the next ten gems.
        LeaveTeam();
        FoundingPrice::Waive();
    }
    app.TakeErrors();  // the other save
}

TEST_F(FoundingTest, ALateAnswerIsNotForTheNextPlayer) {
    services::StandInDialog::Script({"Sign in"});
    APIServerManager::Instance()->LoginByFacebook();
    app.Play(3);
    // What signing in has put on the screen goes first, since Begin opens the window and types
    // into it.
    PopupManager::Instance()->ClearAllPopWindows();
    UIUtils::ClearAllGiftBox();
    Begin();
    std::latch isLate(1);
    // The server holds its answer until the latch is counted down. The test waits until the
    // question has arrived before it logs out, so the answer is certain to come after the change
    // of player.
    backend.Spoil("team_create", [&isLate](TestServer::Answer&) { isLate.wait(); });
    app.Tap("btnCreate");
    app.Await([this] { return backend.Asked("team_create") == 1; });
    APIServerManager::Instance()->LogOutNow();
    isLate.count_down();
    app.Play(8);
    save.currency.SetGems(10);
    // Read after logging out, so this is the next player. He gets a team of his own to make the
    // late answer tempting: an open price carried over would now be taken from his ten gems.
    backend.Rules().Change([me = DataLoginUtils::SyncUserId()](ServerState& state) {
        Teams::Join(state, me, 1);
        state.db.Do("UPDATE teams SET owner = ?1 WHERE id = 1", {me});
    });
    APIServerManager::Instance()->DoLogin();
    app.Play(1);
    EXPECT_EQ(Now(), "10 gems, a team, map");
    app.TakeErrors();
}

TEST_F(FoundingTest, WhatIsMissingIsSaidBeforeAnythingIsSent) {
    // No letters and two letters are both too few. The button is looked at directly after the tap,
    // because the pause it takes is over again within two seconds.
    for (const char* name : {"", "ab"}) {
        Write("inputName", name);
        app.Tap("btnCreate");
        EXPECT_FALSE(app.Find("btnCreate")->Get<Button>()->interactable) << name;
        app.Play(2);
        EXPECT_TRUE(app.Find("btnCreate")->Get<Button>()->interactable) << name;
    }
    // Three letters are enough, so now it is the gems that stop it: 9 where 10 are needed. The
    // request count covers all three attempts.
    Write("inputName", "abc");
    save.currency.SetGems(9);
    Tap("btnCreate");
    EXPECT_EQ(TextOf("txtMessage"), "You need more gems for that.");
    EXPECT_EQ(backend.Asked("team_create"), 0u);
}

TEST_F(FoundingTest, APlayerWithoutANameChoosesOneFirst) {
    // Zero changes mean that the player has never chosen a name. The press then leads to a tip and
    // on to the profile window, not to the server.
    save.currency.SetNameChangedTimes(0);
    app.Tap("btnCreate");
    app.Run(0.4);
    app.Photo("team-name-tip.png");
    app.Play(2);
    EXPECT_EQ(backend.Asked("team_create"), 0u);
    // The path is needed because the field for the team's name is called inputName, too.
    Write("UIUserProfile/inputName", "Ada");
    Tap("btnOk");
    app.Await([] { return !IsOpen(UIConstants::UIUserProfile); });
    app.Play(1);
    EXPECT_EQ(Name(), "Sunny Side Up");
    // Choosing a name does not finish the founding; the button has to be pressed again, with the
    // team's name still in the form.
    Tap("btnCreate");
    app.Await([] { return SocialManager::Instance()->IsJoinTeam(); });
    EXPECT_EQ(save.currency.Gems(), 0);
}

TEST_F(FoundingTest, ARefusalCostsNothing) {
    // With its spaces the name has three characters and passes the check on the form, so it is the
    // server that refuses.
    Write("inputName", " X ");  // of which the server keeps one letter
    Tap("btnCreate");
    EXPECT_EQ(TextOf("txtMessage"), "A team's name can have 3 to 30 characters.");
    Tap("btnYes");
    EXPECT_EQ(Name(), " X ");
    EXPECT_EQ(save.currency.Gems(), 10);
}

TEST_F(FoundingTest, ALateAnswerCountsButOpensNothing) {
    // With a timeout this long the client doesn't give up the request while the latch holds the
    // answer. The window can be closed meanwhile, and the answer then takes the gems and brings
    // the team without opening anything over the map.
    APIConstants::DEFAULT_TIME_OUT = 60;
    std::latch isLate(1);
    backend.Spoil("team_create", [&isLate](TestServer::Answer&) { isLate.wait(); });
    app.Tap("btnCreate");
    app.Run(6);
    app.Tap("UISocial/btnClose");
    app.Run(1);
    EXPECT_FALSE(SocialManager::Instance()->IsJoinTeam());
    isLate.count_down();
    app.Await([this] { return save.currency.Gems() == 0; });
    app.Play(1);
    EXPECT_TRUE(SocialManager::Instance()->IsJoinTeam());
    EXPECT_TRUE(PopupManager::Instance()->IsNoActivePopup());
}

TEST_F(SocialTest, AClosedTeamLetsThePlayerInLater) {
    UIUtils::OpenSocial({SOCIAL_TAB::JOIN_TEAM});
    app.Play(1);
    app.Tap(app.Find("joinTeamCtrl")->GetBelow<TeamSearchButton>()->Owner().Find("label"));
    app.Play(1);
    Write("inputName", "midnight");
    Tap("btnSearch");
    Tap("UITeamSearch/btnJoin");
    app.Photos("team-detail");
    Tap("UITeamDetail/btnJoin");
    EXPECT_FALSE(IsShown("UITeamDetail/btnJoin"));
    ASSERT_TRUE(IsShown("UITeamDetail/btnCancel"));
    Tap("UITeamDetail/btnCancel");
    ASSERT_TRUE(IsShown("UITeamDetail/btnJoin"));
    Tap("UITeamDetail/btnJoin");
    // Moves the server on step by step until it lets the player in, with a second of play for the
    // news to arrive. After ten rounds it gives up, and the checks below fail instead of the test
    // hanging.
    for (int second = 0; second < 10 && !SocialManager::Instance()->IsJoinTeam(); ++second) {
        backend.Rules().Step(true);
        app.Play(1);
    }
    app.Play(1);
    EXPECT_FALSE(IsOpen(UIConstants::UITeamDetail));
    EXPECT_TRUE(IsShown("chatCtrl"));
    EXPECT_EQ(TextOf("txtTeamName"), "Midnight Snackers");
}

TEST_F(SocialTest, WhoLooksAtATeamGoesOnWhereTheListWasLeft) {
    Open(SOCIAL_TAB::JOIN_TEAM);
    const auto list = app.Find("joinTeamCtrl/scrollRect")->Get<LoopList>();
    // Looked up each time instead of kept, since the list reuses its rows while scrolling. After
    // the way back, a row at the last index shows that the list still stands at its end.
    const auto last = [&list] { return list->Row(list->Count() - 1); };
    list->ScrollTo(list->Count());
    app.Run(0.3);
    app.Tap(last()->Find("txtName"));
    app.Await([] { return IsOpen(UIConstants::UITeamDetail); });
    app.Play(1);
    Tap("UITeamDetail/btnClose");
    EXPECT_TRUE(IsShown("joinTeamCtrl") && last());
    // Changes the player's side of the screen: with a team of his own the same list has no join
    // button.
    JoinPanPals();
    Open(SOCIAL_TAB::JOIN_TEAM);
    EXPECT_FALSE(IsShown("joinTeamCtrl/btnJoin")) << "that is for those without a team";
}

TEST_F(SocialTest, ARequestToATeamThatHasEndedIsGone) {
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UITeamSearch);
    app.Play(1);
    Write("inputName", "midnight");
    Tap("btnSearch");
    Tap("UITeamSearch/btnJoin");
    Tap("UITeamDetail/btnJoin");
    ASSERT_TRUE(IsShown("UITeamDetail/btnCancel"));
    // All members leave, and with them the team ends while the window still offers to cancel the
    // request. Cancelling must then just take the button away, without a message.
    backend.Rules().Change([](ServerState& state) {
        const JsonValue team = state.db.Value("SELECT id FROM teams WHERE name = 'Midnight Snackers'");
        for (const JsonValue& member : state.db.Rows("SELECT id FROM accounts WHERE team = ?1", {team}))
            Teams::Leave(state, member["id"].Int());
    });
    Tap("UITeamDetail/btnCancel");
    EXPECT_FALSE(IsShown("UITeamDetail/btnCancel"));
    EXPECT_FALSE(IsOpen(UIConstants::UIMsgBox));
}

TEST_F(SocialTest, FurtherPagesBelongToWhatWasSearchedFor) {
    backend.Spoil("team_search", [](TestServer::Answer& answer) {
        std::string teams;
        // Twenty teams fill a page. Their names carry a size tag that has to come out as plain
        // text in the label.
        for (int id = 1; id <= 20; ++id)
            teams +=
                std::string(id > 1 ? "," : "") + R"({"id": )" + std::to_string(id) + R"(, "name": "<size=200>Big"})";
        answer.body = R"({"status": 0, "data": [)" + teams + "]}";
    });
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UITeamSearch);
    app.Play(1);
    // Two letters don't allow a search yet; the third, typed below, does.
    Write("inputName", "su");
    EXPECT_FALSE(app.Find("btnSearch")->Get<Button>()->interactable);
    app.Type("n");
    Tap("btnSearch");
    EXPECT_EQ(TextOf("scrollTeams/txtName"), "<size=200>Big");
    app.Photo("team-search.png");
    // Typed but not searched for, so it must neither send a request nor find its way into the next
    // page.
    Write("inputName", "moon");
    EXPECT_EQ(backend.Asked("team_search"), 1u);
    const Ref<LoopList> list = app.Find("scrollTeams")->Get<LoopList>();
    // Brings the list to where it asks for more. Pages count from 0, so the second is page=1,
    // still for sun, and 20 and 20 teams make 40. During the second at the end no third request
    // may follow.
    list->SetPosition(0);
    app.Play(1);
    EXPECT_EQ(backend.Asked("team_search"), 2u) << "one page at a time";
    EXPECT_NE(backend.Forms("team_search").back().find("name=sun&page=1"), std::string::npos)
        << backend.Forms("team_search").back();
    EXPECT_EQ(list->Count(), 40);
}

TEST_F(SocialTest, AMemberCanLeaveAfterAll) {
    JoinPanPals();
    Open(SOCIAL_TAB::MY_TEAM);
    app.Photo("team-mine.png");
    Tap("btnAbout");
    EXPECT_FALSE(IsShown("UITeamAbout/btnEdit")) << "that is for the owner";
    Tap("btnLeave");
    Tap("btnNo");
    EXPECT_TRUE(IsOpen(UIConstants::UITeamAbout));
    // The server's answer to leaving arrives, but the news about the team after it does not. The
    // client has to get to the founding form all the same, and find it again when the window is
    // reopened.
    LoseNext("team_me");
    Tap("btnLeave");
    Tap("btnYes");
    app.Await([] { return !SocialManager::Instance()->IsJoinTeam(); });
    app.Play(1);
    EXPECT_TRUE(IsShown("createTeamCtrl"));
    EXPECT_TRUE(IsShown("btnJoinTeam"));
    Tap("UISocial/btnClose");
    Tap("btnSocial");
    EXPECT_TRUE(IsShown("createTeamCtrl"));
}

TEST_F(SocialTest, WhoLeavesWithoutAnAnswerIsToldSo) {
    JoinPanPals();
    Open(SOCIAL_TAB::MY_TEAM);
    Tap("btnAbout");
    // Here the answer to leaving itself is lost. The first message box asks and the second reports
    // the failure; closing that one leaves the player where he was, with the team still on the
    // screen.
    LoseNext("team_leave");
    Tap("btnLeave");
    Tap("btnYes");
    EXPECT_TRUE(IsOpen(UIConstants::UIMsgBox));
    Tap("btnYes");
    EXPECT_TRUE(IsOpen(UIConstants::UITeamAbout));
    // The server has let the player go all the same, and so refuses the second time.
    Tap("btnLeave");
    Tap("btnYes");
    EXPECT_TRUE(IsShown("createTeamCtrl"));
}

TEST_F(SocialTest, TheOwnerChangesTheTeam) {
    JoinPanPals();
    // Turns a plain member into the owner on the server. The reload has to come before the tab is
    // opened, because the edit button depends on what the client knows of the owner.
    backend.Rules().Change([me = DataLoginUtils::SyncUserId()](ServerState& state) {
        state.db.Do("UPDATE teams SET owner = ?1 WHERE id = 1", {me});
        state.db.Do("UPDATE teams SET require_star = 0 WHERE id = 1");
    });
    SocialManager::Instance()->LoadTeamDatas({}, true);
    app.Play(1);
    Open(SOCIAL_TAB::MY_TEAM);
    Tap("btnAbout");
    Tap("btnEdit");
    Write("UITeamEdit/inputName", "Pot Pals");
    app.Photo("team-edit.png");
    Tap("UITeamEdit/btnConfirm");
    // The new name reaches the client's team first and the label after it, hence the wait and then
    // a second of play.
    app.Await([] { return SocialManager::Instance()->Team()->name == "Pot Pals"; });
    app.Play(1);
    EXPECT_TRUE(IsShown("myTeamCtrl"));
    EXPECT_EQ(TextOf("txtTeamName"), "Pot Pals");
}
