#include "packer/restaurants/Kitchen.h"

#include <algorithm>

#include "packer/restaurants/KitchenItemReader.h"
#include "packer/SourceObject.h"

namespace packer {

using engine::JsonValue;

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
    const auto found = std::ranges::find(items, item, &KitchenItem::Name);
    return found == items.end() ? nullptr : &*found;
}

static MenuItem ReadMenuItem(const JsonValue& from, const Kitchen& kitchen) {
    MenuItem item = engine::FromJson<MenuItem>(from, engine::Strict);
    if (item.of.empty()) item.of = {item.name};
    const KitchenItem* made = kitchen.Find(item.name);
    if (!made || !made->assembly) {
        item.forms = {{item.name, item.of}};
        return item;
    }
    const Assembly& assembly = *made->assembly;
    for (const Assembly::State& state : assembly.States())
        if (assembly.IsDish(state)) item.forms.push_back({state.name, state.ingredients, assembly.Toppings(state)});
    return item;
}

Kitchen ReadKitchen(const JsonValue& from, const Upgrades& upgrades, const KitchenBundles& bundles,
                    const Place& place) {
    Kitchen kitchen;
    SourceObject members(from, place);
    members("hasMenu", kitchen.hasMenu)("guests", kitchen.guests)("seats", kitchen.seats);
    members("guestSize", kitchen.guestSize);
    for (const JsonValue& item : members["items"].Items())
        kitchen.items.push_back(ReadKitchenItem(item, upgrades, bundles, place));
    for (const KitchenItem& item : kitchen.items)
        if (item.assembly) item.assembly->Connect(kitchen, item.Name());
    for (const JsonValue& dish : members["dishes"].Items()) {
        try {
            kitchen.menu.push_back(ReadMenuItem(dish, kitchen));
        } catch (const engine::Error& error) {
            Place{place.file, "dishes", place.faults}.Fault(error.what());
        }
    }
    return kitchen;
}

}  // namespace packer
