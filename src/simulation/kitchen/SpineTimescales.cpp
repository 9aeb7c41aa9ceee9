#include "simulation/kitchen/SpineTimescales.h"

#include "devtools/debug/Hero.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "framework/core/ExceptionMan.h"

using namespace GlobalKorvanes;

static float Timescale(const ItemAnimation& animation, const FoodSeconds& level) {
    const bool isCooked = animation.clock == FOOD_TIMER_TYPE::COOKED;
    if (!isCooked && animation.clock != FOOD_TIMER_TYPE::COOKING) return 1;
    const int seconds = isCooked ? level.cooked : level.cooking;
    const float timescale = seconds > 0 ? animation.seconds / static_cast<float>(seconds) : 0;
    if (Hero::LogSetupSpineTimescale())
        Log::Info(animation.name + " (" + std::string(NameOf(animation.clock)) + "), spine " +
                  std::to_string(animation.seconds) + ", time " + std::to_string(seconds) + " => timescale " +
                  std::to_string(timescale));
    return timescale;
}

std::vector<SpineTimescaleByLevel> TimescalesByLevel(const std::string& itemName,
                                                     const std::vector<ItemAnimation>& animations,
                                                     const std::vector<FoodSeconds>& levels, int firstLevel) {
    std::vector<SpineTimescaleByLevel> rows;
    for (const FoodSeconds& level : levels) {
        SpineTimescaleByLevel& row = rows.emplace_back();
        row.level = firstLevel + static_cast<int>(rows.size()) - 1;
        for (const ItemAnimation& animation : animations) {
            const float timescale = Timescale(animation, level);
            if (timescale <= 0)
                throw ExceptionMan::GetException({"Time config (Map / DB Endless) <= 0 at item: " + itemName,
                                                  "Level: " + std::to_string(row.level), NameOf(animation.clock),
                                                  "anim key: " + animation.name});
            row.timeScales.push_back({animation.name, timescale});
        }
    }
    return rows;
}
