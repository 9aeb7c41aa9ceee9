#include "engine/scene/Scenes.h"
#include "engine/time/Clock.h"
#include "engine/ui/LoopList.h"
#include "framework/ui/GameRewardController.h"
#include "map/screen/WorldMapUIController.h"
#include "services/StandInDialog.h"
#include "social/SocialTest.h"
#include "social/TestNetwork.h"
#include "support/Cook.h"

namespace {

/// A player who connects with the social network in the friends tab, with the game's real server.
struct FriendsTab : SocialTest {
    void Connect() {
        services::StandInDialog::Script({"Sign in"});
        Tap("btnConnectFB");
        // Returns with the reward on screen, so TakePresent has to come before other taps.
        app.Await([] { return !Scenes::FindAll<GameRewardController>().empty(); });
        app.Play(1);
    }
    void TakePresent() {
        // The present is first tapped at its place on the screen; the claim button comes after
        // that.
        app.TapAt({0, -130});
        app.Play(2);
        Tap("btnClaim");
        app.Play(1);
    }
    /// The tab shows so many friends in the end.
    void AwaitFriends(int count) {
        // The list is looked up once it is shown, so the order of the two conditions matters.
        app.Await([&] { return IsShown("friendCtrl/scrollRect") && List()->Count() == count; });
    }
    Ref<LoopList> List(const std::string& in = "friendCtrl", const std::string& name = "scrollRect") const {
        return app.Find(in + "/" + name)->Get<LoopList>();
    }
};

}  // namespace

TEST_F(FriendsTab, LivesGoBackAndForth) {
    Tap("btnSocial");
    Tap("btnFriends");
    app.Photo("friends-connect.png");
    Connect();
    EXPECT_EQ(Scenes::FindAll<GameRewardController>().size(), 1u);
    TakePresent();
    AwaitFriends(30);
    EXPECT_EQ(TextOf(List()->Row(0)->Find("txtName")), "Quinn") << "has the most stars";
    EXPECT_TRUE(IsShown("sendHeartNote") && IsShown("acceptHeartNote"));
    app.Photo("friends-list.png");

    save.currency.SetHeart(3);
    Tap("btnAcceptLives");
    app.Photo("friends-accept.png");
    // Two lives on top of 3 reach the full 5, and with both requests used up the note goes.
    for (int life = 0; life < 2; ++life) {
        app.Tap(List("UIAcceptHeart")->Row(0)->Find("btnAccept"));
        app.Play(1);
    }
    EXPECT_EQ(save.currency.Heart(), 5);
    Tap("UIAcceptHeart/btnClose");
    EXPECT_FALSE(IsShown("acceptHeartNote"));

    // One answer for each of the two dialogs to come, first for sending lives and then for asking.
    services::StandInDialog::Script({"Send", "Send"});
    Tap("friendCtrl/btnSend");
    Tap("btnSelectAll");
    app.Photo("friends-send.png");
    Tap("UISendHeart/btnSend");
    Tap("UISendHeart/btnClose");
    EXPECT_FALSE(IsShown("sendHeartNote"));

    Tap("btnAsk");
    for (int row = 0; row < 3; ++row) app.Tap(List("UIAskHeart")->Row(row)->Find("txtName"));
    app.Photo("friends-ask.png");
    Tap("UIAskHeart/btnSend");
    // The three who were asked leave the list of 30.
    EXPECT_EQ(List("UIAskHeart")->Count(), 27);
    Tap("UIAskHeart/btnClose");
    // Three minutes on, so that a friend has had time to answer, and the tab is opened anew.
    Clock::SetUtcNow(Clock::UtcNow() + 180);
    Open(SOCIAL_TAB::FRIENDS);
    EXPECT_TRUE(IsShown("acceptHeartNote")) << "a friend has answered";
}

TEST_F(FriendsTab, TheFriendsStayWhenThePlayerJoinsATeam) {
    Open(SOCIAL_TAB::FRIENDS);
    Connect();
    TakePresent();
    AwaitFriends(30);
    // Going to another tab and back must show the list already there, without a new request.
    const std::size_t asked = backend.Asked("friend_get_all");
    Tap("btnTopTeam");
    Tap("btnFriends");
    EXPECT_EQ(backend.Asked("friend_get_all"), asked);
    Tap("UISocial/btnClose");

    JoinPanPals();
    // Opens the goal popup of a level, which shows friends as well, and closes it again before the
    // tab is checked.
    WorldMapUIController::Instance()->OnClickBtnLevel(1, 1, 1);
    app.Play(1);
    Tap("UILevelGoal/btnClose");
    Open(SOCIAL_TAB::FRIENDS);
    AwaitFriends(30);
    SocialManager::Instance()->LoadTeamDatas({}, true);  // there is news of the team
    app.Play(1);
    EXPECT_EQ(List()->Count(), 30);
}

