#pragma once

#include <atomic>
#include <functional>
#include <memory>

#include "server/rules/Backend.h"
#include "server/SocketIoServer.h"
#include "support/TestFolder.h"
#include "support/TestServer.h"

/// The game's servers behind a `TestServer`, on the stepped clock: `TestBackend backend;` after the App, then the game
/// asks `backend.Url()`.
class TestBackend {
public:
    /// The server has no popups but these, or they would come between.
    explicit TestBackend(std::vector<JsonValue> popups = {});

    std::string Url() const;
    /// Of the team socket
    std::string SocketUrl() const { return server.Url(""); }
    // What the game has asked so far, see `TestServer`
    std::vector<TestServer::Request> Requests() const { return server.Requests(); }
    std::size_t Asked(std::string_view operation) const { return server.Asked(operation); }
    std::vector<std::string> Forms(std::string_view operation) const { return server.Forms(operation); }

    /// For what only the server can do: a letter to a player, or the other players' next steps.
    Backend& Rules() { return rules; }

    /// The server's clock is so far ahead of the game's.
    void Shift(double seconds) { *ahead = seconds; }
    /// From now on each answer to the operation is changed on its way: delayed, cut off, replaced. The server itself
    /// has done what was asked. Nothing ends that.
    void Spoil(const std::string& operation, std::function<void(TestServer::Answer&)> how = {});
    /// The next question for it gets lost on its way.
    void LoseQuestion(const std::string& operation);
    /// The open connections of the team socket have died, and the game doesn't know.
    void KillSockets() { ++deaths; }

private:
    WebServer::Opener Opener();

    const TestFolder folder;
    const std::shared_ptr<std::atomic<double>> now, ahead;  // seconds since 1970, and on top of them
    std::atomic<int> deaths = 0;
    Backend rules;
    SocketIoServer sockets{rules};
    TestServer server{Opener()};
};
