/*
 * Holds the actions that change many interactions of an item at once. An action opens an item as
 * Edited, which parses the item's data into records and picks one of them, changes that copy, and
 * calls Keep to put it back into the file's record. Interactions are matched by position with
 * states, other interactions or a running index, so their order matters. An action adds no
 * interactions: the item must already have enough of them, and At throws otherwise, which ends the
 * edit before anything is written.
 */
#include "packer/edit/EditActions.h"

#include <algorithm>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/TypeName.h"
#include "engine/storage/Files.h"

namespace packer {

using engine::Error;
namespace Log = engine::Log;

namespace {

// Points to one of the optional records of an item. The compiler finds the Record of Edited by it,
// so passing "serving" or "changing" is enough to choose the type.
template <class Record>
using RecordOf = std::optional<Record> RestaurantItemComponentsContainer::*;

constexpr RecordOf<InteractToServeData> serving = &RestaurantItemComponentsContainer::interactToServeData;
constexpr RecordOf<InteractToChangeStateData> changing = &RestaurantItemComponentsContainer::interactToChangeStateData;
constexpr RecordOf<InteractToCreateOtherItemData> creating =
    &RestaurantItemComponentsContainer::interactToCreateOtherItemData;
constexpr RecordOf<CollectionItemData> collection = &RestaurantItemComponentsContainer::collectionItemData;
constexpr RecordOf<ShowFoodTimerData> timers = &RestaurantItemComponentsContainer::showFoodTimerData;

/// One record of the item that a value names. It goes back into the file at the end.
template <class Record>
class Edited {
public:
    // Throws when the value, the item or the record is missing, so the other methods can rely on
    // all three. Of several items of that name the first is taken.
    Edited(ItemsFile& file, const EditValues& values, const std::string& valueName, RecordOf<Record> record)
        : name(values.Text(valueName)), which(record) {
        const auto found = std::ranges::find(file.items, name, &ItemsFile::ItemComponent::item);
        if (found == file.items.end()) throw Error("There is no item \"" + name + "\"");
        // Points into the list of the file, so no items may be added or removed while this is in
        // use.
        item = &*found;
        records.SetData(engine::FromJson<ComponentData>(item->data), name);
        if (!(records.*which)) throw Error(name + " has no " + engine::TypeName<Record>());
    }
    // Without this call the changes are lost. It writes all records of the item, not just the
    // chosen one, so of two objects for the same item the last to be kept wins.
    void Keep() { item->data = engine::ToJson(records.GetData()); }

