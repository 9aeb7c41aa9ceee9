/*
 * Checks whether the records of a kitchen's items fit each other and the upgrades. CheckKitchen
 * runs an ItemCheck for each item, then compares the items with each other, and ends with the
 * dishes. The checks change nothing in the kitchen; they report to the source and go on, so one
 * run can show several faults. They expect items that have their RestaurantItem record, which the
 * item reader adds before anything else.
 */
#include "packer/restaurants/KitchenCheck.h"

#include <algorithm>
#include <set>

#include "engine/base/FirstWhere.h"
#include "packer/restaurants/DishCheck.h"
#include "packer/restaurants/Restaurant.h"
#include "packer/Source.h"
#include "packer/SourceObject.h"
#include "simulation/restaurant/MorvikUtilities.h"

namespace packer {

namespace {

/// What can go wrong within one item.
class ItemCheck {
public:
    // Keeps references to the item and its upgrades, so both must outlive the check. The
    // RestaurantItem record is dereferenced here without a test and has to be there.
    ItemCheck(const Upgrades& lines, const KitchenItem& theItem, Place where)
        : upgrades(lines),
          item(theItem),
          records(theItem.records),
          data(*theItem.records.restaurantItemData),
          place(std::move(where)) {}

    void Run() {
        place.ExpectPlain(item.Name());
        CheckPlaces();
        CheckClock();
        CheckTimes();
        CheckOrder();
        CheckRanks();
        CheckSpoiling();
        CheckBurning();
    }

private:
    void CheckPlaces() {
        if (data.rectTransformDatas.empty()) place.Fault("at: it stands nowhere");
        // A rule that creates an item counts as a tap on this one just when it names no other
        // target; otherwise the tap lands on that target, which needs the area.
        const bool isTapped =
            records.interactToChangeStateData || records.interactToHideData || records.interactToServeData ||
            (records.interactToCreateOtherItemData && records.interactToCreateOtherItemData->clickTargetItem.empty());
        if (isTapped && data.touchAreas.empty())
            place.Fault("touch: a tap does something, but there is no area for it");
        // A screen that removes the item needs no places. For the others, two positions with one
        // entry are a fault, while spare entries are accepted.
        if (const auto& screens = records.specificScreenConfigData)
            for (const SpecificScreenConfigInfo& screen : screens->infos)
                if (!screen.removeIt && screen.newRectTransformData.size() < data.rectTransformDatas.size())
                    place.Fault("SpecificScreenConfig: newRectTransformData must have an entry for each position");
    }

    void CheckClock() {
        if (!records.showFoodTimerData) return;
        if (!item.clock) place.Fault("clock: nothing says where its clock is");
        // One screen that removes the item is enough for a fault, even if the others keep it.
        if (const auto& screens = records.specificScreenConfigData)
            if (std::ranges::any_of(screens->infos, &SpecificScreenConfigInfo::removeIt))
                place.Fault("SpecificScreenConfig: what has a clock must be there on every screen");
    }

    void CheckTimes() {
        const auto& clock = records.showFoodTimerData;
        if (!clock && item.timesBy.empty()) return;
        // The line named in the clock goes before "timesBy" of the item. The reader copies
        // "timesBy" into a clock that names none, so they differ just where the record has its
        // own.
        const UpgradeLine* line = upgrades.Find(clock ? clock->playTimeByItem : item.timesBy);
        if (!line) return place.Fault("timesBy: no upgrade says how long it takes");
        // The emptiness test has to come first, since an empty list has no minimum. Times of 8, 6
        // and 0 are a fault because of the last one, as every level needs a time above 0.
        const auto expect = [&](const std::vector<int>& seconds, const std::string& what) {
            if (seconds.empty() || std::ranges::min(seconds) <= 0)
                place.Fault("timesBy: \"" + line->name + "\" must have times above 0 for " + what);
        };
        if (!clock) return expect(line->cook, "its animations");
        // A COOKED entry runs while the food is done, so its length comes from the burn times;
        // other entries take the cooking times.
        for (const ShowFoodTimerInfo& info : clock->configs)
            expect(info.type == FOOD_TIMER_TYPE::COOKED ? line->burn : line->cook, "\"" + info.animName + "\"");
    }

    /// After the flow they would see the next state.
    void CheckOrder() {
        const auto& order = records.componentOrderList;
        // Without a StateFlow record this is the end of the list, so the searches below look
        // through nothing and report nothing.
        const auto flow = std::ranges::find(order, "StateFlow");
        for (const char* earlier :
             {"ShowFoodTimer", "Gameplay.DrinkFall", "ChangeStateToChangeState", "CreateOtherItemWhenChangeState"})
            if (std::find(flow, order.end(), earlier) != order.end())
                place.Fault(std::string(earlier) + ": it must stand before StateFlow");
    }

