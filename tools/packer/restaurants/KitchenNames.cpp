/*
 * Checks that the names used in a kitchen's records lead to something that exists: pictures,
 * skeletons, states, items, upgrades, dishes, sounds and customers. CheckKitchenNames first
 * gathers the known names from the source files, then sends each item through a NameCheck, and
 * finally looks at the achievements that count this restaurant's dishes. Small helpers, one for
 * each kind of name, compare a name with its list and report to the place of the item. An empty
 * name mostly passes, since many members of a record are optional.
 */
#include "packer/restaurants/KitchenNames.h"

#include <algorithm>

#include "data/tables/GoalTables.h"
#include "packer/figures/SkeletonSources.h"
#include "packer/pictures/AtlasSource.h"
#include "packer/restaurants/MeltingStates.h"
#include "packer/restaurants/Restaurant.h"
#include "packer/Source.h"
#include "packer/SourceObject.h"

namespace packer {

using engine::JsonValue;
using Names = std::vector<std::string>;

static Names MembersOf(const JsonValue& object) {
    Names names;
    for (const JsonValue::Member& member : object.Members()) names.push_back(member.name);
    return names;
}

KitchenNames KitchenNames::Read(const Source& source, const Kitchen& kitchen) {
    KitchenNames names;
    // Each restaurant has its own pictures and skeletons beside its source, while the customers
    // are shared by all.
    const std::string pictures = source.Beside("pictures.json");
    names.pictures = MembersOf(SpritesOf(source.Json(pictures), pictures));
    // Shared sounds and those of the restaurant end up in one list, so a record can name either.
    // Both files may be missing, and then add nothing.
    for (const std::string& file : {std::string("sounds/effects.json"), source.Beside("sounds.json")})
        if (source.Has(file))
            for (std::string& sound : MembersOf(source.Json(file))) names.sounds.push_back(std::move(sound));
    names.customers = MembersOf(source.Json("customers.json"));
    // This is a copy, since the melting states are added to it. That has to happen before the
    // animations are listed, or items that use those states would be reported.
    JsonValue skeletons = source.Json(source.Beside("skeletons.json"));
    AddMeltingStates(kitchen, skeletons);
    // The skeleton is resolved before its animations are read, so the names come from the result
    // and not from the raw entry. The key is the skeleton's name, which has to be that of its
    // item.
    for (const auto& [name, skeleton] : skeletons.Members())
        names.animations[name] = MembersOf(ResolveSkeleton(source, skeleton)["animations"]);
    return names;
}

// A collection defines its states itself, and these win over a skeleton of the same name. An item
// with neither has no states, so whatever state a record names for it is reported as unknown.
Names KitchenNames::StatesOf(const KitchenItem& item) const {
    Names states;
    if (const auto& collection = item.records.collectionItemData)
        for (const CollectionStateDefinition& each : collection->definitions) states.push_back(each.stateName);
    else if (const auto skeleton = animations.find(item.Name()); skeleton != animations.end())
        states = skeleton->second;
    return states;
}

namespace {

/// Goes through the records of one item.
class NameCheck {
public:
    // Holds references to the restaurant, the names and the item, so it is meant to be run at once
    // and not kept.
    NameCheck(const Restaurant& ofRestaurant, const KitchenNames& knownNames, const KitchenItem& theItem, Place where)
        : restaurant(ofRestaurant),
          known(knownNames),
          item(theItem),
          records(theItem.records),
          place(std::move(where)) {}

    void Run() {
        CheckPictures();
        CheckTaps();
        CheckStates();
        CheckOtherItems();
        CheckSounds();
    }

private:
    /// An empty name stands for none.
    void Expect(const std::string& name, const Names& all, const std::string& kind) {
        // Nearly all checks below pass through here, so they can hand over optional members
        // without testing them first.
        if (!name.empty()) place.ExpectOneOf(all, name, kind);
    }

    void Item(const std::string& name) { Expect(name, restaurant.kitchen.ItemNames(), "item"); }

    // Machines and ingredients are searched together, since a record names a line without saying
    // which of the two it is.
    void Line(const std::string& name) {
        Names all;
        for (const auto* lines : {&restaurant.upgrades.machines, &restaurant.upgrades.ingredients})
            for (const UpgradeLine& line : *lines) all.push_back(line.name);
        Expect(name, all, "upgrade");
    }

    /// Of another item, or of this one when no other is named.
    void State(const std::string& state, const std::string& of = "") {
        // A rule that names no target means the item itself, so callers can pass its target name
        // on even when it is empty.
        const KitchenItem* owner = of.empty() ? &item : restaurant.kitchen.Find(of);
        // Stopping here keeps one wrong name from causing a row of faults, one for each state that
        // is asked of it.
        if (!owner || (owner->graphic.IsSpine() && !known.animations.contains(of.empty() ? item.Name() : of)))
            return;  // reported as a missing item or skeleton
        Expect(state, known.StatesOf(*owner), "state of \"" + owner->Name() + "\" called");
    }

