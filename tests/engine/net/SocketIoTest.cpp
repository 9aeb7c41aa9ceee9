/*
 * Drives a Socket.IO client against a scripted peer in the same process, and checks the URL parser
 * beside it. The handlers for "connect" and "news" put what arrives into a counter and a string,
 * while the peer keeps the raw frames it heard. Frames must be run for either side to get on, so
 * tests wait with Await and let time pass with Run.
 */
#include "net/SocketIo.h"

#include <gtest/gtest.h>

#include "base/Error.h"
#include "net/Url.h"
#include "support/SocketPeer.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

struct SocketIoTest : testing::Test {
    TestApp app;
    SocketPeer peer;
    SocketIo socket{peer.Url()};
    int connections = 0;
    std::string news;

    SocketIoTest() {
        socket.On("connect", [this](const JsonValue&) { ++connections; });
        socket.On("news", [this](const JsonValue& value) { news += ToText(value) + ";"; });
    }
    void Connect() {
        socket.Open();
        app.Await([&] { return socket.IsConnected(); });
    }
};

}  // namespace

TEST_F(SocketIoTest, BothSidesRaiseEvents) {
    socket.Emit("early", 1);  // there is no connection, so nobody hears it
    Connect();
    // A second Open on a live connection must not connect again; the count of 1 at the end depends
    // on it.
    socket.Open();
    socket.Emit("hello", JsonValue::Object{{"name", "Ada"}});
    peer.Say(R"(["news",{"soup":3}])");
    // In the protocol a bare "2" is a ping, which the client has to answer with the "3" expected
    // below.
    peer.Send("2");
    peer.Say(R"(["unheard",1])");
    peer.Say(R"(["news"])");
    // An event without a value may read as nothing or as null, so the wait accepts both endings.
    app.Await([&] { return news.ends_with(";;") || news.ends_with("null;"); });
    EXPECT_TRUE(news.starts_with(R"({"soup":3};)")) << news;
    app.Await([&] { return peer.Heard().size() == 3; });
    EXPECT_EQ(peer.Heard(), (std::vector<std::string>{"40", R"(42["hello",{"name":"Ada"}])", "3"}));
    EXPECT_EQ(connections, 1);
}

TEST_F(SocketIoTest, WhoTalksWithoutEndHoldsUpNoFrame) {
    Connect();
    constexpr std::size_t all = 5000, most = 200;
    for (std::size_t i = 0; i < all; ++i) peer.Say(R"(["news",1])");
    std::size_t mostInAFrame = 0;
    // One event appends "1;", two characters, so 5000 events make 10000, and half of what a frame
    // adds is its number of events.
    while (news.size() < 2 * all) {
        const std::size_t before = news.size();
        app.app.Step(0.0001);  // so that the silence before the first one stays short
        mostInAFrame = std::max(mostInAFrame, (news.size() - before) / 2);
    }
    EXPECT_LE(mostInAFrame, most);
}

TEST_F(SocketIoTest, ALostConnectionComesBackAfterTheDelay) {
    Connect();
    peer.Break();
    app.Await([&] { return !socket.IsConnected(); });
    // After 1.5 seconds the peer still knows just the first greeting; at 2.1 the client may try
    // again, so the delay lies between.
    app.Run(1.5);
    EXPECT_EQ(peer.Heard().size(), 1u);
    app.Run(0.6);
    app.Await([&] { return connections == 2; });

    socket.Close();
    EXPECT_FALSE(socket.IsConnected());
    // A connection closed on purpose stays closed, well past the delay that brought the lost one
    // back.
    app.Run(5);
    EXPECT_EQ(connections, 2);
}

TEST_F(SocketIoTest, AServerThatFallsSilentIsLeft) {
    Connect();
    // The peer sends no pings here: 44 seconds of silence are borne, 46 are not.
    app.Run(44);
    EXPECT_TRUE(socket.IsConnected());
    app.Run(2);
    EXPECT_FALSE(socket.IsConnected());
}

TEST_F(SocketIoTest, AServerThatNeverGreetsIsTriedAgain) {
    peer.ungreeted = 1;
    socket.Open();
    // The first attempt has reached the peer but gets no greeting; the client must give it up by
    // itself within the 61 seconds that follow.
    app.Await([&] { return peer.ungreeted == 0; });
    app.Run(61);
    app.Await([&] { return socket.IsConnected(); });
}

TEST_F(SocketIoTest, WithoutHandlersItIsDeafButStaysOpen) {
    Connect();
    socket.OffAll();
    peer.Say(R"(["news",1])");
    // Text that is no JSON list must not end the connection, which the answered ping after it
    // proves.
    peer.Say("no list");
    peer.Send("2");
    app.Await([&] { return peer.Heard().size() == 2; });
    EXPECT_EQ(news, "");
    EXPECT_TRUE(socket.IsConnected());
    app.TakeErrors();
}

TEST_F(SocketIoTest, AHandlerMayEndTheConnection) {
    auto other = std::make_unique<SocketIo>(peer.Url());
    // The handler destroys the socket that is calling it, so the socket may not touch its own
    // members once the handler returns; the second run afterwards gives leftovers a chance to
    // show.
    other->On("connect", [&](const JsonValue&) { other.reset(); });
    other->Open();
    app.Await([&] { return !other; });
    app.Run(1);
}

TEST(UrlTest, IsTakenApart) {
    const Url plain = Url::Parse("http://127.0.0.1:8177/socket.io/?a=1");
    EXPECT_EQ(plain.host + "|" + plain.port + "|" + plain.path, "127.0.0.1|8177|/socket.io/?a=1");
    const Url secure = Url::Parse("wss://example.org");
    EXPECT_EQ(secure.host + "|" + secure.port + "|" + secure.path, "example.org|443|/");
    EXPECT_TRUE(secure.isSecure);
    // Refused are a missing or foreign scheme, an empty host, a space in the host, a port that is
    // no number, and a line break, which would cut an HTTP request line in two.
    for (const char* wrong :
         {"", "example.org", "ftp://a", "http://", "http://a b/", "http://a:x/", "http://a/\r\nX: y"})
        EXPECT_THROW(Url::Parse(wrong), Error) << wrong;
}
