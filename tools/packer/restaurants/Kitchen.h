#pragma once

#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Geometry.h"
#include "packer/restaurants/Assembly.h"
#include "simulation/kitchen/ItemComponents.h"
#include "simulation/restaurant/ResourceFilesData.h"

namespace packer {

struct Place;
struct Upgrades;

/// What stands or lies in a kitchen, or appears in it. The game reads it from several files.
struct KitchenItem {
    ResourceFilesData graphic;  ///< and its name
    RestaurantItemComponentsContainer records;
    std::string line;           ///< of upgrades, to which it belongs
    std::string timesBy;        ///< the line that says how fast it is
    std::optional<Vec2> clock;  ///< from where the item is
    std::optional<Assembly> assembly;

    const std::string& Name() const { return graphic.uniqueItemName; }
    /// Whether a clock says how long it keeps.
    bool CanBurn() const;
    /// That record, added when missing; it acts after those that are there.
    template <class Record>
    Record& Use(std::optional<Record> RestaurantItemComponentsContainer::*record, const char* key) {
        if (!(records.*record)) {
            records.componentOrderList.push_back(key);
            (records.*record).emplace();
        }
        return *(records.*record);
    }
};

/// Something that guests order, as the kitchen hands it out.
struct Dish {
    std::string name;
    std::vector<std::string> ingredients;  ///< lines of upgrades, whose coins make its price
    int toppings = 0;
};

/// An entry of the menu, with all forms that it has.
struct MenuItem {
    std::string name;
    std::vector<std::string> of;  ///< its ingredients, if they are not called like it
    float taps = 1;               ///< that the plainest form takes
    std::string cookedBy;         ///< the line that cooks it
    int rounds = 1;               ///< how often it cooks, one side after the other
    std::vector<Dish> forms;

    void Fields(auto& f) { f("name", name)("of", of)("taps", taps)("cookedBy", cookedBy)("rounds", rounds); }
};

/// The kitchen of a restaurant, and who visits it.
struct Kitchen {
    bool hasMenu = false;
    std::vector<std::string> guests;
    std::vector<Vec2> seats;
    Vec2 guestSize;
    std::vector<MenuItem> menu;
    std::vector<KitchenItem> items;

    std::vector<std::string> ItemNames() const;
    std::vector<std::string> DishNames() const;  ///< in all forms
    /// None for an unknown name.
    const KitchenItem* Find(const std::string& item) const;
    KitchenItem* Find(const std::string& item) { return const_cast<KitchenItem*>(std::as_const(*this).Find(item)); }
};

/// The bundles that have the pictures and skeletons of its items.
struct KitchenBundles {
    std::string atlas, skeletons;
};

/// Reports what makes no sense and goes on without it.
Kitchen ReadKitchen(const engine::JsonValue& from, const Upgrades& upgrades, const KitchenBundles& bundles,
                    const Place& place);

}  // namespace packer