    // An item is drawn in one of three ways, tested in this order: by a skeleton, by a collection
    // of pieces, or by a picture. A skeleton must be called like the item, as there is no member
    // to name another.
    void CheckPictures() {
        const ResourceFilesData& graphic = item.graphic;
        if (graphic.IsSpine()) {
            Names skeletons;
            for (const auto& skeleton : known.animations) skeletons.push_back(skeleton.first);
            Expect(item.Name(), skeletons, "skeleton");
        } else if (const auto& collection = records.collectionItemData) {
            // Each piece has its own picture, and may follow an upgrade other than that of the
            // item.
            for (const CollectionItemPieceInfo& piece : collection->pieces) {
                Expect(piece.atlasName, known.pictures, "picture");
                Line(piece.upgradeIndexFromItem);
            }
        } else {
            // The item's own name serves as the picture's name when none is given.
            const std::string& name = graphic.atlasSpriteName.empty() ? item.Name() : graphic.atlasSpriteName;
            if (graphic.upgradesNumber == 1) Expect(name, known.pictures, "picture");
            // Three looks of "grill" need "grill#1", "grill#2" and "grill#3". The test for more
            // than one look keeps a single look from asking for "grill#1", as its picture has no
            // number.
            for (int look = 1; graphic.upgradesNumber > 1 && look <= graphic.upgradesNumber; ++look)
                Expect(name + "#" + std::to_string(look), known.pictures, "picture");
        }
    }

    // The point to watch in these rules is whose state a name belongs to: that of this item, of
    // the target, or of the item that is created. Passing the wrong owner would report good names
    // and let wrong ones through.
    void CheckTaps() {
        if (const auto& rules = records.interactToChangeStateData)
            for (const SpineStateByInteractionInfo& rule : rules->interactions) {
                Item(rule.targetItemName);
                // The state without a second argument is one of this item; those of the target are
                // looked up under the target's name.
                State(rule.thisItemState.name);
                State(rule.targetAnim_From, rule.targetItemName);
                State(rule.targetAniName_To, rule.targetItemName);
                State(rule.ownerPlayAnimationBefore.name);
                State(rule.ownerPlayAnimationAfter.name);
            }
        if (const auto& rules = records.interactToCreateOtherItemData) {
            // The item that is tapped may be another one. The owner's states in these rules are
            // then those of the tapped item, and fall back to this one when no target is named.
            Item(rules->clickTargetItem);
            for (const CreateItemByInteractionInfo& rule : rules->interactions) {
                Item(rule.itemName);
                // This animation is played by the new item, so it is looked up there and not at
                // the owner.
                State(rule.playAnimation.name, rule.itemName);
                for (const std::string& state : {rule.ownerAnimationName, rule.playAnimationBeforeCreating.name,
                                                 rule.playAnimationAfterCreating.name})
                    State(state, rules->clickTargetItem);
            }
        }
        if (const auto& rules = records.interactToHideData)
            for (const HideByInteractionInfo& rule : rules->interactions) State(rule.animation.name);
        if (const auto& rules = records.interactToServeData)
            for (const InteractToServeInfo& rule : rules->interactions) {
                // The food may lie on another item, which then owns both states. What is served is
                // the name of a dish and not of an item.
                Item(rule.ownerName);
                State(rule.ownerAnimation.name, rule.ownerName);
                State(rule.ownerPlayAnimationWhenServe.name, rule.ownerName);
                Dish(rule.serveItemName);
            }
    }

    // Compares with all forms on the menu, so the names of an assembly's states count, while an
    // item that isn't on the menu doesn't.
    void Dish(const std::string& name) { Expect(name, restaurant.kitchen.DishNames(), "dish"); }

    // Covers the records that change a state without a tap: at creation, as time passes, or when
    // another state is reached.
    void CheckStates() {
        if (const auto& creation = records.creationSpineStateData) {
            Line(creation->upgradeIndexFromItemName);
            for (const SpineStateByUpgradeLevelInfo& state : creation->creationStates) State(state.animationName);
        }
        if (const auto& flow = records.stateFlowData)
            for (const StateFlowInfo& step : flow->flows) State(step.fromAnimation), State(step.toAnimation);
        if (const auto& clock = records.showFoodTimerData) {
            Line(clock->playTimeByItem);
            for (const ShowFoodTimerInfo& info : clock->configs) State(info.animName);
        }
        // Both records have the same structure, so they share one loop. The loop goes over
        // pointers, which avoids copying the records, and skips one that is missing.
        for (const auto* changes : {&records.changeStateToChangeStateData, &records.drinkFallData})
            if (*changes)
                for (const ChangeStateToChangeStateInfo& change : (*changes)->flows) {
                    Item(change.targetName);
                    State(change.thisAnimation.name);
                    // These belong to the target, or to this item if the change names no target.
                    State(change.targetAnimationFrom.name, change.targetName);
                    State(change.targetAnimationTo, change.targetName);
                }
        if (const auto& meanings = records.animationMeaningData)
            for (const AnimationMeaningInfo& meaning : meanings->meanings) State(meaning.animation);
        if (const auto& ends = records.spineComplete)
            for (const StringFloat& end : ends->times) State(end.s);
    }

