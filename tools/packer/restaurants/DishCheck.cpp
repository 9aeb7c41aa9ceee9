/*
 * Checks that the dishes of a restaurant can be made, sold and served. CheckDishes looks for
 * prices, follows the rules of the kitchen's items to see which states built-up food can reach,
 * and compares the menu with what is served. HasFood goes by upgrade levels alone and looks for a
 * dish that is open at level 1. Problems are reported as faults, not thrown.
 */
#include "packer/restaurants/DishCheck.h"

#include <algorithm>
#include <set>

#include "packer/Faults.h"
#include "packer/restaurants/Restaurant.h"
#include "packer/Source.h"
#include "packer/SourceObject.h"

namespace packer {

namespace {

/// Each ingredient has a price at every level.
void CheckPrices(const Restaurant& restaurant, const Source& source) {
    for (const MenuItem& entry : restaurant.kitchen.menu)
        for (const Dish& dish : entry.forms)
            for (const std::string& ingredient : dish.ingredients) {
                const UpgradeLine* line = restaurant.upgrades.Find(ingredient);
                // The order of these tests matters, as an empty list has no smallest number. Coins
                // of 5, 0 and 8 are a fault too, because one level brings nothing.
                if (!line || line->coins.empty() || std::ranges::min(line->coins) <= 0)
                    source.Fault("dishes", "no upgrade says how many coins \"" + ingredient + "\" brings");
            }
}

/// How taps and machines bring one item from state to state.
class Ways {
public:
    // Gathers the rules that aim at this item, then follows them from its first ingredient. The
    // item must be the kitchen's own and not a copy: a rule without a target means the item it
    // belongs to, and that is told by address.
    Ways(const Kitchen& kitchen, const KitchenItem& item) : reached{item.assembly->from} {
        for (const KitchenItem& other : kitchen.items) {
            const RestaurantItemComponentsContainer& does = other.records;
            if (does.interactToCreateOtherItemData)
                for (const CreateItemByInteractionInfo& rule : does.interactToCreateOtherItemData->interactions)
                    if (rule.itemName == item.Name()) Begin(rule.playAnimation.name);
            if (does.createOtherItemWhenChangeStateData)
                for (const CreateItemWhenChangeSpineStateInfo& rule : does.createOtherItemWhenChangeStateData->states)
                    if (rule.createItemName == item.Name()) Begin("");
            if (does.interactToChangeStateData)
                for (const SpineStateByInteractionInfo& rule : does.interactToChangeStateData->interactions)
                    if ((rule.targetItemName.empty() ? &other == &item : rule.targetItemName == item.Name()))
                        steps.emplace_back(rule.targetAnim_From, rule.targetAniName_To);
            if (does.changeStateToChangeStateData)
                for (const ChangeStateToChangeStateInfo& change : does.changeStateToChangeStateData->flows)
                    if (change.targetName == item.Name())
                        steps.emplace_back(change.targetAnimationFrom.name, change.targetAnimationTo);
        }
        isMade |= item.records.restaurantItemData->createdWhenLoadScene;
        // Goes over the steps until a round adds no state, since they can come in any order: with
        // B to C listed before A to B, the first round finds B, the second C and the third
        // nothing. A step without a start counts as possible from anywhere.
        for (std::size_t before = 0; before != reached.size();) {
            before = reached.size();
            for (const auto& [from, to] : steps)
                if (from.empty() || reached.contains(from)) reached.insert(to);
        }
    }

    bool IsMade() const { return isMade; }
    bool LeadTo(const std::string& state) const { return reached.contains(state); }

private:
    void Begin(const std::string& state) {
        isMade = true;
        if (!state.empty()) reached.insert(state);
    }

