#include "support/TestServer.h"

void TestServer::On(const std::string& path, Answer answer) {
    Handle(path, [answer](const Request&) { return answer; });
}

void TestServer::Handle(const std::string& path, WebServer::Handler answer) {
    const std::lock_guard lock(mutex);
    answers[path] = std::move(answer);
}

std::vector<TestServer::Request> TestServer::Requests() const {
    const std::lock_guard lock(mutex);
    return requests;
}

std::vector<std::string> TestServer::Forms(std::string_view operation) const {
    std::vector<std::string> forms;
    for (const Request& request : Requests())
        if (request.path.ends_with("/" + std::string(operation))) forms.push_back(request.body);
    return forms;
}

TestServer::Answer TestServer::AnswerTo(const Request& request) {
    WebServer::Handler answer;
    {
        const std::lock_guard lock(mutex);
        requests.push_back(request);
        answer = answers[request.path.substr(0, request.path.find('?'))];
    }
    return answer ? answer(request) : Answer{.status = 404, .body = "nothing here"};  // it may wait for the test
}
