#include "simulation/kitchen/ItemComponents.h"

#include <algorithm>

#include "framework/core/ExceptionMan.h"

using namespace GlobalKorvanes;

int ItemChains::TargetIndex(int originIndex) const {
    if (!isUseChain) return -1;
    if (isSame) return originIndex;
    if (originIndex < 0 || originIndex >= std::ssize(chains))
        throw ExceptionMan::GetException({"A chain has no target for the part", originIndex, "of", std::ssize(chains)});
    return chains[static_cast<std::size_t>(originIndex)];
}

bool ComponentData::Validate(const ComponentData& data) {
    const auto isEmpty = [](const std::string& text) { return text.empty(); };
    return data.types.size() == data.datas.size() && std::ranges::none_of(data.types, isEmpty) &&
           std::ranges::none_of(data.datas, isEmpty);
}

namespace {

using Container = RestaurantItemComponentsContainer;

struct RecordReader {
    std::string_view key;
    void (*read)(const std::string& text, Container& to);
};

template <auto Record>
constexpr RecordReader Reads(std::string_view key) {
    return {key, [](const std::string& text, Container& to) { FromJson(text, (to.*Record).emplace()); }};
}

constexpr RecordReader readers[]{
    Reads<&Container::restaurantItemData>("RestaurantItem"),
    Reads<&Container::createOtherItemWhenChangeStateData>("CreateOtherItemWhenChangeState"),
    Reads<&Container::creationConditionsData>("CreationConditions"),
    Reads<&Container::creationSpineStateData>("CreationSpineState"),
    Reads<&Container::interactToChangeStateData>("InteractToChangeState"),
    Reads<&Container::interactToCreateOtherItemData>("InteractToCreateOtherItem"),
    Reads<&Container::interactToHideData>("InteractToHide"),
    Reads<&Container::interactToServeData>("InteractToServe"),
    Reads<&Container::stateFlowData>("StateFlow"),
    Reads<&Container::showFoodTimerData>("ShowFoodTimer"),
    Reads<&Container::changeStateToChangeStateData>("ChangeStateToChangeState"),
    Reads<&Container::animationMeaningData>("AnimationMeaning"),
    Reads<&Container::imageMeaningData>("ImageMeaning"),
    Reads<&Container::specificScreenConfigData>("SpecificScreenConfig"),
    Reads<&Container::coupleData>("Couple"),
    Reads<&Container::collectionItemData>("Gameplay.CollectionItem"),
    Reads<&Container::upgradePositions>("Gameplay.UpgradePositions"),
    Reads<&Container::samePositionData>("SamePosition"),
    Reads<&Container::splitData>("Split"),
    Reads<&Container::realPositionData>("RealPosition"),
    Reads<&Container::drinkFallData>("Gameplay.DrinkFall"),
    Reads<&Container::spineComplete>("Gameplay.SpineComplete"),
    Reads<&Container::soundMaster>("Gameplay.SoundMaster"),
};

}  // namespace

std::vector<std::string_view> Container::Keys() {
    std::vector<std::string_view> keys;
    for (const RecordReader& reader : readers) keys.push_back(reader.key);
    return keys;
}

void Container::SetData(const ComponentData& data_s, const std::string& itemsPath) {
    if (!ComponentData::Validate(data_s))
        throw ExceptionMan::GetException_DeseriError("", itemsPath, "names and records of an item don't match");
    componentOrderList = data_s.types;
    for (const std::string& type : data_s.types) {
        const auto reader = std::ranges::find(readers, type, &RecordReader::key);
        if (reader == std::end(readers)) continue;
        // A name that is there twice has one record, the first.
        const auto index = std::ranges::find(data_s.types, type) - data_s.types.begin();
        const std::string& text = data_s.datas[static_cast<std::size_t>(index)];
        try {
            reader->read(text, *this);
        } catch (const Error& error) {
            throw ExceptionMan::GetException_DeseriError(text, itemsPath, type + ": " + error.what());
        }
    }
}
