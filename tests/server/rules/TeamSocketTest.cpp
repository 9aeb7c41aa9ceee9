/*
 * Plays chat, help requests and joining over the socket, with the rules running in the test
 * itself. A Member signs in when it is built, joins a team through Get, then connects and talks
 * through Say. What the backend sends it piles up in heard until Take removes it by event name, so
 * the tests look at new messages only. To let time pass, they raise rules.now and call Step on the
 * backend, which is when the other players act and old requests go.
 */
#include "support/Phone.h"

namespace {

/// A phone whose player is connected and listens to its team.
struct Member : Phone {
    // Event names and replies in the order they came, filled by the callback that Connect hands
    // over.
    std::vector<std::pair<std::string, JsonValue>> heard;
    // Identifies the socket in Say, so Connect has to run first.
    int connection = 0;

    Member(TestRules& on, const std::string& device) : Phone(on, device) { SignIn(); }
    // The callback keeps a pointer to this Member, so the object must stay where it is for as long
    // as the backend may call it.
    void Connect() {
        connection = backend().Connect(
            [this](const std::string& event, const JsonValue& reply) { heard.emplace_back(event, reply); });
        Say("user_connect_socket", {{"device_id", name}, {"user_id", user}});
    }
    // Joining comes before the socket, and the topic after it. The answers to these steps are
    // dropped at the end, so a test starts with an empty list. The form carries the team as text,
    // the topic message as a number.
    void Join(const std::string& team) {
        Get("team_join", {{"team_id", team}});
        Connect();
        Say("team_join_topic", {{"team_id", std::stoi(team)}});
        heard.clear();
    }
    void Say(const std::string& event, JsonValue::Object payload = {}) {
        backend().Hear(connection, event, std::move(payload));
    }
    /// What came under that name since the last time.
    std::vector<JsonValue> Take(const std::string& event) {
        // Copies the matching replies out first and erases them afterwards; other events stay in
        // heard in their old order.
        std::vector<JsonValue> replies;
        for (const auto& [heardEvent, reply] : heard)
            if (heardEvent == event) replies.push_back(reply);
        std::erase_if(heard, [&](const auto& each) { return each.first == event; });
        return replies;
    }
    // Counts the mails marked as help. Reading doesn't use them up here, so the number is a
    // running total for the whole test.
    std::size_t Helps() const {
        std::size_t count = 0;
        const JsonValue mails = Get("email_user_get");
        for (const JsonValue& mail : mails.Items()) count += mail["tracking_location"].Text() == "HELP_SOCIAL";
        return count;
    }
};

/// An open one without conditions; the other players have founded it.
const std::string team = "2";

}  // namespace

TEST(TeamSocketTest, AChatLineReachesTheMembersAlone) {
    TestRules rules;
    Member ann(rules, "ann"), bob(rules, "bob"), thief(rules, "thief");
    ann.Join(team);
    bob.Join(team);
    // Bob joined after Ann's list was cleared, so whatever his arrival sent her goes now.
    ann.heard.clear();
    // The thief gives Ann's user id with his own device id. The connection is refused with status
    // 1, and asking for the topic all the same gets him neither an answer nor a chat line: his
    // list is still empty below.
    thief.user = ann.user;
    thief.Connect();
    EXPECT_EQ(thief.Take("user_connect_socket_result")[0]["status"], JsonValue(1));
    thief.Say("team_join_topic", {{"team_id", std::stoi(team)}});

    // The payload names player 501 as the sender, yet both members must see Ann's id: the sender
    // follows from the connection.
    ann.Say("team_chat_send_message", {{"msg", "Hello!"}, {"user_id", 501}});
    for (Member* member : {&ann, &bob}) {
        const auto lines = member->Take("team_chat_send_message_result");
        ASSERT_EQ(lines.size(), 1u);
        EXPECT_EQ(lines[0]["data"]["msg"].Text(), "Hello!");
        EXPECT_EQ(lines[0]["data"]["user_id"], JsonValue(ann.user)) << "whatever the payload says";
    }
    EXPECT_TRUE(thief.heard.empty());
    // 300 characters are too many. Bob's list of messages still ends with "Hello!", so a refused
    // line isn't kept either.
    ann.Say("team_chat_send_message", {{"msg", std::string(300, 'x')}});
    EXPECT_EQ(ann.Take("team_chat_send_message_result")[0]["msg"].Text(), "Server/MessageLength");
    bob.Say("team_get_current_message");
    // The list runs from the oldest to the newest, which is why the chat line is at the back and
    // the joining at the front.
    const JsonValue messages = bob.Take("team_get_current_message_result")[0]["data"];
    EXPECT_EQ(messages.Items().back()["msg"].Text(), "Hello!");
    EXPECT_EQ(messages.Items().front()["request_type"], JsonValue(6)) << "somebody has joined";
}

