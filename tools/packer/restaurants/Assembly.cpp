#include "packer/restaurants/Assembly.h"

#include <algorithm>

#include "engine/base/Records.h"
#include "packer/restaurants/Kitchen.h"
#include "packer/restaurants/Places.h"

namespace packer {

using Container = RestaurantItemComponentsContainer;
using enum USER_INTERACTION_TYPE;

void Assembly::Piece::Fields(engine::FieldList& f) { f("at", at)("size", size); }

void Assembly::Fields(engine::FieldList& f) {
    f("from", from)("then", then)("any", any)("close", close)("pieces", pieces);
}

std::vector<Assembly::State> Assembly::States() const {
    std::vector<State> states;
    State plain{from, {from}};
    if (!then.empty()) {
        states.push_back(plain);
        plain = {from + "+" + then, {from, then}};
    }
    for (unsigned chosen = 0; chosen < 1u << any.size(); ++chosen) {
        State state = plain;
        for (std::size_t i = 0; i < any.size(); ++i) {
            if (!(chosen >> i & 1)) continue;
            state.name += "+" + any[i];
            state.ingredients.push_back(any[i]);
        }
        states.push_back(state);
    }
    return states;
}

void Assembly::Serve(KitchenItem& item) const {
    auto& rules = item.Use(&Container::interactToServeData, "InteractToServe").interactions;
    for (const State& state : States()) {
        if (!IsDish(state)) continue;
        InteractToServeInfo& rule = rules.emplace_back();
        rule.type = POINTER_DOWN;
        rule.ownerAnimation.name = rule.serveItemName = state.name;
    }
}

void Assembly::Draw(KitchenItem& item) const {
    CollectionItemData& collection = item.Use(&Container::collectionItemData, "Gameplay.CollectionItem");
    std::vector<std::string> names{from};
    if (!then.empty()) names.push_back(then);
    names.insert(names.end(), any.begin(), any.end());
    if (!close.empty()) names.push_back(close);
    std::vector<RectTransformData> places;
    for (const std::string& name : names) {
        const auto piece = pieces.find(name);
        if (piece == pieces.end()) throw engine::Error("nothing says where the piece \"" + name + "\" lies");
        collection.pieces.push_back({name, name, ""});
        places.push_back(PlaceOfPicture(piece->second.at, piece->second.size));
    }
    for (const State& state : States()) {
        std::vector<std::string>& shown =
            collection.definitions.emplace_back(state.name, state.ingredients).pieaceNames;
        if (!close.empty() && IsDish(state)) shown.push_back(close);
    }
    const auto positions = item.records.restaurantItemData->rectTransformDatas.size();
    collection.transforms.assign(positions, places);

    auto& creation = item.Use(&Container::creationSpineStateData, "CreationSpineState").creationStates;
    creation.push_back({.animationName = from});
}

void Assembly::Connect(Kitchen& kitchen, const std::string& item) const {
    if (KitchenItem* tray = then.empty() ? nullptr : kitchen.Find(from)) {
        auto& rule = tray->Use(&Container::interactToCreateOtherItemData, "InteractToCreateOtherItem")
                         .interactions.emplace_back();
        rule.type = POINTER_DOWN;
        rule.itemName = item;
        rule.preChecking = true;
    }
    const std::vector<State> states = States();
    for (const std::string& topping : any) {
        KitchenItem* tray = kitchen.Find(topping);
        if (!tray) continue;
        auto& rules = tray->Use(&Container::interactToChangeStateData, "InteractToChangeState").interactions;
        for (const State& with : states) {
            std::vector<std::string> without = with.ingredients;
            if (std::erase(without, topping) == 0) continue;
            const auto before = std::ranges::find(states, without, &State::ingredients);
            SpineStateByInteractionInfo& rule = rules.emplace_back();
            rule.type = POINTER_DOWN;
            rule.targetItemName = item;
            rule.targetAnim_From = before->name;
            rule.targetAniName_To = with.name;
        }
    }
}

}  // namespace packer
