/*
 * Chooses the next tap in the second restaurant from the orders and from what is shown at that
 * moment. Serve, Turn, Bake and Pour each say whether they tapped, so the caller can go on to the
 * next when one has nothing to do.
 */
#include "support/Barista.h"

#include <algorithm>

#include "simulation/kitchen/HierachyItem.h"

bool Barista::Serve() {
    return std::ranges::any_of(WantedDishes(), [this](const std::string& dish) {
        if (dish.starts_with("pancake")) return Tap("stack", dish);
        return dish == "coffee" ? Tap("coffee", "full") : Tap("fresh_" + dish);
    });
}

// Turning comes first; a finished one is taken only when the stack has room.
bool Barista::Turn() { return Tap("hotcake", "turn") || (HasRoom("stack") && Tap("hotcake", "done")); }

std::ptrdiff_t Barista::Lacking(const std::string& bake) const {
    // One ordered and three ready give -2, so spare ones count below zero.
    return std::ranges::count(WantedDishes(), bake) - std::ssize(Shown("fresh_" + bake));
}

bool Barista::Bake() {
    std::vector<std::string> kinds{"croissant", "muffin"};
    std::ranges::sort(kinds, std::greater(), [this](const std::string& kind) { return Lacking(kind); });
    for (const std::string& kind : kinds)
        if (Shown("fresh_" + kind).size() < 2 && Tap(kind + "_tray", "baked")) return true;
    if (!Shown("croissant_tray").empty() || !Shown("muffin_tray").empty()) return false;
    // One spare (-1) still allows another, two (-2) do not.
    return std::ranges::any_of(kinds, [this](const std::string& kind) { return Lacking(kind) > -2 && Tap(kind); });
}

bool Barista::Pour() {
    // A burnt one takes two taps.
    if (Tap("hotcake", "burnt")) return Tap("hotcake", "burnt");
    const auto ordered =
        std::ranges::count_if(WantedDishes(), [](const std::string& dish) { return dish.starts_with("pancake"); });
    const auto made = std::ssize(Shown("hotcake")) + std::ssize(Shown("stack"));
    return HasRoom("hotcake") && made < ordered + 2 && Tap("pancake");
}
