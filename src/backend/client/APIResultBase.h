#pragma once

#include <string>

#include "engine/base/Json.h"

/// What every reply of the backend has around it. Replies with more in them derive from it.
struct APIResultBase {
    std::string status, msg;
    engine::JsonValue data;

    virtual ~APIResultBase() = default;
    bool IsSucessRequest() const { return status == "0"; }
};
