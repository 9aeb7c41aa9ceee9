#include "backend/client/APIHandler.h"

#include "services/Answers.h"

ENGINE_COMPONENT(APIHandler);

// There is no backend to ask yet: each request ends as without a network.
void APIHandler::SendPost(const APIBase&, OnSuccess, OnFailed onFailed) {
    if (onFailed) services::Answer([onFailed = std::move(onFailed)] { onFailed(0, "no server"); });
}