    Record* operator->() { return &*(records.*which); }
    /// Of its list of interactions. Throws when there are fewer.
    auto& At(int index) {
        auto& all = (*this)->interactions;
        // The index may come from the command line, so it can be negative. The signed size keeps
        // that comparison right.
        if (index < 0 || index >= std::ssize(all))
            throw Error(name + " has " + std::to_string(all.size()) + " interactions, and none at " +
                        std::to_string(index));
        return all[static_cast<std::size_t>(index)];
    }

private:
    std::string name;
    RecordOf<Record> which;
    ItemsFile::ItemComponent* item = nullptr;
    RestaurantItemComponentsContainer records;
};

using ChangeAction = void (*)(SpineStateByInteractionInfo& info);

/// The same for each interaction of an item that changes states.
void ChangeEach(ItemsFile& file, const EditValues& values, const char* item, ChangeAction change) {
    Edited edited(file, values, item, changing);
    std::ranges::for_each(edited->interactions, change);
    edited.Keep();
}

void SetTimerSound(ItemsFile& file, const EditValues& values, const char* valueName, const char* sound) {
    Edited edited(file, values, "item", timers);
    // The value is asked for only at a cooking timer. When the item has none, a given sound is
    // refused by CheckUsed as unused.
    for (ShowFoodTimerInfo& timer : edited->configs)
        if (timer.type == FOOD_TIMER_TYPE::COOKING) timer.cookingSoundName = values.Text(valueName, sound);
    edited.Keep();
}

/// All states of a dish with up to three layers: "v1" to "v3", "v1-s1" to "v3-s3", "v1-s1-j1" to "v3-s3-j3". A dish
/// with one more layer has the next number.
void AddDonuts(Edited<InteractToServeData>& box, int& index, std::string_view layers, const std::string& dish) {
    // The empty start is what the first layer is put upon; it gets no "-" and no interaction of
    // its own.
    std::vector<std::string> states{""};
    for (std::size_t layer = 0; layer < layers.size(); ++layer) {
        std::vector<std::string> next;
        for (const std::string& below : states)
            for (const char* number : {"1", "2", "3"})
                next.push_back(below + (below.empty() ? "" : "-") + layers[layer] + number);
        // Goes layer by layer: three states, then nine, then 27, so three layers take 39
        // interactions. With "vsj" the order is v1, v2, v3, v1-s1, v1-s2 and so on, and "v1-s2"
        // serves "VanillaDonut2".
        for (const std::string& state : next) {
            InteractToServeInfo& info = box.At(index++);
            info.type = USER_INTERACTION_TYPE::POINTER_DOWN;
            info.hideOwnerWhenServe = true;
            info.ownerAnimation.name = state;
            info.serveItemName = dish + std::to_string(layer + 1);
        }
        // The states of this layer are what the next one is put upon.
        states = std::move(next);
    }
}

void Create(ItemsFile& file, const EditValues& values) {
    Edited box(file, values, "componentBase", serving);
    // Shared by both calls, so the chocolate ones follow the vanilla ones: 0 to 38, then 39 to 77.
    // The item needs at least 78 interactions.
    int index = 0;
    AddDonuts(box, index, "vsj", "VanillaDonut");
    AddDonuts(box, index, "sct", "ChocolateDonut");
    box.Keep();
}

void AddSauce(ItemsFile& file, const EditValues& values) {
    Edited edited(file, values, "componentBase", changing);
    const std::string from =
        "w" + std::to_string(values.Number("w", 1)) + "-cr" + std::to_string(values.Number("cr", 1));
    // The end isn't included. With previous_index=4, next_index=7 and w=2 the interactions 4 to 6
    // lead from "w2-cr1" to "w2-cr1-s1", "w2-cr1-s2" and "w2-cr1-s3". Without both values nothing
    // changes.
    const int first = values.Number("previous_index", 0), end = values.Number("next_index", 0);
    for (int i = first; i < end; ++i) {
        SpineStateByInteractionInfo& info = edited.At(i);
        info.type = USER_INTERACTION_TYPE::POINTER_DOWN;
        info.whenFoodTimerInState = FOOD_TIMER_TYPE::FOOD_TIMER_TYPE_COUNT;
        info.thisItemAnimationPausing = info.targetAnimationPausing = -1;
        info.pauseAndSetOwnerPoseAtPercentBefore = info.pauseAndSetOwnerPoseAtPercentAfter = -1;
        // The same for the whole range; the number after "-s" in the target's name is counted
        // separately.
        info.thisItemUpgradeIndex = values.Number("s", 1);
        info.targetItemName = "WaffleTable";
        info.targetAnim_From = from;
        info.targetAniName_To = from + "-s" + std::to_string(i - first + 1);
    }
    edited.Keep();
}

/// Gives each state of a collection, but the tray, to the next interaction.
void FromCollection(ItemsFile& file, const EditValues& values,
                    void (*set)(SpineStateByInteractionInfo& info, const std::string& state)) {
    Edited edited(file, values, "componentBase", changing);
    // The index counts interactions and moves on only when one is used; the place counts states,
    // the tray too. With index=5 and the states "a", "tray", "b", interaction 5 gets "a", 6 gets
    // "b", and "return 1" is logged.
    int index = values.Number("index", 0), place = 0;
    // Only read, so it isn't kept.
    Edited states(file, values, "colectionBase", collection);
    for (const CollectionStateDefinition& state : states->definitions) {
        if (state.stateName == "tray") {
            Log::Info("return " + std::to_string(place));
        } else {
            SpineStateByInteractionInfo& info = edited.At(index++);
            set(info, state.stateName);
            // Set after the callback, so this holds for each action that comes through here.
            info.ownerPlayAnimationAfter.name = "tray";
        }
        ++place;
    }
    edited.Keep();
}

// The names are what is typed on the command line. The lambdas capture nothing, as they have to
// become plain function pointers; whatever they need comes through the values.
constexpr ItemAction actions[]{
    {"SetUpOrderChocolate",
     [](ItemsFile& file, const EditValues& values) {
         // Only lists the names of the states and keeps nothing, so the item's data stays as it
         // was.
         Edited box(file, values, "componentBase", serving);
         for (const InteractToServeInfo& info : box->interactions) Log::Info("name_state " + info.ownerAnimation.name);
     }},
    {"CopyOrderChocolate",
     [](ItemsFile& file, const EditValues& values) {
         // Each has its own copy of the records, and only the target is kept, so the source stays
         // unchanged.
         Edited from(file, values, "componentBase", serving), to(file, values, "copyTo", serving);
         // Reads on from interaction 39 of the source: a target with ten interactions takes 39 to
         // 48. Each is replaced as a whole, and the source must reach that far.
         int next = 39;
         for (InteractToServeInfo& info : to->interactions) info = from.At(next++);
         to.Keep();
     }},
    {"ChangeStateChocolateIcing",
     [](ItemsFile& file, const EditValues& values) {
         ChangeEach(file, values, "changeState", [](SpineStateByInteractionInfo& info) {
             Log::Info("anim_from " + info.targetAnim_From);
             // Replaces each "v", not just the first: "v1-s2" becomes "s1-s2". The log above shows
             // the name before that.
             std::ranges::replace(info.targetAnim_From, 'v', 's');
             info.targetItemName = "ChocolateTable";
         });
     }},
    {"ChangeStateSwirl",
     [](ItemsFile& file, const EditValues& values) {
         ChangeEach(file, values, "changeState",
                    [](SpineStateByInteractionInfo& info) { info.targetItemName = "ChocolateTable"; });
     }},
    {"ChangeStateJelly",
     [](ItemsFile& file, const EditValues& values) {
         ChangeEach(file, values, "changeState",
                    [](SpineStateByInteractionInfo& info) { info.targetItemName = "VanillaTable"; });
     }},
    {"Create", Create},
    {"HideWhenChangeState",
     [](ItemsFile& file, const EditValues& values) {
         ChangeEach(file, values, "componentBase",
                    [](SpineStateByInteractionInfo& info) { info.hideWhenChangeState = true; });
     }},
    {"AddSauce", AddSauce},
    {"TrashCookie",
     [](ItemsFile& file, const EditValues& values) {
         Edited edited(file, values, "componentBase", changing);
         Edited served(file, values, "componentServe", serving);
         // Paired by position: the first interaction gets the first served state. Interactions
         // beyond the served ones stay as they are.
         int next = 0;
         for (const InteractToServeInfo& info : served->interactions)
             edited.At(next++).thisItemState.name = info.ownerAnimation.name;
         edited.Keep();
     }},
    {"AddTrash",
     [](ItemsFile& file, const EditValues& values) {
         Edited edited(file, values, "componentBase", changing);
         // A copy of the list, as the temporary that holds it is gone after this line. Reversing
         // it leaves the collection in the file alone.
         auto states = Edited(file, values, "colectionBase", collection)->definitions;
         std::ranges::reverse(states);
         // With the states "a", "b", "c" interaction 0 gets "c" and 2 gets "a". Unlike in
         // FromCollection, a state named "tray" gets an interaction too.
         int next = 0;
         for (const CollectionStateDefinition& state : states) {
             SpineStateByInteractionInfo& info = edited.At(next++);
             info.targetAnim_From.clear();
             info.thisItemState.name = state.stateName;
             info.ownerPlayAnimationAfter.name = "Tray";
         }
         edited.Keep();
     }},
    {"AddTrash2",
     [](ItemsFile& file, const EditValues& values) {
         ChangeEach(file, values, "componentBase",
                    [](SpineStateByInteractionInfo& info) { info.ownerPlayAnimationAfter.name = "Tray"; });
     }},
    {"FillSoundPan", [](ItemsFile& file,
                        const EditValues& values) { SetTimerSound(file, values, "name_sound_cook", "Sound_Cooking"); }},
    {"FillSoundDrink",
     [](ItemsFile& file, const EditValues& values) { SetTimerSound(file, values, "name_sound_drink", "Sound_Drink"); }},
    {"MainWaiter",
     [](ItemsFile& file, const EditValues& values) {
         FromCollection(file, values, [](SpineStateByInteractionInfo& info, const std::string& state) {
             info.targetAnim_From = "tray";
             // Both get the name of the state: the one this item must be in and the animation the
             // target goes to.
             info.thisItemState.name = info.targetAniName_To = state;
         });
     }},
    {"TrashMain",
     [](ItemsFile& file, const EditValues& values) {
         FromCollection(file, values, [](SpineStateByInteractionInfo& info, const std::string& state) {
             info.targetAnim_From.clear();
             info.thisItemState.name = state;
             info.targetAniName_To = "Bin";
         });
     }},
    {"TrashSkeletondata",
     [](ItemsFile& file, const EditValues& values) {
         Edited edited(file, values, "componentBase", changing);
         const auto skeleton = engine::ParseJson(engine::Files::ReadText(values.Text("dataAsset")));
         int index = values.Number("index", 0);
         // Only the number of animations matters, not their names: twelve of them with index=3
         // change the interactions 3 to 14.
         for (std::size_t left = skeleton["animations"].Members().size(); left > 0; --left) {
             SpineStateByInteractionInfo& info = edited.At(index++);
             info.targetAnim_From.clear();
             info.targetAniName_To = "Bin";
             info.ownerPlayAnimationAfter.name = "tray";
         }
         edited.Keep();
     }},
    {"ChangeClick",
     [](ItemsFile& file, const EditValues& values) {
         Edited edited(file, values, "interCreatItem", creating);
         for (CreateItemByInteractionInfo& info : edited->interactions) info.type = USER_INTERACTION_TYPE::CLICK;
         edited.Keep();
     }},
};

}  // namespace

// The table is a constant that lives as long as the program, so the span may be kept.
std::span<const ItemAction> ItemActions() { return actions; }

}  // namespace packer
