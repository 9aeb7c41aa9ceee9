/*
 * Checks the social window as a whole: which tabs it offers, when the map refuses to open it and
 * how it recovers from answers that failed. Failures are set up ahead of the tap that triggers the
 * request, and request counts show whether something was asked again or reused. Where a late
 * answer matters, a latch holds it back in the server until the test lets it go.
 */
#include <latch>

#include "engine/ui/LoopList.h"
#include "framework/text/I18nManager.h"
#include "map/tours/TutorialMapManager.h"
#include "social/SocialTest.h"
#include "social/team/JoinTeamController.h"

TEST_F(SocialTest, TheWindowOffersWhatThePlayerCanDo) {
    Tap("btnSocial");
    EXPECT_TRUE(IsShown("createTeamCtrl"));
    EXPECT_TRUE(IsShown("btnJoinTeam"));
    EXPECT_FALSE(IsShown("btnMyTeam"));
    Tap("btnJoinTeam");
    EXPECT_TRUE(IsShown("joinTeamCtrl"));
    EXPECT_FALSE(IsShown("createTeamCtrl"));
    Tap("UISocial/btnClose");
    // Opened a second time by now, yet the offers were asked for once.
    Open(SOCIAL_TAB::JOIN_TEAM);
    EXPECT_EQ(backend.Asked("team_offer_join"), 1u) << "the offers stay as long as the window is kept";
    app.Photo("social-join.png");
}

TEST_F(SocialTest, TheMapSaysWhyTheWindowStaysClosed) {
    struct Case {
        NetworkState network;
        int level;
        const char* says;
    };
    // Each case gives another reason to refuse: no network with the higher level, then a network
    // with the lower one. LEVEL is handed to both texts.
    for (const Case& each : {Case{NetworkState::Offline, 12, "no_network_connection_msg"},
                             Case{NetworkState::Verified, 5, "unlock_soon_msg"}}) {
        Reachability::Force(each.network);
        save.Restaurant(1).SetLevels(each.level);
        Tap("btnSocial");
        EXPECT_FALSE(IsOpen(UIConstants::UISocial));
        EXPECT_EQ(app.Find("txtMessage")->Get<Text>()->Get(), I18nExtension::GetTextI18n(each.says, {{"LEVEL", "13"}}));
        Tap("btnYes");
    }
}

TEST_F(SocialTest, TeamsThatCantBeListedAreTriedAgain) {
    backend.Spoil("team_top_global", [](TestServer::Answer& answer) { answer.status = 502; });
    Open(SOCIAL_TAB::TOP_TEAM);
    app.Settle();
    EXPECT_TRUE(IsShown("topGlobal/noInternetMsg"));
    app.Photo("social-top-offline.png");
    // The two lists load on their own, so the country list has no message. Going back to the
    // global one asks for it again, which makes two requests.
    Tap("btnCountry");
    EXPECT_FALSE(IsShown("topCountry/noInternetMsg"));
    Tap("btnGlobal");
    EXPECT_EQ(backend.Asked("team_top_global"), 2u);
}

TEST_F(SocialTest, TheMapAsksAgainForATeamThatGotLost) {
    LoseNext("team_me");
    APIServerManager::Instance()->DoLogin();
    app.Await([] { return !SocialManager::Instance()->IsLoaded(); });
    // The team is unknown after the sign-in, so the button asks for it first. This loses that
    // answer as well and gives a message box; the third question gets through and the window
    // opens.
    LoseNext("team_me");
    Tap("btnSocial");
    EXPECT_TRUE(IsOpen(UIConstants::UIMsgBox));
    Tap("btnYes");
    Tap("btnSocial");
    EXPECT_TRUE(IsOpen(UIConstants::UISocial));
}

TEST_F(SocialTest, TheMapWaitsForATeamNoLongerThanItSays) {
    LoseNext("team_me");
    APIServerManager::Instance()->DoLogin();
    app.Await([] { return !SocialManager::Instance()->IsLoaded(); });
    // Keeps the request itself alive for longer than the map waits. The message has to come within
    // six seconds although no answer and no timeout has.
    APIConstants::DEFAULT_TIME_OUT = 60;
    std::latch isLate(1);
    backend.Spoil("team_me", [&isLate](TestServer::Answer&) { isLate.wait(); });
    app.Tap("btnSocial");
    app.Run(6);
    EXPECT_EQ(TextOf("txtMessage"), I18nExtension::GetTextI18n("unexpected_error_msg"));
    isLate.count_down();
    // The late answer still counts as the team's news, but the tap it belonged to is over and may
    // not open the window.
    app.Await([] { return SocialManager::Instance()->IsLoaded(); });
    app.Play(1);
    EXPECT_FALSE(IsOpen(UIConstants::UISocial)) << "the player is elsewhere by now";
}

TEST_F(SocialTest, MembersThatCantBeListedAreTriedAgain) {
    JoinPanPals();
    Reachability::Force(NetworkState::Offline);
    Open(SOCIAL_TAB::MY_TEAM);
    EXPECT_TRUE(IsShown("scrollMember/noInternetMsg"));
    app.Photo("team-offline.png");
    Reachability::Force(NetworkState::Verified);
    // Nothing is loaded again just because the network is back; leaving the tab and returning does
    // it.
    Tap("btnChat");
    Tap("btnMyTeam");
    EXPECT_FALSE(IsShown("scrollMember/noInternetMsg"));
    EXPECT_GT(app.Find("scrollMember")->Get<LoopList>()->Count(), 0);
}

TEST_F(SocialTest, EachWindowLeadsBackToTheOneBefore) {
    Open(SOCIAL_TAB::TOP_TEAM);
    app.Tap(app.Find("topTeamCtrl")->GetBelow<TeamSearchButton>()->Owner().Find("label"));
    app.Play(1);
    Write("inputName", "sun");
    Tap("btnSearch");
    Tap("btnDetails");
    EXPECT_EQ(app.Find("UITeamDetail/txtName")->Get<Text>()->Get(), "Sunday Roast");
    // The search is hidden while the details lie over it and returns with its result still listed,
    // so the way back needs no new search.
    EXPECT_FALSE(IsShown("UITeamSearch"));
    Tap("UITeamDetail/btnClose");
    EXPECT_EQ(app.Find("UITeamSearch/txtName")->Get<Text>()->Get(), "Sunday Roast");
    Tap("UITeamSearch/btnClose");
    EXPECT_TRUE(IsShown("topTeamCtrl"));
}

TEST_F(SocialTest, TheMapShowsTheWayIntoTheWindow) {
    // Zero marks the tour as not yet seen; the last check finds 1 once it has been played.
    save.tutorial.SetInt("tut_social", 0);
    ASSERT_TRUE(TutorialMapManager::Instance()->CheckHasTutorialByLevel(LocationTutorial::Map));
    TutorialMapManager::Instance()->ActiveTutorial();
    app.Play(1);
    app.Photo("social-tour.png");
    // Taps a place on the screen and not the button by name, so the tour has to let the tap
    // through to the button it points out.
    app.TapAt(app.Find("btnSocial")->Position() * 108);
    app.Play(1);
    EXPECT_TRUE(IsOpen(UIConstants::UISocial));
    EXPECT_EQ(save.tutorial.GetInt("tut_social"), 1);
}
