#pragma once

#include <memory>
#include <optional>
#include <string>

namespace engine {

/// One connection over which both sides send texts, `ws://` or `wss://`. It begins to connect when it is made, ends
/// when it is destroyed, and is never renewed.
class WebSocket {
public:
    enum class State { Connecting, Open, Closed };

    explicit WebSocket(const std::string& url);
    ~WebSocket();
    WebSocket(const WebSocket&) = delete;
    WebSocket& operator=(const WebSocket&) = delete;

    State GetState() const;
    /// Why it has closed.
    const std::string& Problem() const;

    void Send(std::string text);
    /// The oldest text that has arrived, also after the end.
    std::optional<std::string> Receive();

    /// Brings all connections forward.
    static void Poll();

private:
    class Wire;
    template <class Stream>
    class WireOver;
    struct News;

    std::shared_ptr<News> news;
    std::weak_ptr<Wire> wire;  // it belongs to the network, which may end first
};

}  // namespace engine
