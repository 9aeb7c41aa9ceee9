/*
 * Checks how replies from the socket server become events, payments and log lines, and how the
 * joined topic follows the player's team. The first test goes through a connection to a test peer:
 * team data come over HTTP, the login event brings the sign-in packet, and the peer's confirmation
 * is followed by the join. The others give reply text to the handlers through Hear and need no
 * packets. What comes out is seen through EventManager, the player's data and the log.
 */
#include "backend/socket/GameSocketManager.h"

#include "backend/account/APILoginResult.h"
#include "backend/client/APIConstants.h"
#include "backend/client/APIHandler.h"
#include "backend/socket/MessageData.h"
#include "backend/socket/TeamReplies.h"
#include "data/stores/DataManager.h"
#include "engine/base/FirstWhere.h"
#include "framework/core/EventManager.h"
#include "social/team/SocialManager.h"
#include "support/GameApp.h"
#include "support/SocketPeer.h"
#include "support/TestServer.h"

namespace {

// Finds the handler by the exact event name in teamReplies and calls it with the parsed reply,
// past the socket. An event that is not in the table fails the test, so a misspelt name can't pass
// as a reply without effect.
void Hear(const std::string& event, const std::string& reply) {
    for (const TeamReply& each : teamReplies)
        if (each.event == event) return each.hear(each.event, ParseJson(reply));
    FAIL() << event;
}

struct GameSocketManagerTest : testing::Test {
    GameApp app;
    SocketPeer peer;
    TestServer server;

    GameSocketManagerTest() {
        app.Add<APIHandler>();
        app.Add<SocialManager>();
        app.Add<GameSocketManager>();
        // Both addresses must be set before a test asks for anything: LoadTeam uses the first, and
        // the sign-in after the login event goes to the second.
        APIConstants::API_URL_CONFIG = server.Url("/apix");
        APIConstants::API_SOCKET_URL = peer.Url();
    }
    /// The backend says that this is the player's team.
    void LoadTeam(int id) {
        // The values of team_info and mem are JSON text inside JSON, so the inner quotes carry
        // backslashes, which the raw string keeps as they stand.
        server.On("/apix/team_me", {.body = R"({"status":0,"data":{"team_info":"{\"id\":)" + std::to_string(id) +
                                            R"(,\"join_status\":0}","mem":"[]"}})"});
        bool isThere = false;
        SocialManager::Instance()->LoadTeamDatas([&] { isThere = true; }, true);
        // The callback writes to a local variable, so the method has to wait for it before it
        // returns. Afterwards the new team is known to the next step of the test.
        app.Await([&] { return isThere; });
    }
    // Looks for a part of a packet among those the peer has heard, whatever their order. An
    // earlier packet counts as well, which is why the tests search for text with the team's number
    // in it.
    bool HasHeard(const std::string& part) const {
        for (const std::string& packet : peer.Heard())
            if (packet.find(part) != packet.npos) return true;
        return false;
    }
};

}  // namespace

