#include "support/Scooper.h"

#include <algorithm>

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

bool Scooper::Takes(const std::string& food, const std::string& ingredient) const {
    const auto scoops = std::ranges::count(food, '+') - (food.find("cherry") != food.npos);
    return Cook::Takes(food, ingredient) && (ingredient == "cherry" ? scoops > 0 : scoops < 2);
}

bool Scooper::TakeCone() {
    const auto ordered =
        std::ranges::count_if(WantedDishes(), [](const std::string& dish) { return dish.starts_with("cone"); });
    return HasRoom("icecream") && std::ssize(Shown("icecream")) < ordered + 1 && Tap("cone");
}

/// What nobody wants any more.
bool Scooper::ThrowAway() {
    const auto wanted = WantedDishes();
    for (HierachyItemPart* food : Shown("icecream")) {
        const std::string state = food->AnimationName();
        const auto isOfUse = [&](const std::string& dish) { return CanBecome(state, dish); };
        if (state != "cone" && !HasRoom("icecream") && std::ranges::none_of(wanted, isOfUse))
            return Tap(*food) && Tap(*food);
    }
    return false;
}
