#pragma once

#include <string>

#include "engine/base/JsonOr.h"

/// Who sends or gets a request, as the network knows him.
struct FBAppRequestUserData {
    std::string id, name;

    void Fields(auto& f) { f("id", id)("name", name); }
};

/// What the game attaches to a request.
struct FBAppRequestInfo {
    std::string type;  ///< one of those in `FBAppRequestType`
    int userId = 0;    ///< the sender's number in the game

    void Fields(auto& f) { f("type", type)("userId", userId); }
};

namespace FBAppRequestType {
inline constexpr char askLives[] = "ask_lives";    ///< the sender needs a life
inline constexpr char sendLives[] = "send_lives";  ///< the sender gives one
}  // namespace FBAppRequestType

/// Something that a friend has sent through the network.
struct FBAppRequestData {
    std::string created_time, message, id;
    std::string data;  ///< an FBAppRequestInfo as text
    FBAppRequestUserData to, from;

    /// An empty one when the text makes no sense.
    FBAppRequestInfo TryParseRequestInfo() const { return FromJsonOr<FBAppRequestInfo>(data); }
    bool IsType(std::string_view type) const { return TryParseRequestInfo().type == type; }

    void Fields(auto& f) {
        f("created_time", created_time)("message", message)("id", id)("data", data)("to", to)("from", from);
    }
};