    bool isMade = false;
    std::set<std::string> reached;
    std::vector<std::pair<std::string, std::string>> steps;
};

/// What is missing once is only told for the plainest dish that lacks it.
void CheckAssembly(const Kitchen& kitchen, const KitchenItem& item, const Place& place) {
    const Ways ways(kitchen, item);
    if (!ways.IsMade()) return place.Fault("nothing makes it appear: there is no item \"" + item.assembly->from + "\"");
    const std::vector<Assembly::State> states = item.assembly->States();
    std::set<std::string> told;
    // An ingredient is only blamed when the state without it can be reached. If nothing puts beef
    // onto bun, bun+beef is reported but bun+beef+cheese is not: without cheese it is bun+beef,
    // itself out of reach.
    for (const Assembly::State& state : states)
        for (std::size_t i = 1; i < state.ingredients.size() && !ways.LeadTo(state.name); ++i) {
            std::vector<std::string> without = state.ingredients;
            without.erase(without.begin() + static_cast<std::ptrdiff_t>(i));
            const auto before = std::ranges::find(states, without, &Assembly::State::ingredients);
            if (before != states.end() && ways.LeadTo(before->name) && told.insert(state.ingredients[i]).second)
                place.Fault("nothing puts \"" + state.ingredients[i] + "\" onto it: no item takes it from \"" +
                            before->name + "\" to \"" + state.name + "\"");
        }
}

/// The restaurant's level from which on a dish can be cooked, and what it waits for until then.
struct Opening {
    // At level 1 `line` stays empty, as there is nothing to wait for.
    int level = 1;
    std::string line, dish;
};

Opening OpeningOf(const MenuItem& entry, const Dish& dish, const Upgrades& upgrades) {
    Opening opening;
    opening.dish = entry.name;
    std::vector<std::string> lines = dish.ingredients;
    lines.push_back(entry.cookedBy);
    // The latest opening decides, and the first name wins a tie: with 1, 3 and 3 it is the second
    // name, at level 3. Names without an upgrade line hold nothing up.
    for (const std::string& name : lines)
        if (const UpgradeLine* line = upgrades.Find(name); line && line->opens > opening.level)
            opening.level = line->opens, opening.line = name;
    return opening;
}

}  // namespace

void CheckDishes(const Restaurant& restaurant, const Source& source) {
    const Kitchen& kitchen = restaurant.kitchen;
    CheckPrices(restaurant, source);
    std::set<std::string> served;
    for (const KitchenItem& item : kitchen.items) {
        if (item.assembly) CheckAssembly(kitchen, item, source.At(item.Name()));
        if (item.records.interactToServeData)
            for (const InteractToServeInfo& rule : item.records.interactToServeData->interactions)
                served.insert(rule.serveItemName);
    }
    // This needs the finished set, as any item may serve a dish. Only the first form is looked up,
    // so each menu entry must have one.
    for (const MenuItem& entry : kitchen.menu)
        if (!served.contains(entry.forms[0].name))
            source.Fault("dishes", "no item serves \"" + entry.name + "\": one needs an InteractToServe for it");
}

bool HasFood(const Restaurant& restaurant, const Source& source) {
    std::vector<Opening> openings;  // that of the main dish comes first
    for (const MenuItem& entry : restaurant.kitchen.menu)
        for (const Dish& dish : entry.forms) openings.push_back(OpeningOf(entry, dish, restaurant.upgrades));
    if (openings.empty()) {
        // Faults found earlier keep this one quiet, but the answer is false all the same.
        if (source.faults.Empty())
            source.faults.Add(source.Beside("kitchen.json"), "dishes", "there must be one or more");
        return false;
    }
    if (std::ranges::find(openings, 1, &Opening::level) != openings.end()) return true;
    // Every dish opens after level 1 here, so the first one has a `line` to point at.
    const Opening& main = openings[0];
    source.faults.Add(source.Beside("upgrades.json"), main.line,
                      "opens: level 1 has nothing to cook, as \"" + main.dish + "\" waits for this until level " +
                          std::to_string(main.level));
    return false;
}

}  // namespace packer