TEST(TeamSocketTest, TeamMatesHelpOnceEach) {
    TestRules rules;
    Member ann(rules, "ann"), bob(rules, "bob");
    ann.Join(team);
    bob.Join(team);
    ann.heard.clear();
    ann.Say("team_send_request_heart");
    // The id is known only from what Bob hears. If nothing came, at(0) throws and ends the test
    // here.
    const JsonValue request = bob.Take("team_has_request_change_result").at(0)["data"]["request_id"];
    ann.Say("team_send_request_heart");
    // Both replies are still in Ann's list, so the refusal of the second request is at index 1.
    EXPECT_EQ(ann.Take("team_send_request_heart_result").at(1)["msg"].Text(), "Server/AskedTooSoon");
    ann.Say("team_user_request_time");
    EXPECT_EQ(ann.Take("team_user_request_time_result")[0]["data"]["data"]["heart"].Text(), "2024/03/07 16:00:00");

    // The first pass is accepted, the second refused. Bob's id is in accepted_users just once both
    // times, and the outer and the inner message agree.
    for (const char* refusal : {"", "Server/HelpedBefore"}) {
        bob.Say("team_accept_request_heart", {{"request_id", request}});
        const JsonValue reply = bob.Take("team_accept_request_heart_result")[0];
        EXPECT_EQ(reply["msg"].Text(), refusal);
        EXPECT_EQ(reply["data"]["msg"].Text(), refusal);
        EXPECT_EQ(reply["data"]["accepted_users"].Text(), "[\"" + std::to_string(bob.user) + "\"]");
    }
    ann.Say("team_accept_request_heart", {{"request_id", request}});
    EXPECT_EQ(ann.Take("team_accept_request_heart_result")[0]["msg"].Text(), "Server/YourOwnRequest");
    // Bob tried twice and Ann once, but only Bob's first try brought a mail.
    EXPECT_EQ(ann.Helps(), 1u);
    // Neither number is accepted. The second is 1,099,511,627,776, which would become 0 if it were
    // cut down to 32 bits, so it has to be checked at full width.
    for (const std::int64_t booster : {std::int64_t{99}, std::int64_t{1} << 40}) {
        ann.Say("team_send_request_boost", {{"boost_id", booster}});
        EXPECT_EQ(ann.Take("team_send_request_boost_result").at(0)["status"], JsonValue(1));
    }

    // After 86,400 seconds a step announces that the request is gone. The list holds this one id,
    // so the refused boosters left no requests behind.
    rules.now = rules.now + 24 * 3600;
    rules.backend->Step();
    EXPECT_EQ(ann.Take("team_has_request_remove_result").at(0)["data"], JsonValue(JsonValue::List{request}));
}

TEST(TeamSocketTest, NobodyPlaysAlone) {
    TestRules rules;
    Member ann(rules, "ann");
    ann.Join(team);
    ann.Say("team_send_request_heart");
    // One step a second for an hour, so that the moment of the first help can be narrowed down.
    for (int second = 0; second < 3600; ++second) {
        rules.now = rules.now + 1;
        rules.backend->Step();
        // The clock has already moved when this is checked: at 18 it is 19 seconds since the
        // request, and nobody has helped so soon.
        if (second == 18) {
            EXPECT_EQ(ann.Helps(), 0u);
        }
    }
    EXPECT_EQ(ann.Helps(), 3u);
    EXPECT_FALSE(ann.Take("team_chat_send_message_result").empty()) << "somebody says something";
    // A request that isn't filled stays for a day, as the test above shows, so one removed within
    // this hour must have got its three helps.
    EXPECT_EQ(ann.Take("team_has_request_remove_result").size(), 1u) << "it had all it wanted";
}

