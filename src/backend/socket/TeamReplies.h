#pragma once

#include "engine/base/Json.h"

/// What the game does with an event of the team's server.
struct TeamReply {
    const char* event;
    void (*hear)(const char* event, const JsonValue& reply);
};

/// All that are heard once the server knows the player.
extern const TeamReply teamReplies[14];
