#pragma once

#include <atomic>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

#include "server/WebServer.h"

/// The other end of a `SocketIo`, which says only what the test lets it say: `peer.Say(R"(["news",1])");`.
class SocketPeer {
public:
    std::string Url() const { return server.Url("/socket.io/"); }
    /// So many connections are opened and never greeted.
    std::atomic<int> ungreeted = 0;

    /// An event, as the list of its name and what comes with it.
    void Say(const std::string& event) { Send("42" + event); }
    void Send(const std::string& packet) {
        const std::lock_guard lock(mutex);
        if (const auto open = socket.lock()) open->Send(packet);
    }
    /// The connection breaks.
    void Break() {
        const std::lock_guard lock(mutex);
        if (const auto open = socket.lock()) open->Close();
    }
    /// All packets that came so far.
    std::vector<std::string> Heard() const {
        const std::lock_guard lock(mutex);
        return heard;
    }

private:
    void Reply(const std::string& packet) {
        if (const auto open = socket.lock()) open->Send(packet);
    }
    WebServer::Hearer Open(const std::shared_ptr<WebServer::Socket>& opened) {
        const std::lock_guard lock(mutex);
        socket = opened;
        if (ungreeted > 0)
            --ungreeted;
        else
            opened->Send(R"(0{"sid":"a","pingInterval":25000,"pingTimeout":20000})");
        return [this](const std::string& text) {
            const std::lock_guard held(mutex);
            heard.push_back(text);
            if (text == "40") Reply(R"(40{"sid":"b"})");
        };
    }

    mutable std::mutex mutex;
    std::vector<std::string> heard;
    std::weak_ptr<WebServer::Socket> socket;  // it belongs to the server, which goes first
    WebServer server{[](const WebServer::Request&) { return WebServer::Answer{.status = 404}; }, 0,
                     [this](const std::shared_ptr<WebServer::Socket>& opened) { return Open(opened); }};
};
