#pragma once

#include "engine/base/Json.h"
#include "services/SocialSignIn.h"

namespace services {

/// What friends have sent to the player of the local network, and what they are going to send: who is asked for a life
/// gives one soon, and who was given one asks for another the next day. All of it stays from one start to the next.
class LocalRequests {
public:
    /// With the network's player and friends, and the requests with which it began.
    void Load(const engine::JsonValue& network);

    /// Those that have arrived by now.
    engine::JsonValue Arrived() const;
    /// False when there is none of that id.
    bool Delete(const std::string& id);
    /// The friends to whom the player has sent it will answer.
    void Answer(const SocialRequest& request);

private:
    void Keep() const;

    engine::JsonValue player, friends;
    engine::JsonValue::List all;
};

}  // namespace services
