#pragma once

#include <string>
#include <vector>

enum class REWARD_TYPE {
    COIN,
    GEM,
    MONEY_MAKER,
    TELFON,
    FLASH_FRY,
    LOLLIPOP,
    HAPPY_HOUR,
    GROCERIES,
    HEART,
    DECORATE,
    HEART_ONE,
    KEY
};

/// One reward.
struct GameRewardItem {
    static constexpr int NewestRestaurant = -1, CurrentRestaurant = -2;

    REWARD_TYPE type = REWARD_TYPE::COIN;
    int quantity = 0;  ///< seconds, for unlimited lives
    std::string icon{};
    int weight = 0;  ///< its share in a draw among several
    int resId = 0;   ///< where coins go: a restaurant or one of the two above
    int key = 0;     ///< keys that come with it

    void Fields(auto& f) {
        f("type", type)("quantity", quantity)("icon", icon)("weight", weight)("resId", resId)("key", key);
    }
};

/// Rewards that are granted together.
struct GameRewards {
    std::vector<GameRewardItem> config;

    void Fields(auto& f) { f("config", config); }
};

/// A present as one list of amounts.
struct GiftData {
    int boost_ice = 0, boost_serve = 0, boost_pan = 0, boost_x2 = 0, boost_time = 0, boost_cake = 0;
    int gem = 0, coin = 0, infinite_heart = 0, ticket = 0;
    int set_levels = 0, set_stars = 0, set_tier = 0;
};
