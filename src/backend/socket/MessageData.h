#pragma once

#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "engine/time/DateTime.h"

/// What an entry of the team's chat is.
enum class MESSAGE_TYPE {
    CHAT = -1,
    HEART,  ///< somebody asks for lives
    BOOST,  ///< for a booster
    GREEN_MSG,
    YELLOW_MSG,
    RED_MSG,
    REQUEST_JOIN,  ///< somebody asks the owner to be let in
    MEMBER_JOIN,
    MEMBER_LEFT
};

/// An entry of the team's chat: a line, a notice or a request.
struct MessageData {
    std::string msg;  ///< of a help that failed: why
    int user_id = 0;  ///< who wrote it or asks
    std::string fullname;
    int avatar_id = 0;
    std::string avatar_url;
    int request_id = 0;
    int object_type = 0;  ///< a BOOST_TYPE, when a booster is asked for
    MESSAGE_TYPE request_type = MESSAGE_TYPE::CHAT;
    int request_number = 0, accepted_number = 0;
    std::string time_request, time_expired;
    JsonValue accepted_users;  ///< a list, or the text of one
    int msg_error = 0;         ///< 1: the player's help failed

    /// The earliest date when there is none.
    DateTime ExpiredTime() const;
    /// The ids of those who have helped.
    std::vector<std::string> AcceptedUsers() const;

    void Fields(auto& f) {
        f("msg", msg)("user_id", user_id)("fullname", fullname)("avatar_id", avatar_id)("avatar_url", avatar_url);
        f("request_id", request_id)("object_type", object_type)("request_type", request_type);
        f("request_number", request_number)("accepted_number", accepted_number);
        f("time_request", time_request)("time_expired", time_expired)("accepted_users", accepted_users);
        f("msg_error", msg_error);
    }
};
