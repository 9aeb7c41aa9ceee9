/*
 * Translates between HTTP and the backend: the path names the operation and the body is its form.
 */
#include "server/BackendServer.h"

#include <cstdio>

#include "server/rules/Backend.h"

WebServer::Answer AnswerOperation(Backend& backend, const WebServer::Request& request) {
    if (request.method != "POST") return {.status = 405, .body = "Operations are posted"};
    // Without a slash, npos + 1 wraps to 0 and the whole path is the name.
    const std::string name = request.path.substr(request.path.rfind('/') + 1);
    try {
        if (auto reply = backend.Answer(name, request.body))
            return {.body = *std::move(reply), .headers = {{"Content-Type", "application/json"}}};
        return {.status = 404, .body = "There is no operation " + name};
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s: %s\n", name.c_str(), error.what());
        return {.status = 500, .body = "The server can't answer"};
    }
}
