#pragma once

#include "server/WebServer.h"

class Backend;

/// Where the operations of the backend lie on the server.
inline constexpr const char* backendPath = "/apix";

/// Hands an operation that came as a request to the backend.
WebServer::Answer AnswerOperation(Backend& backend, const WebServer::Request& request);
