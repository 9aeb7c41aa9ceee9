/*
 * Runs HTTP and WebSocket connections as coroutines on a single thread: one accepts, one serves
 * each connection, and one more writes while a socket has texts waiting. As nothing else touches
 * their state, it needs no locks; calls from other threads are posted to that thread. A request
 * goes through the handler and back out through Send, while an upgrade moves the connection into
 * an OpenSocket for the rest of its life. An exception ends just the coroutine it leaves.
 */
#include "server/WebServer.h"

#include <utility>  // Boost forgets it

#include <boost/asio/awaitable.hpp>
#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/redirect_error.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/asio/write.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/http.hpp>
#include <boost/beast/websocket.hpp>
#include <deque>
#include <sstream>
#include <thread>

#pragma GCC diagnostic ignored "-Wmismatched-new-delete"  // a false alarm of g++ 12 about coroutines

namespace asio = boost::asio;
namespace http = boost::beast::http;
namespace websocket = boost::beast::websocket;
using asio::use_awaitable;
using asio::ip::tcp;

/// Of a request, or of a text over a socket; what is longer ends the connection.
static constexpr std::size_t mostBytes = 8 << 20;

namespace {

class OpenSocket final : public WebServer::Socket, public std::enable_shared_from_this<OpenSocket> {
public:
    explicit OpenSocket(tcp::socket over) : stream(std::move(over)) { stream.read_message_max(mostBytes); }

    void Send(std::string text) override {
        // Posted, since the caller may be in any thread and the queue belongs to the server's.
        asio::post(stream.get_executor(), [self = shared_from_this(), text = std::move(text)]() mutable {
            self->waiting.push_back(std::move(text));
            // Only a text that finds the queue empty starts a sender; a running one takes later
            // texts along. Beast allows one write at a time on a stream.
            if (self->waiting.size() == 1)
                asio::co_spawn(self->stream.get_executor(), self->SendAll(self), asio::detached);
        });
    }
    void Close() override {
        asio::post(stream.get_executor(), [self = shared_from_this()] {
            boost::beast::error_code ignored;
            // Closes the TCP connection without a WebSocket farewell. The pending read then fails,
            // which ends Hear and lets go of the hearer.
            self->stream.next_layer().close(ignored);
        });
    }

    /// Until the other side or the connection ends it, which throws.
    asio::awaitable<void> Hear(const http::request<http::string_body>& request, const WebServer::Opener& open) {
        // The handshake comes first, because the opener may send at once.
        co_await stream.async_accept(request, use_awaitable);
        const WebServer::Hearer hear = open(shared_from_this());
        for (;;) {
            boost::beast::flat_buffer buffer;
            co_await stream.async_read(buffer, use_awaitable);
            hear(boost::beast::buffers_to_string(buffer.data()));
        }
    }

private:
    /// Holds the socket while there is anything to send.
    asio::awaitable<void> SendAll(std::shared_ptr<OpenSocket>) {
        // A text leaves the queue only after its write, so its buffer stays valid and Send sees
        // that a sender is at work. After a failed write it remains there, so no new sender
        // starts.
        for (; !waiting.empty(); waiting.pop_front())
            co_await stream.async_write(asio::buffer(waiting.front()), use_awaitable);
    }

    websocket::stream<tcp::socket> stream;
    std::deque<std::string> waiting;  // the first one is on its way
};

}  // namespace

struct WebServer::Running {
    Running(Handler own, unsigned short port, Opener ownOpener)
        : handler(std::move(own)),
          opener(std::move(ownOpener)),
          acceptor(context, {asio::ip::address_v4::loopback(), port}) {
        // Queued before the thread starts, because run returns at once when there is no work.
        asio::co_spawn(context, Accept(), asio::detached);
        thread = std::thread([this] { context.run(); });
    }
    ~Running() {
        // Lets run return after the step in progress, so join waits for a handler that is still
        // busy.
        context.stop();
        thread.join();
    }