TEST_F(FriendsTab, TheyAreThereToBeat) {
    Open(SOCIAL_TAB::FRIENDS);
    Connect();
    TakePresent();
    AwaitFriends(30);
    Tap("UISocial/btnClose");
    WorldMapUIController::Instance()->OnClickBtnLevel(1, 2, 1);
    app.Await([this] { return List("UILevelGoal", "scrollView")->Count() == 31; });  // with the Chef
    app.Play(1);
    app.Photo("friends-goal.png");
    Tap("UILevelGoal/btnPlay");
    app.AwaitLevel();
    Cook(app, 0.4f).PlayLevel();
    app.Play(5);
    app.Photo("friends-beaten.png");
    // Again 31, but now it is the 30 friends and the player, who has a score of his own.
    EXPECT_EQ(List("UIGameWin", "scrollView")->Count(), 31);
    EXPECT_EQ(TextOf("UIGameWin/itemMe/txtRank"), "1");
}

TEST_F(FriendsTab, NobodyHearsThatHisFriendsDontPlayBeforeThatIsKnown) {
    TestNetwork& network = TestNetwork::Use();
    // The network keeps its answers in late until Answer is called, which holds the tab in the
    // state of not knowing.
    network.isSlow = true;
    network.friends = {"somebody who doesn't play"};
    Open(SOCIAL_TAB::FRIENDS);
    APIServerManager::Instance()->LoginByFacebook();
    app.Await([&] { return network.late.size() == 1; });
    app.Play(1);
    // As long as the answer is out, the tab must show that it is loading and not claim that no
    // friend plays.
    EXPECT_TRUE(IsShown("friendCtrl/loading"));
    EXPECT_FALSE(IsShown("inviteFriendMsg"));
    network.Answer();
    app.Await([&] { return IsShown("inviteFriendMsg"); });
    EXPECT_FALSE(IsShown("friendCtrl/loading"));
}

TEST_F(FriendsTab, SaysWhenNobodyAnswers) {
    TestNetwork::Use().friends = {"1001", "1002"};
    // The network knows two friends, but the game's server fails, so the tab can't tell who of
    // them plays.
    backend.Spoil("friend_get_all", [](TestServer::Answer& answer) { answer.status = 502; });
    APIServerManager::Instance()->LoginByFacebook();
    app.Play(2);
    Open(SOCIAL_TAB::FRIENDS);
    EXPECT_TRUE(IsShown("friendCtrl/loading"));
    // The tab goes on loading at first; after this wait it must own up to the failure, and not
    // invite friends as if there were none.
    app.Play(5);
    EXPECT_TRUE(IsShown("friendCtrl/noInternetMsg"));
    EXPECT_FALSE(IsShown("friendCtrl/loading") || IsShown("inviteFriendMsg"));
    app.Photo("friends-offline.png");
}

TEST_F(FriendsTab, AnotherAccountHasOnlyItsOwnFriends) {
    TestNetwork& network = TestNetwork::Use();
    network.isSlow = true;
    network.friends = {"1001", "1002"};
    APIServerManager::Instance()->LoginByFacebook();
    app.Await([&] { return network.late.size() == 1; });
    // The player logs out while the first answer is still held back, so it will arrive under
    // another account.
    APIServerManager::Instance()->DoLogOut();
    app.Play(8);
    app.TakeErrors();  // the old save is deleted
    // The new account starts with a fresh save, where the lessons would get in the way.
    SkipLessons();

    network.me = "somebody else";
    network.friends = {"1005"};
    APIServerManager::Instance()->LoginByFacebook();
    // Now two answers wait, one for each account. After they are released, only the friend with id
    // 1005 may appear.
    app.Await([&] { return network.late.size() == 2; });
    network.Answer();
    app.Play(2);
    Open(SOCIAL_TAB::FRIENDS);
    AwaitFriends(1);
    EXPECT_EQ(TextOf(List()->Row(0)->Find("txtName")), "Elif");
}