TEST(TeamSocketTest, HelpComesWhenSomebodyIsFreeToGiveIt) {
    TestRules rules;
    Member ann(rules, "ann");
    // Ann's own team starts with her as its only member, so at first nobody can answer the
    // request.
    ann.Get("team_create",
            {{"team_name", "Alone"}, {"team_type", "0"}, {"team_avatar_id", "1"}, {"require_star", "0"}});
    ann.Connect();
    ann.Say("team_send_request_boost", {{"boost_id", 1}});
    for (int minute = 0; minute < 60; ++minute) {  // meanwhile others join
        rules.now = rules.now + 60;
        rules.backend->Step();
    }
    EXPECT_EQ(ann.Helps(), 1u);
}

TEST(TeamSocketTest, AFoundedTeamDrawsOnlySoManyOthers) {
    TestRules rules;
    Member ann(rules, "ann");
    // Kept in a variable because the edit below sends it again with the type changed and the id
    // added.
    Phone::Form form{{"team_name", "Alone"}, {"team_type", "1"}, {"team_avatar_id", "1"}, {"require_star", "0"}};
    ann.Get("team_create", form);
    ann.Connect();
    // Steps the backend thirty times without moving the clock, then asks for the team afresh. The
    // team comes as JSON text inside the reply and needs parsing of its own.
    const auto later = [&] {
        for (int visit = 0; visit < 30; ++visit) rules.backend->Step(true);
        return ParseJson(ann.Get("team_me")["team_info"].Text());
    };
    const JsonValue closed = later();
    // Thirty visits leave no more than 11 requests waiting, since the owner answers none.
    EXPECT_EQ(closed["request"].Int(), 11) << "nobody answers them";

    form["team_type"] = "0";
    form["team_id"] = closed["id"].Text();
    ann.Get("team_edit", form);
    // Ann and 11 others make 12, the same limit as for the requests, although thirty more visits
    // were made.
    EXPECT_EQ(later()["member"].Int(), 12) << "now they come in by themselves";
}

TEST(TeamSocketTest, TeamMatesDontRepeatWhatWasJustSaid) {
    TestRules rules;
    Member ann(rules, "ann");
    ann.Join(team);
    std::vector<std::string> said;
    while (said.size() < 40) {
        rules.backend->Step(true);
        for (const JsonValue& line : ann.Take("team_chat_send_message_result")) {
            const std::string text = line["data"]["msg"].Text();
            // Starts at the last four lines, or at the beginning while there are fewer: with two
            // lines said, min(4, 2) goes back two. The new line is added only after the count,
            // because push_back may invalidate this iterator.
            const auto recent = said.end() - std::min<std::ptrdiff_t>(4, std::ssize(said));
            EXPECT_EQ(std::count(recent, said.end(), text), 0) << text;
            said.push_back(text);
        }
    }
}

TEST(TeamSocketTest, AClosedTeamLetsThePlayerIn) {
    // The request to join is made before the restart and answered after it, so it has to outlast
    // the server.
    for (const bool serverStopped : {false, true}) {
        SCOPED_TRACE(serverStopped);
        TestRules rules;
        Member ann(rules, "ann");
        const JsonValue teams = ann.Get("team_top_global");
        // A copy under its own name, so that the iterator found and all.end() belong to the same
        // list.
        const auto all = teams.Items();
        // Type 1 makes the player wait for an answer; no stars are required because this Member
        // has sent none.
        const auto closed = std::ranges::find_if(all, [](const JsonValue& each) {
            return each["type"] == JsonValue(1) && each["require_star"] == JsonValue(0);
        });
        ASSERT_NE(closed, all.end());
        ann.Get("team_join", {{"team_id", (*closed)["id"].Text()}});
        if (serverStopped) rules.Restart();
        ann.Connect();
        rules.backend->Step();
        rules.backend->Step(true);
        EXPECT_EQ(ann.Take("team_accept_request_join_result").size(), 1u);
        // Status 0 is a member; somebody still waiting would have 1.
        EXPECT_EQ(ParseJson(ann.Get("team_me")["team_info"].Text())["join_status"], JsonValue(0));
    }
}
