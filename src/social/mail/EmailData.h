#pragma once

#include <string>
#include <vector>

#include "data/stores/ResData.h"
#include "data/tables/GameRewards.h"

enum class EMAIL_TYPE { NORMAL, GIFT, IMPORTANT, FORCESET, FORCESET_NO_CONFIRM };

/// What a mail sets the player's save to.
struct ForcedData {
    std::vector<GameRewardItem> reward;
    std::vector<ResData> res;

    void Fields(auto& f) { f("reward", reward)("res", res); }
};

/// A letter to the player.
struct EmailData {
    int id = 0;
    std::string title{}, content{};
    std::string time_send{}, sent_by{};  ///< shown as they are
    std::string expire_time{};           ///< of a gift, by the server's clock, "yyyy/MM/dd HH:mm:ss"; empty: never
    EMAIL_TYPE email_type = EMAIL_TYPE::NORMAL;
    int is_read = 0;
    /// What comes with it, in JSON: a list of rewards, or for forced data {"reward", "res"}.
    std::string gift{};
    std::string tracking_location{};  ///< for the analytics, when the gift is claimed

    /// Forced data stay on the server until the game has reported that they are set.
    bool IsForced() const {
        return email_type == EMAIL_TYPE::FORCESET || email_type == EMAIL_TYPE::FORCESET_NO_CONFIRM;
    }
    /// What the player gets or, for forced data, will have; nothing when it can't be read.
    std::vector<GameRewardItem> ParseRewards() const;
    /// Throws when any of it can't be read.
    ForcedData ParseForcedData() const;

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
