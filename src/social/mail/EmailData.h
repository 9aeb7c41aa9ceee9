#pragma once

#include <string>

enum class EMAIL_TYPE { NORMAL, GIFT, IMPORTANT, FORCESET, FORCESET_NO_CONFIRM };

/// A letter to the player.
struct EmailData {
    int id = 0;
    std::string title, content;
    std::string time_send, sent_by;  ///< shown as they are
    std::string expire_time;         ///< of a gift, by the server's clock, "yyyy/MM/dd HH:mm:ss"; empty: never
    EMAIL_TYPE email_type = EMAIL_TYPE::NORMAL;
    int is_read = 0;
    /// What comes with it, in JSON: a list of rewards, or for forced data {"reward", "res"}.
    std::string gift;
    std::string tracking_location;  ///< for the analytics, when the gift is claimed

    void Fields(auto& f) {
        f("id", id)("title", title)("content", content)("time_send", time_send)("sent_by", sent_by);
        f("expire_time", expire_time)("email_type", email_type)("is_read", is_read)("gift", gift);
        f("tracking_location", tracking_location);
    }
};

struct APIHasMailResult {
    int mailCount = 0;  ///< unread ones

    void Fields(auto& f) { f("has_email", mailCount); }
};