TEST_F(GameSocketManagerTest, FollowsThePlayerFromTeamToTeam) {
    // The team is loaded before the login, so that the join after the confirmation can name team
    // 3.
    LoadTeam(3);
    const APILoginResult signedIn;
    EventManager::RaiseAfterLoginEvent(&signedIn, false);
    app.Await([&] { return HasHeard("user_connect_socket"); });
    peer.Say(R"(["user_connect_socket_result",{"status":0}])");
    app.Await([&] { return HasHeard(R"(["team_join_topic","{\"team_id\":3}"])"); });

    LoadTeam(8);
    app.Await([&] { return HasHeard(R"(["team_leave_topic","{\"team_id\":3}"])"); });
    // Not awaited: once the leave for team 3 has arrived, the join for team 8 must have arrived
    // too.
    EXPECT_TRUE(HasHeard(R"(["team_join_topic","{\"team_id\":8}"])"));

    int lines = 0;
    EventManager::onNewMsgRecieveEvent->Add([&](const MessageData&) { ++lines; });
    peer.Say(R"(["user_connect_socket_result",{"status":0}])");  // as after each new connection
    peer.Say(R"(["team_chat_send_message_result",{"status":0,"data":{"msg":"Hello"}}])");
    app.Await([&] { return lines > 0; });
    // Gives a second delivery time to show itself. If the repeated confirmation hooked the
    // listeners up twice, the one chat line would be counted as two.
    app.Run(0.1);
    EXPECT_EQ(lines, 1);
}

TEST_F(GameSocketManagerTest, HelpIsPaidOnlyWhenItWasTaken) {
    DataModel& data = DataManager::GetDataModel();
    data.currency.SetBooster(BOOST_TYPE::TEFLON, 2);
    // The cases compare with this amount, so the coins the player starts with don't matter.
    const int before = DataManager::Instance()->GetNewestResData().Coins();
    std::vector<int> errors;
    EventManager::onAcceptItemResultEvent->Add(
        [&](const MessageData& message) { errors.push_back(message.msg_error); });

    // The numbers are totals after each case, not changes. The heart brings 100 coins; the boost
    // brings 200 more, which makes 300, and takes one of the two boosters. The last four replies
    // are refused or malformed, so 300 and 1 must stay.
    const struct {
        const char *event, *reply;
        int coins, boosters;
    } cases[] = {
        {"team_accept_request_heart_result", R"({"status":0,"data":{"request_id":5}})", 100, 2},
        {"team_accept_request_boost_result", R"({"status":0,"data":{"object_type":1}})", 300, 1},
        {"team_accept_request_boost_result", R"({"status":1,"data":{"object_type":1,"msg":"full"}})", 300, 1},
        {"team_accept_request_heart_result", R"({"status":"0","data":{"request_id":5}})", 300, 1},  // no number
        {"team_accept_request_heart_result", R"({"status":0,"data":{}})", 300, 1},
        {"team_accept_request_heart_result", R"({"status":0,"data":[7]})", 300, 1},
    };
    for (const auto& each : cases) {
        Hear(each.event, each.reply);
        EXPECT_EQ(DataManager::Instance()->GetNewestResData().Coins() - before, each.coins) << each.reply;
        EXPECT_EQ(data.currency.GetBooster(BOOST_TYPE::TEFLON), each.boosters) << each.reply;
    }
    // Six replies but four events: two of them raise none at all.
    EXPECT_EQ(errors, (std::vector<int>{0, 0, 1, 1}));
}

TEST_F(GameSocketManagerTest, WhatTheServerSaysReachesTheScreens) {
    std::string heard;
    // Closing each id with a semicolon shows the order and that the first reply, whose data is no
    // list, adds nothing.
    EventManager::onTeamHasRemoveEvent->Add([&](const std::vector<int>& ids) {
        for (const int id : ids) heard += std::to_string(id) + ";";
    });
    EventManager::onGetRequestTimeEvent->Add([&](DateTime boost, DateTime heart, DateTime now) {
        heard += boost == now ? "free," : "wait,";
        heard += heart > now ? "wait;" : "free;";
    });
    Hear("team_has_request_remove_result", R"({"status":0,"data":{}})");
    Hear("team_has_request_remove_result", R"({"status":0,"data":[5,9]})");
    // The reply has no time for the boost, which then equals the server's time and reads as free.
    // The heart's 16:00 lies after 12:00, so it has to wait. The reply after this one lacks the
    // times and raises no event.
    Hear("team_user_request_time_result",
         R"({"status":0,"data":{"data":{"time_server":"2024/03/07 12:00:00","heart":"2024/03/07 16:00:00"}}})");
    Hear("team_user_request_time_result", R"({"status":0,"data":{}})");
    EXPECT_EQ(heard, "5;9;free,wait;");
}

TEST_F(GameSocketManagerTest, WhatComesToNothingIsNamedInTheLog) {
    std::string told;
    Log::Written->Add([&](const Log::Entry& entry) { told += entry.text + "\n"; });
    const struct {
        const char *event, *reply, *reason;
    } cases[] = {
        {"team_chat_send_message_result", R"({"status":0,"data":{"msg":"Hello"}})", "request_type"},
        {"team_chat_send_message_result", R"({"status":0,"data":{"msg":"Hello","request_type":12}})", "12 is unknown"},
        {"team_chat_send_message_result", R"({"status":7,"msg":"muted","data":{}})", "status 7 muted"},
        {"team_chat_send_message_result", R"({"data":{"msg":"Hello"}})", "refused"},
        {"team_has_request_change_result", R"({"status":0,"data":{}})", "empty"},
        {"team_get_current_message_result", R"({"status":0,"data":{"msg":"Hello"}})", "list"},
        {"team_get_current_message_result", R"({"status":0,"data":[{"request_type":12},{"msg":"Hi"}]})",
         "12 is unknown"},
    };
    std::vector<std::string> heard;
    EventManager::onNewMsgRecieveEvent->Add([&](const MessageData& message) { heard.push_back(message.msg); });
    EventManager::onGetChatCurrentMsgEvent->Add([&](const std::vector<MessageData>& messages) {
        for (const MessageData& message : messages) heard.push_back(message.msg);
    });
    for (const auto& each : cases) {
        told.clear();
        Hear(each.event, each.reply);
        // Both the event's name and the reason must be in what was logged for this case; clearing
        // the text first keeps earlier cases out.
        EXPECT_TRUE(told.find(each.event) != told.npos && told.find(each.reason) != told.npos)
            << each.reply << ": " << told;
    }
    // A message without request_type is logged but still delivered, which gives Hello once. In the
    // list, the entry of unknown type 12 is left out and the one after it still arrives as Hi.
    EXPECT_EQ(heard, (std::vector<std::string>{"Hello", "Hi"}));
}
