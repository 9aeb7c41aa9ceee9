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

    /// The server's end of a WebSocket. Any thread may send over it; what can't arrive any more is dropped.
    class Socket {
    public:
        virtual ~Socket() = default;
        virtual void Send(std::string text) = 0;
        virtual void Close() = 0;
    };
    /// Gets the texts that come over the socket; it goes when the socket is closed.
    using Hearer = std::function<void(const std::string& text)>;
    using Opener = std::function<Hearer(const std::shared_ptr<Socket>& socket)>;

    /// The handlers run in the server's thread, one request after the other. Port 0 takes a free one. Throws when the
    /// port is taken. Without an opener there are no sockets.
    explicit WebServer(Handler handler, unsigned short port = 0, Opener opener = {});
    ~WebServer();

    /// "http://127.0.0.1:8080" and the path.
    std::string Url(const std::string& path = "") const;

private:
    struct Running;
    std::unique_ptr<Running> running;
};
