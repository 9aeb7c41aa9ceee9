#pragma once

#include <mutex>
#include <vector>

#include "server/WebServer.h"

/// A web server that lives as long as a test: `server.On("/news", {.body = "[]"});`.
class TestServer {
public:
    /// Without an opener there are no sockets.
    explicit TestServer(WebServer::Opener opener = {}) : server(Handler(), 0, std::move(opener)) {}

    using Request = WebServer::Request;
    using Answer = WebServer::Answer;

    /// What is asked for under a path without an answer gets the status 404.
    void On(const std::string& path, Answer answer);
    /// `answer` runs in the server's own thread.
    void Handle(const std::string& path, WebServer::Handler answer);
    std::string Url(const std::string& path) const { return server.Url(path); }
    /// All that came so far.
    std::vector<Request> Requests() const;
    /// How many of them were for an operation, with which their path ends.
    std::size_t Asked(std::string_view operation) const { return Forms(operation).size(); }
    /// What these have sent.
    std::vector<std::string> Forms(std::string_view operation) const;

private:
    WebServer::Handler Handler() {
        return [this](const Request& request) { return AnswerTo(request); };
    }
    Answer AnswerTo(const Request& request);

    mutable std::mutex mutex;
    std::map<std::string, WebServer::Handler> answers;
    std::vector<Request> requests;
    WebServer server;
};