    void CheckRanks() {
        // A negative index means that a rule doesn't depend on the level. The answers are gathered
        // first, so that several such rules give one fault.
        bool asks = false;
        if (const auto& rules = records.interactToChangeStateData)
            for (const auto& rule : rules->interactions) asks |= rule.thisItemUpgradeIndex >= 0;
        if (const auto& rules = records.interactToCreateOtherItemData)
            for (const auto& rule : rules->interactions) asks |= rule.ownerUpgradeIndex >= 0;
        if (asks && !upgrades.Find(item.Name()))
            place.Fault("a rule asks for its level, but no upgrade is called like it");
        // Levels count from 0 in the records and from 1 in the message: with three levels and
        // states for 0 and 1, the fault names level 3.
        if (const auto& creation = records.creationSpineStateData)
            for (int level = 0; level < upgrades.Levels(item.line); ++level)
                if (std::ranges::find(creation->creationStates, level,
                                      &SpineStateByUpgradeLevelInfo::upgradeLevelIndex) ==
                    creation->creationStates.end())
                    place.Fault("CreationSpineState: nothing for level " + std::to_string(level + 1));
    }

    /// What its clock counts down to once it is done has to come.
    void CheckSpoiling() {
        if (!records.showFoodTimerData) return;
        // False without an AnimationMeaning record, so an item whose food can spoil can't do
        // without one.
        const auto isKnown = [&](const StateFlowInfo& flow) {
            const auto& meanings = records.animationMeaningData;
            return meanings &&
                   engine::FirstWhere(meanings->meanings, &AnimationMeaningInfo::animation, flow.toAnimation);
        };
        for (const ShowFoodTimerInfo& clock : records.showFoodTimerData->configs) {
            if (clock.type != FOOD_TIMER_TYPE::COOKED) continue;
            // This is the first flow that leaves the done state, and the one that is judged.
            // Without a StateFlow record it is null, which is reported like a missing flow.
            const StateFlowInfo* flow =
                records.stateFlowData
                    ? engine::FirstWhere(records.stateFlowData->flows, &StateFlowInfo::fromAnimation, clock.animName)
                    : nullptr;
            if (!flow || !isKnown(*flow))
                place.Fault("StateFlow: \"" + clock.animName +
                            "\" must lead to a state that AnimationMeaning calls burnt or trash");
        }
    }

    /// Food that a tutorial has protected would burn later without a clock if its animation came round again.
    void CheckBurning() {
        if (!records.animationMeaningData || !records.stateFlowData) return;
        const auto& flows = records.stateFlowData->flows;
        for (const AnimationMeaningInfo& meaning : records.animationMeaningData->meanings) {
            if (meaning.type != ANIMATION_MEANING_TYPE::IS_BURNT) continue;
            // Goes two steps back from the burnt state. If "done" leads to "burnt", each flow that
            // leads to "done" is looked at, and one that plays it as a loop is a fault.
            for (const StateFlowInfo& burning : flows) {
                if (burning.toAnimation != meaning.animation) continue;
                for (const StateFlowInfo& before : flows)
                    if (before.toAnimation == burning.fromAnimation && before.isLoop)
                        place.Fault("StateFlow: \"" + before.toAnimation + "\" must not loop, since it burns then");
            }
        }
    }

    const Upgrades& upgrades;
    const KitchenItem& item;
    const RestaurantItemComponentsContainer& records;
    const RestaurantItemData& data;
    const Place place;
};

// Compares the items with each other and with the guests, which a look at one item can't do.
void CheckTogether(const Kitchen& kitchen, const Source& source) {
    std::set<std::string> names, layers, coupled;
    bool hasClock = false;
    for (const KitchenItem& item : kitchen.items) {
        // A set refuses a name that it already has, so each repetition is reported, but not the
        // first use.
        if (!names.insert(item.Name()).second) source.At(item.Name()).FaultTwice();
        layers.insert(item.records.restaurantItemData->parentTransformName);
        hasClock |= item.clock.has_value();
        if (!item.records.coupleData) continue;
        const std::string& linked = item.records.coupleData->info.linkedItemName;
        // Pairs are kept as "owner linked" and looked up the other way round. If "cup" is linked
        // to "lid", "cup lid" is stored; when "lid" then links to "cup", that text is found and
        // the fault goes to "lid", the later of the two.
        if (coupled.contains(linked + " " + item.Name()))
            source.Fault(item.Name(), "Couple: it is coupled to \"" + linked + "\" and that one to it");
        coupled.insert(item.Name() + " " + linked);
    }
    // Pairs the word used in the source with the name that the game has for the layer: the name is
    // looked up, the word is reported.
    for (const auto& [layer, name] : {std::pair{"behind", MorvikUtilities::GO_NAME_BACKGROUND_ITEMS_BEHIND_CUSTOMERS},
                                      {"front", MorvikUtilities::GO_NAME_BACKGROUND_ITEMS_FRONT_OF_CUSTOMERS}})
        if (!layers.contains(name)) source.Fault("kitchen", std::string("no item is in the layer \"") + layer + "\"");
    if (!hasClock) source.Fault("kitchen", "no item has a clock");
    // An equal number is not enough: four seats need at least five guests.
    if (kitchen.guests.size() <= kitchen.seats.size()) source.Fault("guests", "there must be more of them than seats");
}

}  // namespace

void CheckKitchen(const Restaurant& restaurant, const Source& source) {
    for (const KitchenItem& item : restaurant.kitchen.items)
        ItemCheck(restaurant.upgrades, item, source.At(item.Name())).Run();
    CheckTogether(restaurant.kitchen, source);
    CheckDishes(restaurant, source);
}

}  // namespace packer
