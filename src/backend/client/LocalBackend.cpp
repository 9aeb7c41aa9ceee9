/*
 * Overwrites the addresses for requests, socket and pictures with ones at LocalServer, each under
 * its own path.
 */
#include "backend/client/LocalBackend.h"

#include "backend/client/APIConstants.h"
#include "services/LocalServer.h"
#include "social/facebook/FacebookManager.h"

void UseLocalBackend() {
    using services::LocalServer::Url;
    APIConstants::API_URL_CONFIG = Url("/apix");
    APIConstants::API_SOCKET_URL = Url("/socket.io/");
    FacebookManager::GraphUrl = Url("");
}
