#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "base/Json.h"

namespace engine {

/// A lasting connection on which both sides raise named events (Socket.IO, over a WebSocket only):
///
///     SocketIo socket("https://example.org/socket.io/");
///     socket.On("connect", [&](const JsonValue&) { socket.Emit("hello", "Ada"); });
///     socket.On("news", [](const JsonValue& news) { Show(news.Text()); });
///     socket.Open();
///
/// "connect" is raised at the first and at every later connection; a lost one is tried again after the delay. All
/// handlers run in the phase of the frame in which results from outside arrive, never inside a call of this class.
class SocketIo {
public:
    struct Options {
        double reconnectDelay = 2;  ///< in real seconds
    };
    /// Gets what came with the event, a missing value if nothing did.
    using Handler = std::function<void(const JsonValue& value)>;
    /// Between the JSON text of a packet and the list of its values: the event's name and what comes with it.
    using Encode = std::function<std::string(const JsonValue& values)>;
    using Decode = std::function<JsonValue(std::string_view text)>;

    explicit SocketIo(std::string url, Options options = {2});
    ~SocketIo();
    SocketIo(const SocketIo&) = delete;
    SocketIo& operator=(const SocketIo&) = delete;

    /// Does nothing while it is open or tries to be.
    void Open();
    void Close();
    bool IsConnected() const;

    /// One handler an event; a later one takes its place.
    void On(const std::string& name, Handler handler);
    void Off(const std::string& name);
    /// The connection stays, and nobody hears of it.
    void OffAll();

    /// While there is no connection, this only writes a line into the log.
    void Emit(const std::string& name, JsonValue value);
    void SetCodec(Encode encode, Decode decode);

    /// Called by the App in each frame: brings the connections forward and raises what has arrived.
    static void Poll();

private:
    class Session;
    std::shared_ptr<Session> session;
};

}  // namespace engine
