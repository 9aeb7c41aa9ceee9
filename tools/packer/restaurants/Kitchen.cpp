/*
 * Builds the kitchen of a restaurant from its JSON description and answers questions about it by
 * name. ReadKitchen takes the items first, then connects the assemblies, then reads the menu. This
 * order matters: an assembly is handed the whole kitchen, and a dish looks up the item it is made
 * from. Faults in a dish are collected in the place that the caller gives.
 */
#include "packer/restaurants/Kitchen.h"

#include "engine/base/FirstWhere.h"
#include "engine/base/Text.h"
#include "packer/restaurants/KitchenItemReader.h"
#include "packer/SourceObject.h"

namespace packer {

using engine::JsonValue;

// COOKED is the phase that lasts as long as the burn times say, so a timer without such an entry
// means that the food keeps.
bool KitchenItem::CanBurn() const {
    const auto& timer = records.showFoodTimerData;
    return timer && engine::FirstWhere(timer->configs, &ShowFoodTimerInfo::type, FOOD_TIMER_TYPE::COOKED);
}

std::vector<std::string> Kitchen::ItemNames() const {
    std::vector<std::string> names;
    for (const KitchenItem& item : items) names.push_back(item.Name());
    return names;
}

std::vector<std::string> Kitchen::DishNames() const {
    std::vector<std::string> names;
    for (const MenuItem& item : menu)
        for (const Dish& form : item.forms) names.push_back(form.name);
    return names;
}

const KitchenItem* Kitchen::Find(const std::string& item) const {
    return engine::FirstWhere(items, &KitchenItem::Name, item);
}

static MenuItem ReadMenuItem(const JsonValue& from, const Kitchen& kitchen) {
    MenuItem item = engine::FromJson<MenuItem>(from, engine::Strict);
    // An entry without "of" is its own single ingredient, so "soda" costs what the line "soda"
    // brings.
    if (item.of.empty()) item.of = {item.name};
    const KitchenItem* made = kitchen.Find(item.name);
    if (!made || !made->assembly) {
        item.forms = {{item.name, item.of}};
        return item;
    }
    const Assembly& assembly = *made->assembly;
    // An assembled item gives one form for each state that counts as a dish, named after the state
    // and not after the entry.
    for (const Assembly::State& state : assembly.States())
        if (assembly.IsDish(state)) item.forms.push_back({state.name, state.ingredients, assembly.Toppings(state)});
    return item;
}

/// An item with "oneOf" stands for several that share a place: "*" is what tells them apart, and the first one to come
/// keeps the others away.
static std::vector<KitchenItem> ReadKitchenItems(const JsonValue& from, const Upgrades& upgrades,
                                                 const KitchenBundles& bundles, const Place& place) {
    const JsonValue& kinds = from["oneOf"];
    if (!kinds) return {ReadKitchenItem(from, upgrades, bundles, place)};
    JsonValue pattern = from;
    pattern.Remove("oneOf");
    std::vector<KitchenItem> items;
    for (const JsonValue& kind : kinds.Items()) {
        // The star is replaced in the text of the whole entry, so it may stand in a key as well as
        // in a value.
        const JsonValue item = engine::ParseJson(engine::Replace(engine::ToText(pattern), "\\*", kind.Text()));
        items.push_back(ReadKitchenItem(item, upgrades, bundles, place));
    }
    // This needs a second pass, since each item lists all the others. With three kinds at two
    // positions, each item gets two infos, and each info names the other two items at the same
    // index.
    for (KitchenItem& item : items) {
        auto& shared = item.Use(&RestaurantItemComponentsContainer::samePositionData, "SamePosition").infos;
        shared.resize(item.records.restaurantItemData->rectTransformDatas.size());
        for (int index = 0; SamePositionInfo & info : shared) {
            info.index = index++;
            for (const KitchenItem& other : items)
                if (&other != &item) info.withs.push_back({other.Name(), info.index});
        }
    }
    return items;
}

Kitchen ReadKitchen(const JsonValue& from, const Upgrades& upgrades, const KitchenBundles& bundles,
                    const Place& place) {
    Kitchen kitchen;
    SourceObject members(from, place);
    members("hasMenu", kitchen.hasMenu)("guests", kitchen.guests)("seats", kitchen.seats);
    members("guestSize", kitchen.guestSize);
    for (const JsonValue& source : members["items"].Items())
        for (KitchenItem& item : ReadKitchenItems(source, upgrades, bundles, place))
            kitchen.items.push_back(std::move(item));
    // This waits until the list is complete, as adding items could still move the earlier ones in
    // memory.
    for (const KitchenItem& item : kitchen.items)
        if (item.assembly) item.assembly->Connect(kitchen, item.Name());
    for (const JsonValue& dish : members["dishes"].Items()) {
        // A dish that can't be read is left out of the menu, and those after it are still read.
        try {
            kitchen.menu.push_back(ReadMenuItem(dish, kitchen));
        } catch (const engine::Error& error) {
            Place{place.file, "dishes", place.faults}.Fault(error.what());
        }
    }
    return kitchen;
}

}  // namespace packer
