#pragma once

#include <functional>

#include "backend/client/APIBase.h"
#include "backend/client/APIResultBase.h"
#include "engine/scene/Singleton.h"

/// Carries requests to the backend. The game asks with `Ask`, which also reads what the reply holds.
class APIHandler final : public SingletonPersistent<APIHandler> {
public:
    using OnSuccess = std::function<void(const APIResultBase&)>;
    using OnFailed = std::function<void(const APIFailure&)>;

    void OnCreate() override;

    /// Ends in one of the two, in a later frame; without a server address as without a network.
    void SendPost(const APIBase& request, OnSuccess onSuccess, OnFailed onFailed);

    /// Logs what is wrong with a reply.
    static APIFailure Unreadable(const std::exception& error);

private:
    static Routine Post(APIBase request, OnSuccess onSuccess, OnFailed onFailed);
};
