/*
 * Checks what the team manager believes after answers that are good, refused, broken or late. The
 * fixture points the API address at a local test server, and its two load helpers separate an
 * answer that counts, which calls back, from one that does not. The manager's state is then
 * compared with the events it raised and the number of requests it made. Several tests change the
 * account or the network between question and answer, so the order of their lines matters.
 */
#include "social/team/SocialManager.h"

#include "backend/client/APIConstants.h"
#include "backend/client/APIHandler.h"
#include "data/account/DataLoginUtils.h"
#include "engine/net/Reachability.h"
#include "framework/core/EventManager.h"
#include "framework/core/InternetManager.h"
#include "framework/core/NotificationCenter.h"
#include "support/GameApp.h"
#include "support/TestServer.h"

namespace {

struct SocialManagerTest : testing::Test {
    GameApp app;
    TestServer server;
    // Declared after app, since members are built in this order and Add needs a running app.
    SocialManager& social;

    SocialManagerTest() : social(*GameApp::Add<SocialManager>()) {
        app.Add<APIHandler>();
        APIConstants::API_URL_CONFIG = server.Url("/apix");
    }
    /// Asks for the team and waits for the answer.
    void Load(TestServer::Answer answer) {
        server.On("/apix/team_me", std::move(answer));
        bool isLoaded = false;
        social.LoadTeamDatas([&] { isLoaded = true; }, true);
        app.Await([&] { return isLoaded; });
    }
    /// The same where none comes that counts as one.
    void LoadInVain(TestServer::Answer answer) {
        // Counted before asking, so that the request made here is the one waited for. The callback
        // fails the test if it is ever called.
        const std::size_t before = server.Requests().size();
        server.On("/apix/team_me", std::move(answer));
        social.LoadTeamDatas([] { ADD_FAILURE() << "was taken for an answer"; }, true);
        app.Await([&] { return server.Requests().size() > before; });
        app.Run(0.2);
    }
};

}  // namespace

TEST_F(SocialManagerTest, OnlyTheBackendCanSayThatThereIsNoTeam) {
    std::string heard;
    EventManager::onTeamDataEvent->Add([&](const TeamData* before, const TeamData* now) {
        heard += (before ? before->name : "none") + " to " + (now ? now->name : "none") + ";";
    });
    // team_info and mem are strings that hold JSON themselves, which is why their quotes are
    // escaped.
    Load({.body = R"({"status":0,"data":{"team_info":"{\"id\":3,\"name\":\"Sun\",\"join_status\":0}",)"
                  R"("mem":"[{\"id\":7,\"name\":\"Ada\"}]"}})"});
    EXPECT_TRUE(social.IsJoinTeam());
    EXPECT_EQ(social.Members().size(), 1u);

    // A page from somebody else's network comes with status 200 and still isn't an answer. Neither
    // reply may take the team away or raise an event.
    LoadInVain({.body = "<html>Welcome to our hotel</html>"});
    LoadInVain({.status = 500});
    EXPECT_TRUE(social.IsJoinTeam());
    EXPECT_EQ(heard, "none to Sun;");

    Load({.body = R"({"status":1,"msg":"no_team","data":{}})"});
    EXPECT_FALSE(social.IsJoinTeam());
    EXPECT_TRUE(social.IsLoaded());
    // A refusal counts as loaded. Its event carries null for the team before, too, although Sun
    // was held until then.
    EXPECT_EQ(heard, "none to Sun;none to none;");
    app.TakeErrors();
}

TEST_F(SocialManagerTest, AsksForTheTeamUntilThereIsAnyAnswer) {
    app.Add<InternetManager>();
    Reachability::Force(NetworkState::Verified);
    const auto after = [this](double seconds) {
        app.Play(seconds);
        return server.Asked("team_me");
    };
    // This is request 1. Three more follow within 30 seconds, none while offline, and the fifth is
    // refused, which ends the asking.
    LoadInVain({.status = 500});
    EXPECT_EQ(after(30), 4u) << "the waits grow";
    Reachability::Force(NetworkState::Offline);
    EXPECT_EQ(after(60), 4u);
    server.On("/apix/team_me", {.body = R"({"status":1,"msg":"no_team","data":{}})"});
    Reachability::Force(NetworkState::Verified);
    EXPECT_EQ(after(60), 5u) << "a refusal is one";

    // A failure after that starts it afresh with request 6, and logging out stops it: 60 seconds
    // later there are still 6.
    LoadInVain({.status = 500});
    app.Settle();
    EventManager::RaiseLogoutEvent();
    EXPECT_EQ(after(60), 6u);
}

TEST_F(SocialManagerTest, ATeamStaysWithItsPlayer) {
    server.On("/apix/team_me", {.body = R"({"status":0,"data":{"team_info":"{\"id\":3,\"join_status\":0}"}})"});
    social.LoadTeamDatas([] { ADD_FAILURE() << "who has asked is gone"; }, true);
    // The account changes while the question is under way, so the answer belongs to the player
    // before and is dropped together with its callback.
    DataLoginUtils::SetSyncUserId(8);
    app.Settle();
    EXPECT_FALSE(social.IsJoinTeam());
}

TEST_F(SocialManagerTest, WhoWasLetInWhileTheLineWasDownHearsOfIt) {
    // join_status 1 is a player who has asked but isn't in yet, 0 a member. The socket event
    // brings no team itself; it makes the manager ask again.
    Load({.body = R"({"status":0,"data":{"team_info":"{\"id\":3,\"join_status\":1}"}})"});
    server.On("/apix/team_me", {.body = R"({"status":0,"data":{"team_info":"{\"id\":3,\"join_status\":0}"}})"});
    EventManager::RaiseTeamSocketEvent();
    app.Settle();
    EXPECT_TRUE(social.IsJoinTeam());
}

TEST_F(SocialManagerTest, AsksOnlyForThoseItDoesNotKnow) {
    int notices = 0;
    NotificationCenter::DefaultCenter().AddObserver(Ref<Referable>(&social), NotificationCenterEvent::MEMBER_DATA_LOAD,
                                                    [&] { ++notices; });
    server.On("/apix/user_info_get_list",
              {.body = R"({"status":0,"data":{"12":"{\"id\":12,\"name\":\"Ada\"}","13":"null"}})"});
    // One request for both ids and one notice for its answer. The text null for 13 means that
    // there is nobody, so 13 stays unknown.
    social.CheckMemberDataExits({{.id = 12}, {.id = 13}});
    app.Await([&] { return notices == 1; });
    ASSERT_TRUE(social.GetUserData(12));
    EXPECT_EQ(social.GetUserData(12)->name, "Ada");
    EXPECT_FALSE(social.GetUserData(13));

    // 12 is known by now: the notice comes at once and without a request. GetMemberDataList gives
    // no notice for it, and the request count stays at 1.
    social.CheckMemberDataExits({{.id = 12}});
    EXPECT_EQ(notices, 2);
    social.GetMemberDataList({12});
    EXPECT_EQ(notices, 2);
    EXPECT_EQ(server.Requests().size(), 1u);

    EventManager::RaiseLogoutEvent();
    EXPECT_FALSE(social.GetUserData(12));
}
