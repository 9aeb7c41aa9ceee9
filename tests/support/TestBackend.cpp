#include "support/TestBackend.h"

#include "engine/time/Clock.h"
#include "engine/time/Tween.h"
#include "server/BackendServer.h"
#include "server/rules/Operation.h"

static ServerContent Content(std::vector<JsonValue> popups) {
    ServerContent content = ServerContent::Read(TestApp::DefaultConfig().content);
    content.popups = std::move(popups);
    return content;
}

TestBackend::TestBackend(std::vector<JsonValue> popups)
    : now(std::make_shared<std::atomic<double>>(Clock::UtcNow().ToUnix())),
      ahead(std::make_shared<std::atomic<double>>(0)),
      rules(folder / "state", Content(std::move(popups)),
            [now = now, ahead = ahead] { return DateTime::FromUnix(*now + *ahead); }) {
    for (const Operation& operation : Operation::All()) Spoil(std::string(operation.name));
    // The server's thread must not read the game's clock.
    constexpr double aYear = 365.0 * 24 * 3600;
    Tween(aYear, [now = now](float) { *now = Clock::UtcNow().ToUnix(); }).Real();
}

WebServer::Opener TestBackend::Opener() {
    return [this](const std::shared_ptr<WebServer::Socket>& socket) -> WebServer::Hearer {
        return [this, hear = sockets.Opener()(socket), before = deaths.load()](const std::string& text) {
            if (before == deaths) hear(text);
        };
    };
}

std::string TestBackend::Url() const { return server.Url(backendPath); }

void TestBackend::Spoil(const std::string& operation, std::function<void(TestServer::Answer&)> how) {
    server.Handle(backendPath + ("/" + operation), [this, how = std::move(how)](const TestServer::Request& request) {
        TestServer::Answer answer = AnswerOperation(rules, request);
        if (how) how(answer);
        return answer;
    });
}

void TestBackend::LoseQuestion(const std::string& operation) {
    server.Handle(backendPath + ("/" + operation),
                  [this, isNext = std::make_shared<bool>(true)](const TestServer::Request& request) {
                      return std::exchange(*isNext, false) ? TestServer::Answer{.status = 502}
                                                           : AnswerOperation(rules, request);
                  });
}
