#pragma once

#include <optional>
#include <string>

#include "engine/base/Json.h"

/// What every reply of the backend has around it.
struct APIResultBase {
    std::string status;           ///< "0" when all went well
    std::string msg, msg_params;  ///< the term of a text for the player, and what fills its gaps
    engine::JsonValue data;

    bool IsSucessRequest() const { return status == "0"; }
    /// False for an empty list or object: the backend may write either for nothing at all.
    bool HasData() const { return data != engine::JsonValue::List() && data != engine::JsonValue::Object(); }
};

/// Why a request has not brought what was asked for.
struct APIFailure {
    long status = 0;                       ///< of HTTP; 0 without an answer
    std::string error{};                   ///< for the log
    std::optional<APIResultBase> reply{};  ///< only of a backend that has understood the request and refused it

    bool IsRefused() const { return reply.has_value(); }
    /// The term that tells the player why; empty when there was no such answer.
    std::string Message() const { return reply ? reply->msg : ""; }
};
