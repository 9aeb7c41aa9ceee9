/*
 * Works out how fast the animations of a kitchen item must run at each level so that they last as
 * long as that level's cooking or burning time. TimescalesByLevel goes through the levels and,
 * inside a level, through the animations. Timescale does the division, and its 0 for an unusable
 * time becomes an exception there. Description builds the text for the log.
 */
#include "simulation/kitchen/SpineTimescales.h"

#include "devtools/debug/Hero.h"
#include "engine/base/Culture.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "framework/core/ExceptionMan.h"

using namespace GlobalKorvanes;

// Own length over wanted time: 3 seconds on the COOKING clock with cooking = 6 give 0.5, so the
// animation lasts 6 seconds. A clock other than COOKED and COOKING gives 1, and a time of 0 or
// less gives 0, which the caller takes for an error.
static float Timescale(const ItemAnimation& animation, const FoodSeconds& level) {
    const bool isCooked = animation.clock == FOOD_TIMER_TYPE::COOKED;
    if (!isCooked && animation.clock != FOOD_TIMER_TYPE::COOKING) return 1;
    const int seconds = isCooked ? level.cooked : level.cooking;
    return seconds > 0 ? animation.seconds / static_cast<float>(seconds) : 0;
}

static std::string Description(const ItemAnimation& animation, float timescale) {
    const auto text = [](float number) { return Culture::Format(number, "0.###", Culture::Invariant); };
    const bool hasClock = animation.clock != FOOD_TIMER_TYPE::FOOD_TIMER_TYPE_COUNT;
    // Length divided by timescale gives back the time on screen, 3 / 0.5 = 6. The caller has
    // thrown for a timescale of 0 before it gets here.
    return animation.name + " (" + std::string(hasClock ? NameOf(animation.clock) : "BURNT") + "), spine " +
           text(animation.seconds) + ", time " + text(animation.seconds / timescale) + " => timescale " +
           text(timescale);
}

std::vector<SpineTimescaleByLevel> TimescalesByLevel(const std::string& itemName,
                                                     const std::vector<ItemAnimation>& animations,
                                                     const std::vector<FoodSeconds>& levels, int firstLevel) {
    const auto log = [](const std::string& line) {
        if (Hero::LogSetupSpineTimescale()) Log::Info(line);
    };
    log(itemName + (firstLevel == 1 ? " (Endless)" : ""));
    std::vector<SpineTimescaleByLevel> rows;
    for (const FoodSeconds& level : levels) {
        SpineTimescaleByLevel& row = rows.emplace_back();
        // The new row is already counted in size(), hence the - 1: with firstLevel 1 the first row
        // gets 1 + 1 - 1 = 1.
        row.level = firstLevel + static_cast<int>(rows.size()) - 1;
        log("level: " + std::to_string(row.level));
        for (const ItemAnimation& animation : animations) {
            const float timescale = Timescale(animation, level);
            // Also catches a clocked animation whose own length is 0, since that gives a timescale
            // of 0 too.
            if (timescale <= 0)
                throw ExceptionMan::GetException({"Time config (Map / DB Endless) <= 0 at item: " + itemName,
                                                  "Level: " + std::to_string(row.level), NameOf(animation.clock),
                                                  "anim key: " + animation.name});
            log(Description(animation, timescale));
            row.timeScales.push_back({animation.name, timescale});
        }
    }
    return rows;
}