    asio::awaitable<void> Accept() {
        for (;;) {
            boost::beast::error_code problem;
            // An error is taken as a value here; thrown, it would end the loop and nobody could
            // connect any more.
            tcp::socket socket = co_await acceptor.async_accept(asio::redirect_error(use_awaitable, problem));
            if (problem)
                co_await Wait(0.1);  // too many are open, until some of them end
            else
                asio::co_spawn(context, Serve(std::move(socket)), asio::detached);
        }
    }

    asio::awaitable<void> Serve(tcp::socket socket) {
        // Outlives the single request, as a read may already bring bytes of the next one.
        boost::beast::flat_buffer buffer;
        for (;;) {
            // A parser takes one message only, so each request gets a new one.
            http::request_parser<http::string_body> parser;
            parser.body_limit(mostBytes);
            co_await http::async_read(socket, buffer, parser, use_awaitable);
            if (opener && websocket::is_upgrade(parser.get())) {
                const auto open = std::make_shared<OpenSocket>(std::move(socket));
                // The socket has been moved away, so the HTTP loop must not go on. The parser
                // stays in this frame while Hear uses its request.
                co_return co_await open->Hear(parser.get(), opener);
            }
            const Answer answer = AnswerTo(parser.get());
            co_await Send(answer, socket);
            // Returning destroys the socket, which closes the connection.
            if (answer.cut) co_return;
        }
    }

    /// With all that is wrong with the line.
    asio::awaitable<void> Send(const Answer& answer, tcp::socket& socket) {
        if (answer.delay > 0) co_await Wait(answer.delay);
        std::string left = Written(answer);
        // Content-Length still promises the whole body: of 1000 bytes, 500 are sent before the
        // connection ends.
        if (answer.cut) left.resize(left.size() - answer.body.size() / 2);
        while (answer.bytesPerSecond > 0 && !left.empty()) {
            // Ten parts a second: at 50000 bytes per second each has 5001 bytes. The added byte
            // keeps rates below 10 from sending empty parts for ever.
            const std::string part = left.substr(0, static_cast<std::size_t>(answer.bytesPerSecond / 10) + 1);
            co_await asio::async_write(socket, asio::buffer(part), use_awaitable);
            left.erase(0, part.size());
            co_await Wait(0.1);
        }
        co_await asio::async_write(socket, asio::buffer(left), use_awaitable);
    }

    static std::string Written(const Answer& answer) {
        http::response<http::string_body> response(http::int_to_status(static_cast<unsigned>(answer.status)), 11,
                                                   answer.body);
        for (const auto& [name, value] : answer.headers) response.set(name, value);
        // Sets Content-Length from the body, after the handler's headers so that it has the last
        // word.
        response.prepare_payload();
        std::ostringstream text;
        text << response;
        return text.str();
    }

    asio::awaitable<void> Wait(double seconds) {
        using Steady = std::chrono::steady_clock;
        asio::steady_timer timer(context);
        timer.expires_after(std::chrono::duration_cast<Steady::duration>(std::chrono::duration<double>(seconds)));
        co_await timer.async_wait(use_awaitable);
    }

    Answer AnswerTo(const http::request<http::string_body>& received) const {
        Request request{std::string(received.method_string()), std::string(received.target()), received.body(), {}};
        for (const auto& field : received) {
            std::string name(field.name_string());
            // HTTP ignores the case of header names, so handlers can look them up in one spelling.
            // Of a repeated header the last value stays.
            for (char& c : name) c = static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
            request.headers[name] = std::string(field.value());
        }
        return handler(request);
    }

    Handler handler;
    Opener opener;
    // Declared after the handlers and before the acceptor: the acceptor is built on it, and the
    // coroutines it destroys at the end may still hold what the opener made.
    asio::io_context context{1};
    tcp::acceptor acceptor;
    std::thread thread;
};

WebServer::WebServer(Handler handler, unsigned short port, Opener opener)
    : running(std::make_unique<Running>(std::move(handler), port, std::move(opener))) {}

WebServer::~WebServer() = default;

std::string WebServer::Url(const std::string& path) const {
    // Asks the acceptor for the port, so the address is right even when port 0 was given.
    return "http://127.0.0.1:" + std::to_string(running->acceptor.local_endpoint().port()) + path;
}
