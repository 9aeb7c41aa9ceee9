/*
 * Asks a made-up operation and checks that each question ends in one callback, with a record or a
 * failure, whatever the server sends. The fixture's Ask turns either outcome into text in heard,
 * which the tests compare. Further tests look at the form that is sent, at an asker destroyed
 * before the answer, and at what the handler asks by itself when it is added.
 */
#include "backend/client/Ask.h"

#include <set>

#include "backend/BackendTest.h"
#include "data/account/DataLoginUtils.h"

namespace {

struct Soup {
    int bowls = 0;
    void Fields(auto& f) { f("bowls", bowls); }
};

// After the operation's name and the choice of who asks come the names of the form's fields, in
// the order of the template's types after the record: kind is a text, salt an optional number,
// guests a list.
constexpr APIOperation<Soup, std::string, std::optional<int>, std::vector<int>> CookSoup{"soup", APIAsker::LoginName,
                                                                                         "kind", "salt", "guests"};

struct AskTest : BackendTest {
    std::string heard;

    // This name hides the free function, hence the :: in the call. Salt is left unset.
    void Ask(const Ref<Referable>& asker) {
        ::Ask(
            asker, CookSoup("leek & potato", {}, {4, 17}),
            [this](const Soup& soup) { heard += std::to_string(soup.bowls) + " bowls;"; },
            [this](const APIFailure& failure) {
                heard += std::to_string(failure.status) + " " + failure.Message();
                // Only a refusal adds a second space and the "left" text. So "200  ;" is a refusal
                // without a message, while "200 ;" is a reply that couldn't be read.
                if (failure.IsRefused()) heard += " " + failure.reply->data["left"].Text();
                heard += ";";
            });
    }
};

}  // namespace

TEST_F(AskTest, EndsInOneCallWhateverIsAnswered) {
    const struct {
        TestServer::Answer answer;
        std::string heard;
    } cases[] = {
        {{.body = R"({"status": 0, "data": {"bowls": 3}})"}, "3 bowls;"},
        {{.body = R"({"status": "0", "data": {}})"}, "0 bowls;"},
        {{.body = R"({"status": "0", "data": []})"}, "0 bowls;"},
        {{.body = R"({"status": "success", "data": {"bowls": 3}})"}, "200  ;"},
        {{.body = R"({"status": 1, "msg": "no_leek", "data": {"left": "2 potatoes"}})"}, "200 no_leek 2 potatoes;"},
        {{.body = R"({"status": 0, "data": {"bowls": "many"}})"}, "200 ;"},
        {{.body = R"({"data": {"bowls": 3}})"}, "200 ;"},
        {{.body = "<html>Welcome to our hotel</html>"}, "200 ;"},
        {{.body = ""}, "200 ;"},
        {{.status = 502, .body = R"({"status": 0, "data": {"bowls": 3}})"}, "502 ;"},
        {{.body = R"({"status": 0, "data": {"bowls": 3}})", .cut = true}, "0 ;"},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.answer.body);
        heard.clear();
        server.On("/apix/soup", each.answer);
        Ask(&*APIHandler::Instance());
        // The callback mustn't run inside Ask, even for an answer that is ready at once.
        EXPECT_EQ(heard, "");
        app.Await([&] { return !heard.empty(); });
        // Gives a second callback time to show up; it would lengthen the text compared below.
        app.Run(0.1);
        EXPECT_EQ(heard, each.heard);
        app.TakeErrors();
    }
    APIConstants::API_URL_CONFIG = std::string();
    heard.clear();
    Ask(&*APIHandler::Instance());
    app.Run(0.1);
    // Without an address the question fails with status 0, like the answer that was cut.
    EXPECT_EQ(heard, "0 ;");
}

TEST_F(AskTest, TheFormSaysWhoAsks) {
    DataLoginUtils::SetSyncDeviceId("phone");
    DataLoginUtils::SetSyncUserId(7);
    DataLoginUtils::SetSyncLoginType(0);
    Ask(&*APIHandler::Instance());
    app.Await([&] { return !heard.empty(); });
    // Values are percent-encoded, the list goes as the JSON text [4,17], and the unset salt is
    // left out altogether.
    EXPECT_EQ(server.Requests().at(0).body,
              "device_id=phone&user_id=7&username=phone&login_type=0&kind=leek%20%26%20potato&guests=%5B4%2C17%5D");
}

TEST_F(AskTest, AnOperationThatTheServerLacksIsNamedInTheLog) {
    std::string logged;
    Log::Written->Add([&](const Log::Entry& entry) { logged += entry.text; });
    // No answer is set for this path, so the server says 404.
    Ask(&*APIHandler::Instance());
    app.Await([&] { return !heard.empty(); });
    EXPECT_EQ(heard, "404 ;");
    EXPECT_NE(logged.find("\"soup\""), logged.npos) << logged;
}

TEST_F(AskTest, AnAskerWhoIsGoneHearsNothing) {
    server.On("/apix/soup", {.body = R"({"status": 0})"});
    {
        // Destroyed at the end of the block, while its question is still open.
        Referable screen;
        Ask(&screen);
    }
    Ask(&*APIHandler::Instance());
    app.Await([&] { return !heard.empty(); });
    app.Run(0.1);
    // One text, not two: the second question's answer shows that the server replies, and the extra
    // time lets a late first one appear.
    EXPECT_EQ(heard, "0 bowls;");
}

TEST(APIHandlerTest, AsksForTheEventAndTheTrophiesAtOnce) {
    GameApp app;
    TestServer server;
    APIConstants::API_URL_CONFIG = server.Url("/apix");
    app.Add<APIHandler>();
    app.Await([&] { return server.Requests().size() == 2; });
    // A set, because the order of the two requests doesn't matter.
    std::set<std::string> asked;
    for (const auto& request : server.Requests()) asked.insert(request.path);
    EXPECT_EQ(asked, (std::set<std::string>{"/apix/event_get_event_this_week", "/apix/user_trophy_get"}));
}