    // Follows the links from this item to upgrades, to other items and to their positions.
    void CheckOtherItems() {
        if (const auto& conditions = records.creationConditionsData) Line(conditions->quantityUpgradeIndexFromItemName);
        Line(item.timesBy);
        if (const auto& creations = records.createOtherItemWhenChangeStateData)
            for (const CreateItemWhenChangeSpineStateInfo& creation : creations->states) {
                Item(creation.createItemName);
                State(creation.ownerAnimationName);
            }
        if (records.upgradePositions) Line(records.upgradePositions->upgradeIndexFromItemName);
        // Unlike elsewhere, an empty name doesn't pass here: the reference must lead to an item,
        // and that item must belong to a line of upgrades.
        if (const auto& icon = records.imageMeaningData) {
            const KitchenItem* shown = restaurant.kitchen.Find(icon->meaning.referenceItem);
            if (!shown || shown->line.empty())
                place.Fault("ImageMeaning: \"" + icon->meaning.referenceItem + "\" is no item with an upgrade");
        }
        // The index counts the positions of the linked item, not those of this one.
        if (records.coupleData)
            Position(records.coupleData->info.linkedItemName, records.coupleData->info.indexOfLinkedItemName);
        // An info ties one position of this item to positions of others, so both sides are tested.
        if (records.samePositionData)
            for (const SamePositionInfo& same : records.samePositionData->infos) {
                Position(item.Name(), same.index);
                for (const SamePositionWith& with : same.withs) Position(with.itemName, with.index);
            }
        // One position of the other item is set against several of this one, hence the inner loop
        // over this item's indexes.
        if (records.splitData)
            for (const SplitInfo& split : records.splitData->info) {
                Position(split.itemName, split.itemIndex);
                for (const int index : split.thisIndexes) Position(item.Name(), index);
            }
    }

    // Positions count from 0: an item with two of them accepts 0 and 1, and reports -1 and 2. For
    // an unknown name the range is not tested, since Item has already reported it.
    void Position(const std::string& name, int index) {
        Item(name);
        const KitchenItem* other = restaurant.kitchen.Find(name);
        if (other && (index < 0 || index >= other->records.restaurantItemData->GetTotalPositions()))
            place.Fault("\"" + name + "\" has no position " + std::to_string(index));
    }

    // The sounds of the clock and those of the sound record come from the same list. Sounds tied
    // to an animation also need a state of this item.
    void CheckSounds() {
        if (const auto& clock = records.showFoodTimerData)
            for (const ShowFoodTimerInfo& info : clock->configs) Expect(info.cookingSoundName, known.sounds, "sound");
        if (const auto& sounds = records.soundMaster) {
            Expect(sounds->soundName, known.sounds, "sound");
            for (const PlayAnimationSound& sound : sounds->animationSounds) {
                State(sound.animName);
                Expect(sound.soundName, known.sounds, "sound");
            }
        }
    }

    const Restaurant& restaurant;
    const KitchenNames& known;
    const KitchenItem& item;
    const RestaurantItemComponentsContainer& records;
    const Place place;
};

}  // namespace

/// Some achievements count dishes of a restaurant.
static void CheckAchievements(const Restaurant& restaurant, const Source& source) {
    // The table holds the achievements of all restaurants, so those with another id are passed
    // over. The fault names the table and the achievement, not the kitchen, since that is where
    // the wrong name stands.
    const std::string file = "tables/table_achievement.json";
    for (const AchievementModel& each : source.Record<std::vector<AchievementModel>>(file))
        for (const std::string& dish : each.triggers)
            if (each.idRestaurant == restaurant.id)
                Place{file, "achievement " + std::to_string(each.idAchi), &source.faults}.ExpectOneOf(
                    restaurant.kitchen.DishNames(), dish, "dish");
}

void CheckKitchenNames(const Restaurant& restaurant, const Source& source) {
    // Read once for the whole kitchen, since it goes through several files and resolves each
    // skeleton.
    const KitchenNames names = KitchenNames::Read(source, restaurant.kitchen);
    for (const std::string& guest : restaurant.kitchen.guests)
        source.At("guests").ExpectOneOf(names.customers, guest, "customer");
    // Each item gets its own check, and with it a place that carries its name into the faults.
    for (const KitchenItem& item : restaurant.kitchen.items)
        NameCheck(restaurant, names, item, source.At(item.Name())).Run();
    CheckAchievements(restaurant, source);
}

}  // namespace packer
