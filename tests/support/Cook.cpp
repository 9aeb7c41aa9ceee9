/*
 * Plays a level by looking at the orders and the kitchen and then tapping, as a player would.
 * PlayLevel alternates one tap with a pause until the level stops. Each decision starts from
 * WantedDishes and Shown, and nothing is remembered between taps, so a plan cannot go stale when
 * customers leave or food burns.
 */
#include "support/Cook.h"

#include <algorithm>
#include <set>

#include "data/level/LevelState.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/customers/OrderFoodPanel.h"
#include "simulation/kitchen/RestaurantController.h"

float Pace::Next() const {
    // A fixed pace draws no random number and so leaves the game's own sequence as it was.
    if (least == most) return most;
    constexpr float hesitation = 1.5f;
    // From 0.8 to 1.2 seconds with a hesitation now and then gives at most 2.7.
    return Random::Range(least, most) + (Random::Unit() < hesitations ? hesitation : 0);
}

void Cook::PlayLevel() {
    // A lost level waits while it offers to go on.
    const auto isPlaying = [&level = *levelState] {
        return level.LevelStarted && level.IsPausedOrStoppedAllMotions == BOOL_EXTRA::FALSE;
    };
    while (isPlaying()) {
        TapOnce();
        const float seconds = pace.Next();
        // One second is 60 frames. The pause breaks off as soon as the level stops.
        for (int frame = 0; static_cast<float>(frame) < seconds * 60 && isPlaying(); ++frame) app.Step();
    }
}

std::vector<std::string> Cook::WantedDishes() const {
    std::vector<std::string> dishes;
    for (OrderFoodPanel* panel : CustomersManager::Instance()->CurrentOrderedActiveBubbles()) {
        const Ref<SceneObject> slots = panel->Owner().Find("dishes");
        for (int i = 0; i < slots->ChildCount(); ++i) {
            const Ref<SceneObject> slot = slots->Child(i);
            const bool isServed = slot->Find("check")->IsActive();
            // The dish is the slot's second child and its name is the order, so a slot with a
            // single child is empty.
            if (slot->IsActive() && slot->ChildCount() > 1 && !isServed) dishes.push_back(slot->Child(1)->Name());
        }
    }
    return dishes;
}

std::vector<HierachyItemPart*> Cook::Shown(const std::string& item, const std::string& state) const {
    return RestaurantController::Instance()->TryGetHierachyItem(item)->FindActives(true, {{state, false}});
}

bool Cook::HasRoom(const std::string& item) const {
    return RestaurantController::Instance()->TryGetHierachyItem(item)->HasInactiveCurrentQuantity();
}

bool Cook::Tap(const std::string& item, const std::string& state) {
    const auto parts = Shown(item, state);
    return !parts.empty() && Tap(*parts[0]);
}

bool Cook::Tap(HierachyItemPart& part) {
    app.Tap(part.go_s->Child(part.go_s->ChildCount() - 1));
    return true;
}

bool Cook::Serve() {
    for (const std::string& dish : WantedDishes()) {
        if (const auto done = Shown("burger", dish); !done.empty()) return Tap(*done[0]);
        if (const auto full = Shown("cola", "full"); dish == "cola" && !full.empty()) return Tap(*full[0]);
        if (dish == "fries" && !Shown("fries").empty()) return Tap("fries");
    }
    return false;
}

bool Cook::CanBecome(const std::string& food, const std::string& dish) {
    // For "bun+x" both "bun" and "x" have to occur in the dish, in whatever order.
    for (const std::string_view part : Split(food, '+'))
        if (dish.find(part) == dish.npos) return false;
    return true;
}

bool Cook::Takes(const std::string& food, const std::string& ingredient) const {
    // A bare bun takes no topping yet, and nothing takes the same one twice.
    return food != "bun" && food.find(ingredient) == food.npos;
}

bool Cook::Complete(const std::string& item, const std::vector<std::string>& ingredients) {
    const auto wanted = WantedDishes();
    const auto begun = Shown(item);
    std::set<const HierachyItemPart*> planned;
    for (const std::string& dish : wanted) {
        const HierachyItemPart* best = nullptr;  // of which least is missing
        // The longest name has the most parts, so it lacks least. Food planned for one order is
        // not counted for the next.
        for (const HierachyItemPart* food : begun)
            if (!planned.contains(food) && CanBecome(food->AnimationName(), dish) &&
                (!best || food->AnimationName().size() > best->AnimationName().size()))
                best = food;
        if (!best) continue;
        planned.insert(best);
        for (const std::string& ingredient : ingredients) {
            if (dish.find(ingredient) == dish.npos || !Takes(best->AnimationName(), ingredient)) continue;
            // There is always one to find, as the best itself is in the list and takes the
            // ingredient.
            const auto first =
                std::ranges::find_if(begun, [&](const auto* food) { return Takes(food->AnimationName(), ingredient); });
            const std::string then = (*first)->AnimationName() + "+" + ingredient;
            // The first one may not be the best one, so the topping goes on only if the result
            // still suits some order.
            if (std::ranges::any_of(wanted, [&](const std::string& each) { return CanBecome(then, each); }))
                return Tap(ingredient);
        }
    }
    return false;
}

bool Cook::Assemble() {
    // A cooked patty stays where it is until a bare bun waits for it.
    if (const auto done = Shown("patty", "cooked"); !done.empty() && !Shown("burger", "bun").empty())
        return Tap(*done[0]);
    return Complete("burger", {"cheese", "tomato", "lettuce"});
}

bool Cook::Prepare() {
    // A burnt patty needs two taps to be cleared.
    if (const auto burnt = Shown("patty", "burnt"); !burnt.empty()) return Tap(*burnt[0]) && Tap(*burnt[0]);
    const auto wanted = WantedDishes();
    const auto ordered = std::ranges::count_if(wanted, [](const auto& dish) { return dish.starts_with("bun"); });
    // Keeps one more than ordered: with two orders, buns are laid until three are there.
    if (HasRoom("burger") && std::ssize(Shown("burger")) < ordered + 1) return Tap("bun");
    // No more patties than bare buns, so none is left to burn for want of a bun.
    if (HasRoom("patty") && std::ssize(Shown("patty")) < std::ssize(Shown("burger", "bun"))) return Tap("beef");
    if (HasRoom("fries") && !Shown("fryer", "idle").empty() && Shown("fries").size() < 2) return Tap("fryer");
    return false;
}
