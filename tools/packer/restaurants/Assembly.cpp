/*
 * Works out the states that food built up by taps can be in, and writes the rules for them into
 * the records of kitchen items. States lists them and Layers says what each one shows; the other
 * methods build on these lists, so animations, serving and taps agree on the names. The food is
 * either a collection of pieces or, when it melts, a skeleton with timers.
 */
#include "packer/restaurants/Assembly.h"

#include <algorithm>

#include "engine/base/Records.h"
#include "packer/restaurants/Kitchen.h"
#include "packer/restaurants/MeltingStates.h"
#include "packer/restaurants/Mixtures.h"
#include "packer/restaurants/Places.h"

namespace packer {

using Container = RestaurantItemComponentsContainer;
using enum USER_INTERACTION_TYPE;

void Assembly::Piece::Fields(engine::FieldList& f) { f("at", at)("size", size); }

void Assembly::Fields(engine::FieldList& f) {
    f("from", from)("then", then)("or", orThen)("most", most)("rise", rise)("any", any)("close", close);
    f("pieces", pieces)("melts", melts);
}

std::vector<std::string> Assembly::Seconds() const {
    std::vector<std::string> all;
    if (!then.empty()) all.push_back(then);
    all.insert(all.end(), orThen.begin(), orThen.end());
    return all;
}

std::vector<Assembly::State> Assembly::States() const {
    const State first{from, {from}};
    const std::vector<std::string> seconds = Seconds();
    std::vector<State> states;
    if (!seconds.empty()) states.push_back(first);
    std::vector<Mixture> mixtures = Mixtures(seconds.size(), static_cast<std::size_t>(std::max(most, 1)));
    // A second tap on the same one is meant for the next item.
    std::erase_if(mixtures, [](const Mixture& each) { return std::ranges::adjacent_find(each) != each.end(); });
    // One empty mixture lets the loop below run for food that is a dish from the start, so `from`
    // comes alone and with its toppings.
    if (seconds.empty()) mixtures.emplace_back();
    for (const Mixture& mixture : mixtures)
        for (unsigned chosen = 0; chosen < 1u << any.size(); ++chosen) {
            // Each bit of `chosen` stands for one of `any`, so n toppings give 2^n states for each
            // mixture. With bun, beef and the toppings cheese and salad, 0 is bun+beef, 1 adds
            // cheese, 2 salad and 3 both. A state thus comes after those with fewer of its
            // toppings, and the last one has all of them, which Collect relies on.
            State state = first;
            for (const std::size_t second : mixture) state.ingredients.push_back(seconds[second]);
            for (std::size_t i = 0; i < any.size(); ++i)
                if (chosen >> i & 1) state.ingredients.push_back(any[i]);
            // The name already begins with `from`, so this starts at 1.
            for (std::size_t i = 1; i < state.ingredients.size(); ++i) state.name += "+" + state.ingredients[i];
            states.push_back(state);
        }
    return states;
}

std::vector<Assembly::Layer> Assembly::Layers(const State& state) const {
    std::vector<std::string> pictures = state.ingredients;
    if (!close.empty() && IsDish(state)) pictures.push_back(close);
    const std::vector<std::string> seconds = Seconds();
    std::vector<Layer> layers;
    float lifted = 0;
    for (const std::string& picture : pictures) {
        const auto piece = pieces.find(picture);
        if (piece == pieces.end()) throw engine::Error("nothing says where the piece \"" + picture + "\" lies");
        const bool isSecond = std::ranges::find(seconds, picture) != seconds.end();
        Piece place = piece->second;
        // Places are given for food with a single second ingredient, and only further ones lift
        // anything. With rise 10 and two seconds, these are lifted by 0 and 10, and toppings and
        // the closing piece by 20 - 10 = 10.
        place.at.y += isSecond ? lifted : std::max(lifted - rise, 0.0f);
        if (isSecond) lifted += rise;
        layers.push_back({picture, place, isSecond});
    }
    return layers;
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

void Assembly::ThrowAway(KitchenItem& item) const {
    auto& rules = item.Use(&Container::interactToHideData, "InteractToHide").interactions;
    // This includes the first state, even when it is no dish yet.
    for (const State& state : States()) rules.push_back({DOUBLE_CLICK, {state.name}, true});
    if (melts) rules.push_back({DOUBLE_CLICK, {MeltedState}});
}

void Assembly::Draw(KitchenItem& item) const {
    melts ? Melt(item) : Collect(item);
    auto& creation = item.Use(&Container::creationSpineStateData, "CreationSpineState").creationStates;
    creation.push_back({.animationName = from});
}

void Assembly::Collect(KitchenItem& item) const {
    // The pieces below are taken from one state, and with a choice no state need hold them all.
    if (!orThen.empty()) throw engine::Error("\"or\" is only for what melts");
    CollectionItemData& collection = item.Use(&Container::collectionItemData, "Gameplay.CollectionItem");
    const std::vector<State> states = States();
    std::vector<RectTransformData> places;
    for (const Layer& layer : Layers(states.back())) {  // it has them all
        collection.pieces.push_back({layer.picture, layer.picture, ""});
        places.push_back(PlaceOfPicture(layer.place.at, layer.place.size));
    }
    for (const State& state : states) {
        std::vector<std::string>& shown = collection.definitions.emplace_back(state.name).pieaceNames;
        for (const Layer& layer : Layers(state)) shown.push_back(layer.picture);
    }
    const auto positions = item.records.restaurantItemData->rectTransformDatas.size();
    // Each position of the item gets the same places, so its `rectTransformDatas` must be filled
    // before this runs.
    collection.transforms.assign(positions, places);
}

void Assembly::Melt(KitchenItem& item) const {
    auto& clock = item.Use(&Container::showFoodTimerData, "ShowFoodTimer");
    auto& flow = item.Use(&Container::stateFlowData, "StateFlow");
    for (const State& state : States()) {
        // The first ingredient alone gets no timer and never melts.
        if (!IsDish(state)) continue;
        ShowFoodTimerInfo& toMelt = clock.configs.emplace_back();
        toMelt.animName = state.name;
        toMelt.type = FOOD_TIMER_TYPE::COOKED;
        flow.flows.push_back({state.name, MeltedState});
    }
    auto& meaning = item.Use(&Container::animationMeaningData, "AnimationMeaning");
    meaning.meanings.push_back({MeltedState, ANIMATION_MEANING_TYPE::IS_BURNT});
}

void Assembly::Connect(Kitchen& kitchen, const std::string& item) const {
    // Food that is a dish from the start gets no such rule, and a tray that the kitchen lacks is
    // passed over.
    if (KitchenItem* tray = then.empty() ? nullptr : kitchen.Find(from)) {
        auto& rule = tray->Use(&Container::interactToCreateOtherItemData, "InteractToCreateOtherItem")
                         .interactions.emplace_back();
        rule.type = POINTER_DOWN;
        rule.itemName = item;
        rule.preChecking = true;
    }
    std::vector<std::string> added = any;
    if (!orThen.empty()) std::ranges::copy(Seconds(), std::back_inserter(added));
    const std::vector<State> states = States();
    for (const std::string& ingredient : added) {
        KitchenItem* tray = kitchen.Find(ingredient);
        if (!tray) continue;
        auto& rules = tray->Use(&Container::interactToChangeStateData, "InteractToChangeState").interactions;
        for (const State& with : states) {
            std::vector<std::string> without = with.ingredients;
            const auto one = std::ranges::find(without, ingredient);
            if (one == without.end()) continue;
            // Finds the state that a tap starts from by taking the ingredient out of the one it
            // ends in. The rest keeps the order in which States puts ingredients together, so the
            // lists can be compared directly: bun+beef+cheese without cheese is bun+beef, and the
            // tray of cheese gets a rule from the one to the other.
            without.erase(one);
            const auto before = std::ranges::find(states, without, &State::ingredients);
            if (before == states.end()) continue;  // nothing goes on top of the first one alone
            SpineStateByInteractionInfo& rule = rules.emplace_back();
            rule.type = POINTER_DOWN;
            rule.targetItemName = item;
            rule.targetAnim_From = before->name;
            rule.targetAniName_To = with.name;
        }
    }
}

}  // namespace packer
