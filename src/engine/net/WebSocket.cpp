/*
 * Runs text WebSocket connections as coroutines on one io_context, which makes progress only
 * inside Poll, so no thread or lock is needed. The constructor starts a WireOver whose routine
 * connects and then reads until something fails. It reports through the News it shares with the
 * WebSocket, from which GetState, Problem and Receive read. The WebSocket refers to the wire only
 * weakly: its destructor closes the socket, and the routine ends by itself in a later Poll.
 */
#include "net/WebSocket.h"

#include <deque>
#include <utility>  // Boost forgets it

#include <boost/asio/awaitable.hpp>
#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/ssl/context.hpp>
#include <boost/asio/ssl/host_name_verification.hpp>
#include <boost/asio/ssl/stream.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/ssl.hpp>
#include <boost/beast/websocket.hpp>
#include <boost/beast/websocket/ssl.hpp>

#include "base/Error.h"
#include "base/Static.h"
#include "net/Url.h"

#pragma GCC diagnostic ignored "-Wmismatched-new-delete"  // a false alarm of g++ 12 about coroutines

namespace engine {

namespace asio = boost::asio;
namespace beast = boost::beast;
using asio::use_awaitable;
using asio::ip::tcp;
using Plain = beast::tcp_stream;
using Secure = beast::ssl_stream<beast::tcp_stream>;

static Static<std::unique_ptr<asio::io_context>> network;

// Owned by both sides, so the routine can still write here when the WebSocket is already
// destroyed.
struct WebSocket::News {
    State state = State::Connecting;
    std::string problem;
    std::deque<std::string> arrived;
};

class WebSocket::Wire {
public:
    virtual ~Wire() = default;
    virtual void Send(std::string text) = 0;
    virtual void Cut() = 0;
};

/// Lives as long as its routine, which holds it.
template <class Stream>
class WebSocket::WireOver final : public Wire, public std::enable_shared_from_this<WireOver<Stream>> {
public:
    template <class... Below>
    WireOver(std::shared_ptr<News> to, Below&&... below) : news(std::move(to)), stream(std::forward<Below>(below)...) {}

    // The unnamed pointer lives in the coroutine's frame and keeps this object until the routine
    // ends. The address is taken by value for the same reason, as Connect only refers to it.
    asio::awaitable<void> Live(std::shared_ptr<WireOver> /*self*/, Url url) {
        try {
            co_await Connect(url);
            news->state = State::Open;
            // A read appends to the buffer, so without the clear each message would begin with the
            // ones before it.
            for (beast::flat_buffer buffer;; buffer.clear()) {
                co_await stream.async_read(buffer, use_awaitable);
                if (stream.got_text()) news->arrived.push_back(beast::buffers_to_string(buffer.data()));
            }
        } catch (const std::exception& failure) {
            // The loop has no other exit, so a proper close by the server arrives here as well.
            news->problem = failure.what();
        }
        news->state = State::Closed;
    }

    void Send(std::string text) override {
        waiting.push_back(std::move(text));
        // Beast allows one write at a time. A text stays at the front until its write is over, so
        // a size of 1 means that none is running; a second text just waits, and the handler in
        // Write sends it next.
        if (waiting.size() == 1) Write();
    }

    void Cut() override { beast::get_lowest_layer(stream).close(); }

private:
    asio::awaitable<void> Connect(const Url& url) {
        constexpr std::chrono::seconds patience(20);
        tcp::resolver resolver(stream.get_executor());
        const auto places = co_await resolver.async_resolve(url.host, url.port, use_awaitable);
        // One deadline for the TCP connection and the TLS handshake together.
        beast::get_lowest_layer(stream).expires_after(patience);
        co_await beast::get_lowest_layer(stream).async_connect(places, use_awaitable);
        if constexpr (std::is_same_v<Stream, Secure>) {
            // Names the host in the handshake, so that a server with several sites can pick the
            // matching certificate.
            SSL_set_tlsext_host_name(stream.next_layer().native_handle(), url.host.c_str());
            // Checking the chain alone would accept a valid certificate of any other host.
            stream.next_layer().set_verify_callback(asio::ssl::host_name_verification(url.host));
            co_await stream.next_layer().async_handshake(asio::ssl::stream_base::client, use_awaitable);
        }
        // From here the WebSocket stream keeps its own time, and Beast wants the timer of the
        // layer below switched off for that. The suggested client settings limit the handshake but
        // not later silence, which SocketIo watches itself.
        beast::get_lowest_layer(stream).expires_never();
        stream.set_option(beast::websocket::stream_base::timeout::suggested(beast::role_type::client));
        co_await stream.async_handshake(url.host + ":" + url.port, url.path, use_awaitable);
    }

    void Write() {
        // The buffer only points at the text, which therefore has to stay in the deque until the
        // handler runs; adding further texts at the back doesn't move it.
        stream.async_write(asio::buffer(waiting.front()),
                           [self = this->shared_from_this()](beast::error_code error, std::size_t) {
                               self->waiting.pop_front();
                               if (!error && !self->waiting.empty()) self->Write();
                           });
    }

    std::shared_ptr<News> news;
    beast::websocket::stream<Stream> stream;
    std::deque<std::string> waiting;
};

// Made at the first secure connection and shared by all later ones, so the system's certificates
// are loaded once.
static asio::ssl::context& Certificates() {
    static asio::ssl::context trusted = [] {
        asio::ssl::context made(asio::ssl::context::tls_client);
        made.set_default_verify_paths();
        made.set_verify_mode(asio::ssl::verify_peer);
        return made;
    }();
    return trusted;
}

WebSocket::WebSocket(const std::string& address) : news(std::make_shared<News>()) {
    // Throws on a bad address before any routine is started.
    const Url url = Url::Parse(address);
    if (!*network) *network = std::make_unique<asio::io_context>(1);
    // Takes the concrete type, since Live belongs to WireOver and not to Wire.
    const auto begin = [&](auto made) {
        wire = made;
        asio::co_spawn(**network, made->Live(made, url), asio::detached);
    };
    if (url.isSecure)
        begin(std::make_shared<WireOver<Secure>>(news, **network, Certificates()));
    else
        begin(std::make_shared<WireOver<Plain>>(news, **network));
}

WebSocket::~WebSocket() {
    if (const auto still = wire.lock()) still->Cut();
}

WebSocket::State WebSocket::GetState() const { return news->state; }
const std::string& WebSocket::Problem() const { return news->problem; }

void WebSocket::Send(std::string text) {
    const auto still = wire.lock();
    if (still && news->state == State::Open) still->Send(std::move(text));
}

// Works after the close too, until the texts that had arrived are used up.
std::optional<std::string> WebSocket::Receive() {
    if (news->arrived.empty()) return std::nullopt;
    std::string oldest = std::move(news->arrived.front());
    news->arrived.pop_front();
    return oldest;
}

// A context that has run out of work counts as stopped, and poll_one would do nothing from then on
// without the restart. What is left after 200 steps waits for the next call.
void WebSocket::Poll() {
    if (!*network) return;
    (*network)->restart();
    // Who sends faster than this is read doesn't hold up the frame.
    for (int steps = 0; steps < 200 && (*network)->poll_one() > 0;) ++steps;
}

}  // namespace engine
