/*
 * Carries a request to the backend as an HTTP post and sorts what comes back. SendPost turns away
 * requests while there is no address; Post waits for the answer, and ReadEnvelope takes the
 * status, message and data out of its body. A status of "0" ends in onSuccess, everything else in
 * onFailed with an APIFailure. On creation the address has to be taken over before the first
 * requests go out, or they would fail for want of a server.
 */
#include "backend/client/APIHandler.h"

#include "backend/client/APIConstants.h"
#include "backend/event/APIEventManager.h"
#include "backend/profile/APIUserTrophyManager.h"
#include "data/stores/DataUtils.h"
#include "engine/net/Http.h"
#include "framework/util/SafeCall.h"
#include "services/Answers.h"

ENGINE_COMPONENT(APIHandler);

using Korvane::Utilities::SafeCall;

void APIHandler::OnCreate() {
    SingletonPersistent::OnCreate();
    APIConstants::ParseAPIServerCfg();
    APIConstants::InitAPIServerCfg();
    APIEventManager::GetEventData();
    APIUserTrophyManager::GetPlayerTrophy();
}

static APIResultBase ReadEnvelope(const std::string& operation, const std::string& body) {
    // Its status is rewritten to "0" so that IsSucessRequest() holds, and the whole reply serves
    // as data.
    const JsonValue reply = ParseJson(body);
    // This one tells what it knows beside the status, and has another word for success.
    if (operation == "country" && reply["status"] == JsonValue("success")) return {"0", "", "", reply};
    if (!reply["status"]) reply.Refuse("a reply with a status");
    return {reply["status"].Text(), reply["msg"].Text(), reply["msg_params"].Text(), reply["data"]};
}

void APIHandler::SendPost(const APIBase& request, OnSuccess onSuccess, OnFailed onFailed) {
    if (!APIConstants::API_URL_CONFIG->empty()) {
        Run(Post(request, std::move(onSuccess), std::move(onFailed)));
    } else {
        // Status stays 0 and reply empty, so callers see this as no answer and not as a refusal.
        services::Answer([onFailed = std::move(onFailed)] { SafeCall(onFailed, APIFailure{.error = "no server"}); });
    }
}

// The request is taken by value: the coroutine still reads it after co_await, when the caller's
// object may be gone.
Routine APIHandler::Post(APIBase request, OnSuccess onSuccess, OnFailed onFailed) {
    const std::string path = request.protocol.empty() ? "" : "/" + request.protocol;
    HttpRequest post = Http::Post(*APIConstants::API_URL_CONFIG + path);
    post.Header("Accept", "application/json").Timeout(*APIConstants::DEFAULT_TIME_OUT);
    for (const auto& [name, value] : request.data) post.Field(name, value);
    const HttpCall call = post.Send();
    co_await call;

    APIFailure failure{.status = call.Status(), .error = call.Error()};
    if (failure.status == 404) Log::Warning("The server has no operation \"" + request.protocol + "\"");
    if (failure.status == 200 && failure.error.empty()) {
        try {
            failure.reply = ReadEnvelope(request.protocol, call.Body());
        } catch (const std::exception& error) {
            failure = Unreadable(error);
        }
    }
    // IsRefused() only says that an envelope was read, so the status decides here. Status "3" goes
    // to onFailed with its reply; an HTTP 500 goes there without one.
    if (failure.IsRefused() && failure.reply->IsSucessRequest())
        SafeCall(onSuccess, *failure.reply);
    else
        SafeCall(onFailed, failure);
}

APIFailure APIHandler::Unreadable(const std::exception& error) {
    DataUtils::LogException("APIResultBase", error);
    return {.status = 200, .error = error.what()};
}
