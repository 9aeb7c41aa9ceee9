/*
 * Reads two fields of a chat entry on demand: its expiry as a date, and its helpers from a list or
 * from a text that holds one.
 */
#include "backend/socket/MessageData.h"

#include "engine/base/Error.h"
#include "engine/time/DateTimeUtils.h"

DateTime MessageData::ExpiredTime() const {
    DateTime time;
    DateTimeUtils::TryParseExactFormat(time_expired, time);
    return time;
}

std::vector<std::string> MessageData::AcceptedUsers() const {
    std::vector<std::string> users;
    try {
        const bool isText = accepted_users.Is(JsonValue::Kind::Text);
        const JsonValue list = isText ? ParseJson(accepted_users.Text()) : accepted_users;
        for (const JsonValue& user : list.Items()) users.push_back(user.Text());
    } catch (const Error&) {  // then nobody has helped yet
        // A list that fails halfway gives nobody, not the first few.
        users.clear();
    }
    return users;
}
