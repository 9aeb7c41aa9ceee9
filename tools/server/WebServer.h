#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

/// Answers HTTP on this machine alone, in a thread of its own, from the moment it is made.
class WebServer {
public:
    struct Request {
        std::string method, path, body;              ///< the path with its query
        std::map<std::string, std::string> headers;  ///< names in lower case
    };
    struct Answer {
        int status = 200;
        std::string body = {};
        std::map<std::string, std::string> headers = {};
        double delay = 0;           ///< in real seconds
        double bytesPerSecond = 0;  ///< of a slow line; 0 for all at once
        bool cut = false;           ///< the connection breaks in the middle of the body
    };
    using Handler = std::function<Answer(const Request&)>;

    /// The handler runs in the server's thread, one request after the other. Port 0 takes a free one. Throws when the
    /// port is taken.
    explicit WebServer(Handler handler, unsigned short port = 0);
    ~WebServer();

    /// "http://127.0.0.1:8080" and the path.
    std::string Url(const std::string& path = "") const;

private:
    struct Running;
    std::unique_ptr<Running> running;
};
