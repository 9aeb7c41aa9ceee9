#pragma once

#include <functional>
#include <string>

#include "backend/client/APIBase.h"
#include "backend/client/APIResultBase.h"
#include "framework/core/Singleton.h"

/// The one way to the backend.
class APIHandler final : public SingletonPersistent<APIHandler> {
public:
    using OnSuccess = std::function<void(const APIResultBase&)>;
    /// Gets the HTTP status, 0 without an answer.
    using OnFailed = std::function<void(long status, const std::string& error)>;

    /// Ends in one of the two, in a later frame.
    void SendPost(const APIBase& request, OnSuccess onSuccess, OnFailed onFailed);
};
