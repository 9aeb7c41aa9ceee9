#include "support/Scooper.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "simulation/kitchen/HierachyItem.h"

bool Scooper::Serve() {
    return std::ranges::any_of(WantedDishes(), [this](const std::string& dish) {
        return dish.starts_with("cone") ? Tap("icecream", dish) : Tap(dish);
    });
}

bool Scooper::StartMachines() {
    if (Tap("shaker", "spilled")) return Tap("shaker", "spilled");
    if (HasRoom("shaved_ice") && Tap("mill", "idle")) return true;
    const auto wanted = WantedDishes();
    return std::ranges::find(wanted, "tea") != wanted.end() && HasRoom("tea") && Tap("shaker", "idle");
}

/// What is still missing on the food; nothing when it can't become that dish.
static std::vector<std::string> Missing(const std::string& food, const std::string& dish) {
    std::vector<std::string> missing;
    for (const std::string_view each : Split(dish, '+')) missing.emplace_back(each);
    for (const std::string_view each : Split(food, '+')) {
        const auto found = std::ranges::find(missing, each);
        if (found == missing.end()) return {};
        missing.erase(found);
    }
    return missing;
}

bool Scooper::Build() {
    const auto begun = Shown("icecream");
    for (const std::string& dish : WantedDishes()) {
        if (!dish.starts_with("cone")) continue;
        if (begun.empty()) return Tap("cone");
        if (const auto missing = Missing(begun[0]->AnimationName(), dish); !missing.empty()) return Tap(missing[0]);
    }
    const bool isOfNoUse = !begun.empty() && begun[0]->AnimationName() != "cone";
    return isOfNoUse && Tap(*begun[0]) && Tap(*begun[0]);
}
