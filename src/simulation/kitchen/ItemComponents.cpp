/*
 * Converts the records of a kitchen item between JSON text and typed optional members. A table has
 * one entry for each kind of record, with its key and the functions that read and write it;
 * reading, writing and listing the keys all go through it. A whole item travels as two parallel
 * lists, names and texts, which are checked before they are read. The order of the names is kept,
 * as it is also the order in which the item's behaviours are set up.
 */
#include "simulation/kitchen/ItemComponents.h"

#include <algorithm>

#include "engine/base/Nearest.h"
#include "simulation/kitchen/ItemsError.h"

using namespace GlobalKorvanes;

// Finds which part of the target belongs to a part of this item; -1 means that no chain is used.
// With the chains {2, 0, 1}, index 0 gives 2, while 3 lies outside and throws.
int ItemChains::TargetIndex(const std::string& item, int originIndex) const {
    if (!isUseChain) return -1;
    if (isSame) return originIndex;
    if (originIndex < 0 || originIndex >= std::ssize(chains))
        throw ItemsError({"The chains have no target for a part of", item, "Index", originIndex});
    return chains[static_cast<std::size_t>(originIndex)];
}

// The lists belong together by position, so they must be equally long, and neither may hold an
// empty text.
bool ComponentData::Validate(const ComponentData& data) {
    const auto isEmpty = [](const std::string& text) { return text.empty(); };
    return data.types.size() == data.datas.size() && std::ranges::none_of(data.types, isEmpty) &&
           std::ranges::none_of(data.datas, isEmpty);
}

namespace {

using Container = RestaurantItemComponentsContainer;

struct RecordKind {
    std::string_view key;
    void (*read)(const JsonValue& from, Container& to, JsonReading how);
    JsonValue (*write)(const Container& from);
};

// Builds a table entry from a pointer to a member. Reading replaces the record by a new one before
// filling it, so nothing of an older one is mixed in.
template <auto Record>
constexpr RecordKind Kind(std::string_view key) {
    return {key,
            [](const JsonValue& from, Container& to, JsonReading how) { FromJson(from, (to.*Record).emplace(), how); },
            [](const Container& from) { return ToJsonValue(from.*Record); }};
}

// A new kind of record needs a line here, or SetData passes over its name and Keys doesn't list
// it.
constexpr RecordKind kinds[]{
    Kind<&Container::restaurantItemData>("RestaurantItem"),
    Kind<&Container::createOtherItemWhenChangeStateData>("CreateOtherItemWhenChangeState"),
    Kind<&Container::creationConditionsData>("CreationConditions"),
    Kind<&Container::creationSpineStateData>("CreationSpineState"),
    Kind<&Container::interactToChangeStateData>("InteractToChangeState"),
    Kind<&Container::interactToCreateOtherItemData>("InteractToCreateOtherItem"),
    Kind<&Container::interactToHideData>("InteractToHide"),
    Kind<&Container::interactToServeData>("InteractToServe"),
    Kind<&Container::stateFlowData>("StateFlow"),
    Kind<&Container::showFoodTimerData>("ShowFoodTimer"),
    Kind<&Container::changeStateToChangeStateData>("ChangeStateToChangeState"),
    Kind<&Container::animationMeaningData>("AnimationMeaning"),
    Kind<&Container::imageMeaningData>("ImageMeaning"),
    Kind<&Container::specificScreenConfigData>("SpecificScreenConfig"),
    Kind<&Container::coupleData>("Couple"),
    Kind<&Container::collectionItemData>("Gameplay.CollectionItem"),
    Kind<&Container::upgradePositions>("Gameplay.UpgradePositions"),
    Kind<&Container::samePositionData>("SamePosition"),
    Kind<&Container::splitData>("Split"),
    Kind<&Container::realPositionData>("RealPosition"),
    Kind<&Container::drinkFallData>("Gameplay.DrinkFall"),
    Kind<&Container::spineComplete>("Gameplay.SpineComplete"),
    Kind<&Container::soundMaster>("Gameplay.SoundMaster"),
};

}  // namespace

// In the order of the table: ReadRecord and WriteRecord use a position in this list as an index
// into `kinds`.
std::vector<std::string_view> Container::Keys() {
    std::vector<std::string_view> keys;
    for (const RecordKind& kind : kinds) keys.push_back(kind.key);
    return keys;
}

void Container::ReadRecord(std::string_view key, const JsonValue& from, JsonReading how) {
    kinds[FindName(key, Keys())].read(from, *this, how);
}

JsonValue Container::WriteRecord(std::string_view key) const { return kinds[FindName(key, Keys())].write(*this); }

ComponentData Container::GetData() const {
    ComponentData data{componentOrderList, {}};
    // One text for each name, in the same order, which keeps the lists parallel as Validate
    // demands.
    for (const std::string& key : componentOrderList) data.datas.push_back(ToText(WriteRecord(key)));
    return data;
}

void Container::SetData(const ComponentData& data_s, const std::string& itemsPath) {
    if (!ComponentData::Validate(data_s))
        throw ExceptionMan::GetException_DeseriError("", itemsPath, "names and records of an item don't match");
    // Takes over all names, including those that the table doesn't know and that the loop below
    // skips.
    componentOrderList = data_s.types;
    for (const std::string& type : data_s.types) {
        const auto kind = std::ranges::find(kinds, type, &RecordKind::key);
        if (kind == std::end(kinds)) continue;
        // A name that is there twice has one record, the first.
        const auto index = std::ranges::find(data_s.types, type) - data_s.types.begin();
        // For the names A, B, A the third turn finds position 0 again, so the first text is read
        // twice and the third is never used.
        const std::string& text = data_s.datas[static_cast<std::size_t>(index)];
        try {
            kind->read(ParseJson(text), *this, Lenient);
        } catch (const Error& error) {
            // Adds the text, the path and the type to the error, so that the faulty record can be
            // found. Records read before it stay set.
            throw ExceptionMan::GetException_DeseriError(text, itemsPath, type + ": " + error.what());
        }
    }
}
