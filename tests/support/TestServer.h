#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

/// A web server on this machine that lives as long as a test: `server.On("/news", {.body = "[]"});`.
class TestServer {
public:
    struct Request {
        std::string method, path, body;              ///< the path with its query
        std::map<std::string, std::string> headers;  ///< names in lower case
    };
    struct Answer {
        int status = 200;
        std::string body = {};
        std::map<std::string, std::string> headers = {};
        double delay = 0;  ///< in real seconds
        bool cut = false;  ///< the connection breaks in the middle of the body
    };

    TestServer();
    ~TestServer();

    /// What is asked for under a path without an answer gets the status 404.
    void On(const std::string& path, Answer answer);
    /// `answer` runs in the server's own thread.
    void Handle(const std::string& path, std::function<Answer(const Request&)> answer);
    std::string Url(const std::string& path) const;
    /// All that came so far.
    std::vector<Request> Requests() const;

private:
    struct Running;
    std::unique_ptr<Running> running;
};
