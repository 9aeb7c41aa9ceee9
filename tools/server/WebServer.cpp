#include "server/WebServer.h"

#include <utility>  // Boost forgets it

#include <boost/asio/awaitable.hpp>
#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/asio/write.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/http.hpp>
#include <sstream>
#include <thread>

#pragma GCC diagnostic ignored "-Wmismatched-new-delete"  // a false alarm of g++ 12 about coroutines

namespace asio = boost::asio;
namespace http = boost::beast::http;
using asio::use_awaitable;
using asio::ip::tcp;

struct WebServer::Running {
    Running(Handler own, unsigned short port)
        : handler(std::move(own)), acceptor(context, {asio::ip::address_v4::loopback(), port}) {
        asio::co_spawn(context, Accept(), asio::detached);
        thread = std::thread([this] { context.run(); });
    }
    ~Running() {
        context.stop();
        thread.join();
    }

    asio::awaitable<void> Accept() {
        for (;;) {
            tcp::socket socket = co_await acceptor.async_accept(use_awaitable);
            asio::co_spawn(context, Serve(std::move(socket)), asio::detached);
        }
    }

    asio::awaitable<void> Serve(tcp::socket socket) {
        boost::beast::flat_buffer buffer;
        for (;;) {
            http::request<http::string_body> received;
            co_await http::async_read(socket, buffer, received, use_awaitable);
            const Answer answer = AnswerTo(received);
            if (answer.delay > 0) co_await Wait(answer.delay);
            http::response<http::string_body> response(http::int_to_status(static_cast<unsigned>(answer.status)), 11,
                                                       answer.body);
            for (const auto& [name, value] : answer.headers) response.set(name, value);
            response.prepare_payload();
            std::ostringstream text;
            text << response;
            std::string left = text.str();
            if (answer.cut) left.resize(left.size() - answer.body.size() / 2);
            while (answer.bytesPerSecond > 0 && !left.empty()) {
                const std::string part = left.substr(0, static_cast<std::size_t>(answer.bytesPerSecond / 10) + 1);
                co_await asio::async_write(socket, asio::buffer(part), use_awaitable);
                left.erase(0, part.size());
                co_await Wait(0.1);
            }
            co_await asio::async_write(socket, asio::buffer(left), use_awaitable);
            if (answer.cut) co_return;
        }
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
            for (char& c : name) c = static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
            request.headers[name] = std::string(field.value());
        }
        return handler(request);
    }

    Handler handler;
    asio::io_context context{1};
    tcp::acceptor acceptor;
    std::thread thread;
};

WebServer::WebServer(Handler handler, unsigned short port)
    : running(std::make_unique<Running>(std::move(handler), port)) {}

WebServer::~WebServer() = default;

std::string WebServer::Url(const std::string& path) const {
    return "http://127.0.0.1:" + std::to_string(running->acceptor.local_endpoint().port()) + path;
}
