#include "support/Cook.h"

#include <algorithm>

#include "data/level/LevelState.h"
#include "engine/base/Text.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/customers/OrderFoodPanel.h"
#include "simulation/kitchen/RestaurantController.h"

void Cook::PlayLevel() {
    // A lost level waits while it offers to go on.
    const auto isPlaying = [&level = *levelState] {
        return level.LevelStarted && level.IsPausedOrStoppedAllMotions == BOOL_EXTRA::FALSE;
    };
    while (isPlaying()) {
        TapOnce();
        for (int frame = 0; frame < pace * 60 && isPlaying(); ++frame) app.Step();
    }
}

std::vector<std::string> Cook::WantedDishes() const {
    std::vector<std::string> dishes;
    for (OrderFoodPanel* panel : CustomersManager::Instance()->CurrentOrderedActiveBubbles()) {
        const Ref<SceneObject> slots = panel->Owner().Find("dishes");
        for (int i = 0; i < slots->ChildCount(); ++i) {
            const Ref<SceneObject> slot = slots->Child(i);
            const bool isServed = slot->Find("check")->IsActive();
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
    for (const std::string_view part : Split(food, '+'))
        if (dish.find(part) == dish.npos) return false;
    return true;
}

std::map<const HierachyItemPart*, std::string> Cook::Plan() const {
    std::map<const HierachyItemPart*, std::string> plan;
    for (const std::string& dish : WantedDishes()) {
        const HierachyItemPart* best = nullptr;
        for (const HierachyItemPart* burger : Shown("burger"))
            if (!plan.contains(burger) && CanBecome(burger->AnimationName(), dish) &&
                (!best || burger->AnimationName().size() > best->AnimationName().size()))
                best = burger;
        if (best) plan[best] = dish;
    }
    return plan;
}

bool Cook::Assemble() {
    if (const auto done = Shown("patty", "cooked"); !done.empty() && !Shown("burger", "bun").empty())
        return Tap(*done[0]);
    auto plan = Plan();
    for (const char* topping : {"cheese", "tomato", "lettuce"}) {
        // It goes onto the first burger that lacks it.
        const auto burgers = Shown("burger");
        const auto first = std::ranges::find_if(burgers, [&](const HierachyItemPart* burger) {
            const std::string state = burger->AnimationName();
            return state != "bun" && state.find(topping) == state.npos;
        });
        if (first != burgers.end() && plan[*first].find(topping) != std::string::npos) return Tap(topping);
    }
    return false;
}

bool Cook::Prepare() {
    if (const auto burnt = Shown("patty", "burnt"); !burnt.empty()) return Tap(*burnt[0]) && Tap(*burnt[0]);
    if (HasRoom("burger") && Shown("burger").size() < Plan().size() + 2) return Tap("bun");
    if (HasRoom("patty") && std::ssize(Shown("patty")) < std::ssize(Shown("burger", "bun"))) return Tap("beef");
    if (HasRoom("fries") && !Shown("fryer", "idle").empty() && Shown("fries").size() < 2) return Tap("fryer");
    return false;
}
