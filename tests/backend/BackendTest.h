#pragma once

#include "backend/client/APIConstants.h"
#include "backend/client/APIHandler.h"
#include "support/GameApp.h"
#include "support/TestServer.h"

/// A game whose backend answers as a test wants: `server.On("/apix/utc", {.body = "…"})`.
struct BackendTest : testing::Test {
    GameApp app;
    TestServer server;

    BackendTest() {
        app.Add<APIHandler>();
        APIConstants::API_URL_CONFIG = server.Url("/apix");
    }
};
