#pragma once

#include <memory>
#include <optional>

#include "engine/draw/Sprite.h"
#include "simulation/kitchen/ItemRecords.h"
#include "simulation/restaurant/GameplayFile.h"

namespace engine {
class Template;
}

/// An item's records as its file holds them: names, and for each the JSON text of the record.
struct ComponentData {
    std::vector<std::string> types, datas;

    /// Both lists are equally long, and nothing in them is empty.
    static bool Validate(const ComponentData& data);
    void Fields(auto& f) { f("types", types)("datas", datas); }
};

/// The file "Items" of a restaurant. Entry i belongs to item i of the restaurant's version list.
struct ItemsFile : GameplayFileBase {
    struct ItemComponent {
        std::string item;  ///< for those who write it
        std::string data;  ///< a ComponentData
        void Fields(auto& f) { f("item", item)("data", data); }
    };
    std::vector<ItemComponent> items;

    void Fields(auto& f) {
        GameplayFileBase::Fields(f);
        f("items", items);
    }
};

/// What one kitchen item is made of: its graphic, and those of the records that it has.
struct RestaurantItemComponentsContainer {
    // Its graphic: a skeleton, a picture of its own, or neither for one of the restaurant's atlas
    std::shared_ptr<const Template> object_s;
    SpritePtr picture_s;
    std::vector<std::string> componentOrderList;  ///< in this order they act

    std::optional<RestaurantItemData> restaurantItemData;
    std::optional<CreateOtherItemWhenChangeStateData> createOtherItemWhenChangeStateData;
    std::optional<CreationConditionsData> creationConditionsData;
    std::optional<CreationSpineStateData> creationSpineStateData;
    std::optional<InteractToChangeStateData> interactToChangeStateData;
    std::optional<InteractToCreateOtherItemData> interactToCreateOtherItemData;
    std::optional<InteractToHideData> interactToHideData;
    std::optional<InteractToServeData> interactToServeData;
    std::optional<StateFlowData> stateFlowData;
    std::optional<ShowFoodTimerData> showFoodTimerData;
    std::optional<ChangeStateToChangeStateData> changeStateToChangeStateData;
    std::optional<AnimationMeaningData> animationMeaningData;
    std::optional<ImageMeaningData> imageMeaningData;
    std::optional<SpecificScreenConfigData> specificScreenConfigData;
    std::optional<CoupleData> coupleData;
    std::optional<CollectionItemData> collectionItemData;
    std::optional<UpgradePositionsData> upgradePositions;
    std::optional<SamePositionData> samePositionData;
    std::optional<SplitData> splitData;
    std::optional<RealPositionData> realPositionData;
    std::optional<ChangeStateToChangeStateData> drinkFallData;
    std::optional<SpineCompleteData> spineComplete;
    std::optional<SoundMasterData> soundMaster;

    /// Takes the records of the list. Unknown names stay in the order and bring nothing. Throws when a record can't be
    /// read; `itemsPath` names the file then.
    void SetData(const ComponentData& data_s, const std::string& itemsPath);

    /// All names that a record can have.
    static std::vector<std::string_view> Keys();
    // One record by its name. Both throw for an unknown one.
    void ReadRecord(std::string_view key, const JsonValue& from, JsonReading how);
    JsonValue WriteRecord(std::string_view key) const;
    /// What `SetData` takes.
    ComponentData GetData() const;
};
