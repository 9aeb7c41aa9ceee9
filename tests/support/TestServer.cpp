#include "support/TestServer.h"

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
#include <mutex>
#include <sstream>
#include <thread>

#pragma GCC diagnostic ignored "-Wmismatched-new-delete"  // a false alarm of g++ 12 about coroutines

namespace asio = boost::asio;
namespace http = boost::beast::http;
using asio::use_awaitable;
using asio::ip::tcp;

struct TestServer::Running {
    asio::io_context context{1};
    tcp::acceptor acceptor{context, {asio::ip::address_v4::loopback(), 0}};
    mutable std::mutex mutex;
    std::map<std::string, std::function<Answer(const Request&)>> answers;
    std::vector<Request> requests;
    std::thread thread;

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
            if (answer.delay > 0) {
                asio::steady_timer timer(context, std::chrono::duration_cast<std::chrono::steady_clock::duration>(
                                                      std::chrono::duration<double>(answer.delay)));
                co_await timer.async_wait(use_awaitable);
            }
            http::response<http::string_body> response(http::int_to_status(static_cast<unsigned>(answer.status)), 11,
                                                       answer.body);
            for (const auto& [name, value] : answer.headers) response.set(name, value);
            response.prepare_payload();
            if (answer.cut) {
                std::ostringstream text;
                text << response;
                const std::string half = text.str().substr(0, text.str().size() - answer.body.size() / 2);
                co_await asio::async_write(socket, asio::buffer(half), use_awaitable);
                co_return;
            }
            co_await http::async_write(socket, response, use_awaitable);
        }
    }

    Answer AnswerTo(const http::request<http::string_body>& received) {
        Request request{std::string(received.method_string()), std::string(received.target()), received.body(), {}};
        for (const auto& field : received) {
            std::string name(field.name_string());
            for (char& c : name) c = static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
            request.headers[name] = std::string(field.value());
        }
        const std::lock_guard lock(mutex);
        requests.push_back(request);
        const auto found = answers.find(request.path.substr(0, request.path.find('?')));
        return found == answers.end() ? Answer{.status = 404, .body = "nothing here"} : found->second(request);
    }
};

TestServer::TestServer() : running(std::make_unique<Running>()) {
    asio::co_spawn(running->context, running->Accept(), asio::detached);
    running->thread = std::thread([this] { running->context.run(); });
}

TestServer::~TestServer() {
    running->context.stop();
    running->thread.join();
}

void TestServer::On(const std::string& path, Answer answer) {
    Handle(path, [answer](const Request&) { return answer; });
}

void TestServer::Handle(const std::string& path, std::function<Answer(const Request&)> answer) {
    const std::lock_guard lock(running->mutex);
    running->answers[path] = std::move(answer);
}

std::string TestServer::Url(const std::string& path) const {
    return "http://127.0.0.1:" + std::to_string(running->acceptor.local_endpoint().port()) + path;
}

std::vector<TestServer::Request> TestServer::Requests() const {
    const std::lock_guard lock(running->mutex);
    return running->requests;
}
