/*
 * Reads the JSON sources beside a restaurant's source file into one Restaurant. Errors are caught
 * file by file and reported as faults, so that one run shows what is wrong in several of them;
 * only at the end does any of them make the result empty. The upgrades have to be read before the
 * kitchen, which is built with them.
 */
#include "packer/restaurants/Restaurant.h"

#include <algorithm>
#include <filesystem>

#include "engine/base/Records.h"
#include "packer/Faults.h"
#include "packer/restaurants/DishCheck.h"
#include "packer/Source.h"
#include "packer/SourceObject.h"

namespace packer {

Versions Versions::Read(const Source& source) { return source.Record<Versions>("versions.json"); }

TutorialData ReadLessons(const engine::JsonValue& from) {
    auto lessons = engine::FromJson<TutorialData>(from, engine::Strict);
    for (TutorialBubble& bubble : lessons.bubbles) {
        if (bubble.localTextCode.empty()) bubble.localTextCode = bubble.id;
        // A position of exactly 0, 0 counts as not given and becomes 420, 130.
        if (Vec2(bubble.bubbleLocalPosition) == Vec2()) bubble.bubbleLocalPosition = {420, 130, 0};
        // A frame that the source asks for stays, even where no hand points at the hole.
        for (TutorialFocusModel& hole : bubble.focuses) hole.isShowImage |= hole.handIndex != UIFocusHandAnim::NONE;
    }
    return lessons;
}

/// Each play has one, or none could be worked out.
static bool HasGoals(const LevelNumbers& numbers, const Place& place) {
    // With 3 stages of 40 levels, there must be 3 lists and 40 codes in each.
    const auto isWhole = [&](const auto& codes) { return std::ssize(codes) == numbers.levels; };
    if (std::ssize(numbers.goals) == numbers.stages && std::ranges::all_of(numbers.goals, isWhole)) return true;
    place.Fault("for each of " + std::to_string(numbers.stages) + " stages there must be " +
                std::to_string(numbers.levels) + " codes");
    return false;
}

std::optional<Restaurant> Restaurant::Read(const Source& source) {
    Restaurant restaurant;
    restaurant.id = RestaurantNumber(source.file);
    // This is outside of the reading below, so an error thrown here goes to the caller instead of
    // becoming a fault.
    restaurant.version = Versions::Read(source).Stamp();

    bool isSound = true;
    // After an error the member may be half filled. That does no harm, as isSound then keeps the
    // restaurant from being returned.
    const auto read = [&](const char* file, const auto& take) {
        const std::string path = source.Beside(file);
        try {
            take(source.Json(path));
        } catch (const engine::Error& error) {
            source.faults.Add(path, "text", error.what());
            isSound = false;
        }
    };
    read("upgrades.json", [&](const auto& text) { engine::FromJson(text, restaurant.upgrades, engine::Strict); });
    read("levels.json", [&](const auto& text) {
        engine::FromJson(text, restaurant.numbers, engine::Strict);
        // Wrong goals throw nothing, so their result has to be joined to isSound here.
        isSound &= HasGoals(restaurant.numbers, {source.Beside("levels.json"), "goals", &source.faults});
    });
    read("kitchen.json", [&](const auto& text) {
        const std::string id = std::to_string(restaurant.id);
        const Place place{source.Beside("kitchen.json"), "kitchen", &source.faults};
        restaurant.kitchen = ReadKitchen(text, restaurant.upgrades, {"atlas" + id, "kitchen" + id}, place);
    });
    read("tutorials.json", [&](const auto& text) { restaurant.lessons = ReadLessons(text); });
    // HasFood is asked only when all files could be read, as it needs their content.
    if (!isSound || !HasFood(restaurant, source)) return {};
    return restaurant;
}

}  // namespace packer
