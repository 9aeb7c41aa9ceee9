/*
 * Starts a backend in the test and talks to it over real connections, as the game does. HTTP
 * requests go through the game's own client while the app is stepped; the team socket is read and
 * written by Wire, one text message at a time. Wire blocks while it waits, so each Hear needs an
 * answer that is due.
 */
#include <boost/asio/connect.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/websocket.hpp>

#include "engine/net/Http.h"
#include "support/TestBackend.h"

namespace {

/// As the game's client speaks, text by text.
class Wire {
public:
    explicit Wire(const std::string& url) {
        // The last colon is the one before the port: an address ending in ":8080" leaves "8080".
        const std::string port = url.substr(url.rfind(':') + 1);
        stream.next_layer().connect(
            {boost::asio::ip::address_v4::loopback(), static_cast<std::uint16_t>(std::stoi(port))});
        stream.handshake("127.0.0.1", "/socket.io/?EIO=4&transport=websocket");
    }
    void Say(const std::string& text) { stream.write(boost::asio::buffer(text)); }
    std::string Hear() {
        boost::beast::flat_buffer buffer;
        stream.read(buffer);
        return boost::beast::buffers_to_string(buffer.data());
    }

private:
    boost::asio::io_context context;
    // Declared after the context it runs on, so that it is built later and destroyed earlier.
    boost::beast::websocket::stream<boost::asio::ip::tcp::socket> stream{context};
};

}  // namespace

TEST(BackendServerTest, TheGameAsksOverHttpOnTheSteppedClock) {
    TestApp app;
    TestBackend backend;
    // Gives the parsed body for status 200 and otherwise the bare status as a number, so 404 can
    // be compared directly.
    const auto ask = [&](const std::string& operation) {
        const HttpCall call = Http::Post(backend.Url() + "/" + operation).Field("device_id", "a+b &=%").Send();
        app.Await([&] { return call.IsDone(); });
        return call.Status() == 200 ? ParseJson(call.Body()) : JsonValue(call.Status());
    };
    app.Run(60);
    backend.Shift(3600);
    // One minute run and one hour shifted lead from 12:00 to 13:01; the cut at 16 characters drops
    // the seconds.
    EXPECT_EQ(ask("event_get_event_this_week")["data"]["time_server"].Text().substr(0, 16), "2024/03/07 13:01");
    EXPECT_EQ(ask("no_such_operation"), JsonValue(404));
    EXPECT_EQ(ask("country")["status"].Text(), "success");
    EXPECT_EQ(ask("user_sync_data")["data"]["need_relogin"], JsonValue(1));
    backend.Spoil("utc", [](TestServer::Answer& answer) { answer.status = 502; });
    EXPECT_EQ(ask("utc"), JsonValue(502));
}

TEST(BackendServerTest, TheTeamSocketSpeaksSocketIo) {
    TestApp app;
    TestBackend backend;
    Wire wire(backend.SocketUrl());
    // The session id differs, so the comparison stops after its key.
    EXPECT_EQ(wire.Hear().substr(0, 8), R"(0{"sid":)");
    wire.Say("40");
    EXPECT_EQ(wire.Hear().substr(0, 9), R"(40{"sid":)");
    wire.Say(R"(42["user_connect_socket","{\"device_id\":\"nobody\",\"user_id\":5}"])");
    EXPECT_EQ(wire.Hear(), R"(42["user_connect_socket_result",{"status":1,"msg":"Server/SignInAgain",)"
                           R"("data":{"need_relogin":1}}])");
    wire.Say("2");
    EXPECT_EQ(wire.Hear(), "3");
    wire.Say("41");
    EXPECT_THROW(wire.Hear(), std::exception) << "the server has closed it";
}
