#include "packer/restaurants/KitchenItemReader.h"

#include <algorithm>
#include <set>

#include "engine/base/Nearest.h"
#include "packer/restaurants/Kitchen.h"
#include "packer/restaurants/Places.h"
#include "packer/restaurants/Upgrades.h"
#include "packer/SourceObject.h"
#include "simulation/restaurant/MorvikUtilities.h"

// An item of kitchen.json, in canvas units around the middle of the screen:
//
//     "name": "patty", "layer": "behind" or "front" of the guests; otherwise in the kitchen
//     "picture": "tray_bun", "looks": 3           a sprite not called like it; one for each level, "grill#1" and so on
//     "skeleton": "patty"                         in place of a picture
//     "at": [x, y] or [[x, y], ...], "size": [width, height]      the middle of each position
//     "touch": [width, height], "clock": [x, y]   what takes taps; where its clock is, from its middle
//     "later": [[[x, y], [width, height]], ...]   its place from the second level of its upgrade on
//     "slotsBy": "grill", "timesBy": "grill"      the upgrades that say how many there are, and how long they take
//     "until": "soda"                             it fills the places that this upgrade hasn't brought yet, the first
//                                                 one for the longest
//     "madeInPlay": true                          it appears when another item makes it
//     "assembly": {...}                           food that taps build up, see Assembly.h
//     "does": [{"StateFlow": ...}, ...]           its records as the data files call them, in their order
//
// In a record, a list alone stands for its last member and a text for the first one of what it describes. What else the
// record "RestaurantItem" has may stand in the item itself.
//
// With "oneOf": ["croissant", "muffin"] it is several items, of which only one can be there at a time. "*" stands for
// that word.
//
// Whether its rules cost a player something who taps too fast or too often, says
// build/release/tests --gtest_also_run_disabled_tests --gtest_filter="Restaurant/Taps*"

namespace packer {

using engine::JsonValue;
using Container = RestaurantItemComponentsContainer;

namespace {

constexpr std::pair<std::string_view, const char*> layers[]{
    {"behind", MorvikUtilities::GO_NAME_BACKGROUND_ITEMS_BEHIND_CUSTOMERS},
    {"front", MorvikUtilities::GO_NAME_BACKGROUND_ITEMS_FRONT_OF_CUSTOMERS},
    {"kitchen", MorvikUtilities::GO_NAME_INTERACTION_ITEMS}};

const char* LayerNamed(const std::string& name) {
    std::vector<std::string_view> names;
    for (const auto& layer : layers) names.push_back(layer.first);
    return layers[engine::FindName(name, names)].second;
}

/// One place, [x, y], or a list of them.
std::vector<Vec2> ReadPlaces(const JsonValue& from) {
    std::vector<Vec2> places;
    if (from[0].Is(JsonValue::Kind::List))
        ReadValue(from, places);
    else
        ReadValue(from, places.emplace_back());
    return places;
}

/// A list alone stands for the last member, which holds what the record is about.
JsonValue Unfold(const std::string& key, const JsonValue& from) {
    if (!from.Is(JsonValue::Kind::List)) return from;
    Container any;
    any.ReadRecord(key, JsonValue::Object(), engine::Strict);
    JsonValue full = any.WriteRecord(key);
    const std::string last = full.Members().back().name;
    full = JsonValue::Object();
    full.Set(last, from);
    return full;
}

class ItemReader {
public:
    ItemReader(const JsonValue& source, const Upgrades& lines, const Place& kitchen)
        : from(source), upgrades(lines), place{kitchen.file, source["name"].Text(), kitchen.faults} {}

    KitchenItem Read(const KitchenBundles& bundles) {
        SourceObject members(from, place);
        ReadHead(members);
        ReadGraphic(members, bundles);
        ReadUpgrades(members);
        if (const JsonValue& assembly = members["assembly"]) Try("assembly", [&] { ReadAssembly(assembly); });
        for (const JsonValue& record : members["does"].Items())
            for (const auto& [key, value] : record.Members()) Try(key, [&] { ReadRecord(key, value); });
        if (auto& creation = item.records.creationSpineStateData) BeginAtEveryLevel(creation->creationStates);
        if (auto& clock = item.records.showFoodTimerData; clock && clock->playTimeByItem.empty())
            clock->playTimeByItem = item.timesBy;
        if (stands || item.records.realPositionData) FlyFromMiddle();
        return std::move(item);
    }

private:
    void Try(const std::string& what, const auto& read) {
        try {
            read();
        } catch (const std::exception& error) {
            place.Fault(what + ": " + error.what());
        }
    }

    void ReadHead(SourceObject& members) {
        std::string layer = "kitchen";
        Vec2 size, touch;
        bool madeInPlay = false;
        std::vector<Vec2> at;
        RestaurantItemData& data = item.Use(&Container::restaurantItemData, "RestaurantItem");
        members("name", item.graphic.uniqueItemName)("layer", layer)("size", size)("touch", touch);
        members("madeInPlay", madeInPlay)("clickEffect", data.clickEffect)("inverveOrder", data.inverveOrder);
        members("doubleClickHasDelay", data.doubleClickHasDelay)("delayAtCreateItem", data.delayAtCreateItem);
        members("startAtAnimationPercent", data.startAtAnimationPercent);
        members("stopSpineAnimationOnStartup", data.stopSpineAnimationOnStartup);
        Try("at", [&] { at = ReadPlaces(members["at"]); });
        Try("layer", [&] { data.parentTransformName = LayerNamed(layer); });

        stands = static_cast<bool>(from["skeleton"]);
        middle = {0, stands ? size.y / 2 : 0};
        data.createdWhenLoadScene = !madeInPlay;
        for (const Vec2 each : at) {
            data.rectTransformDatas.push_back(PlaceAt(each, size));
            if (touch != Vec2()) data.touchAreas.push_back(PlaceOfPicture(middle, touch));
        }
        if (members("clock", item.clock); item.clock) *item.clock += middle;
    }

    RectTransformData PlaceAt(Vec2 at, Vec2 size) const {
        return stands ? PlaceOfSkeleton(at - middle, size) : PlaceOfPicture(at, size);
    }

    void ReadGraphic(SourceObject& members, const KitchenBundles& bundles) {
        ResourceFilesData& graphic = item.graphic;
        std::string skeleton;
        members("skeleton", skeleton)("picture", graphic.atlasSpriteName)("looks", graphic.upgradesNumber);
        (stands ? graphic.spineBundleName : graphic.atlasName) = stands ? bundles.skeletons : bundles.atlas;
    }

    void ReadUpgrades(SourceObject& members) {
        std::string slotsBy, until;
        members("slotsBy", slotsBy)("until", until)("timesBy", item.timesBy);
        item.line = upgrades.Find(item.Name()) ? item.Name() : slotsBy;
        if (!slotsBy.empty())
            item.Use(&Container::creationConditionsData, "CreationConditions").quantityUpgradeIndexFromItemName =
                slotsBy;
        if (!until.empty()) item.Use(&Container::creationConditionsData, "CreationConditions") = {until, true};
        // Its place and size at the second level of its line, and so on
        for (const JsonValue& level : members["later"].Items())
            Try("later", [&] {
                Vec2 at, size;
                ReadValue(level[0], at);
                ReadValue(level[1], size);
                item.Use(&Container::upgradePositions, "Gameplay.UpgradePositions")
                    .datas.push_back({{PlaceAt(at, size)}});
            });
    }

    void ReadAssembly(const JsonValue& source) {
        const auto assembly = engine::FromJson<Assembly>(source, engine::Strict);
        assembly.Draw(item);
        assembly.Serve(item);
        assembly.ThrowAway(item);
        item.assembly = assembly;
    }

    void ReadRecord(const std::string& key, const JsonValue& value) {
        Container& records = item.records;
        if (value.Is(JsonValue::Kind::Text) && key == "CreationSpineState")
            item.Use(&Container::creationSpineStateData, key.c_str())
                .creationStates.push_back({.animationName = value.Text()});
        else
            records.ReadRecord(key, Unfold(key, value), engine::Strict);
        if (std::ranges::find(records.componentOrderList, key) == records.componentOrderList.end())
            records.componentOrderList.push_back(key);
        if (!written.insert(key).second) place.Fault(key + ": it is there twice");
    }

    /// One state stands for all levels of the line. It loops unless something comes after it.
    void BeginAtEveryLevel(std::vector<SpineStateByUpgradeLevelInfo>& states) {
        if (states.size() != 1) return;
        SpineStateByUpgradeLevelInfo state = states[0];
        if (const auto& flow = item.records.stateFlowData)
            state.isLoop =
                std::ranges::find(flow->flows, state.animationName, &StateFlowInfo::fromAnimation) == flow->flows.end();
        states.clear();
        for (int& level = state.upgradeLevelIndex; level < upgrades.Levels(item.line); ++level) states.push_back(state);
    }

    /// Dishes begin their flight there; a place in the source counts from the middle, too.
    void FlyFromMiddle() {
        std::vector<Vec3>& places = item.Use(&Container::realPositionData, "RealPosition").realPositions;
        places.resize(item.records.restaurantItemData->rectTransformDatas.size());
        for (Vec3& each : places) each = ToWorld(Vec2(each) + middle);
    }

    const JsonValue& from;
    const Upgrades& upgrades;
    const Place place;
    bool stands = false;  ///< as skeletons do, on its feet
    Vec2 middle;          ///< from where it is
    std::set<std::string> written;
    KitchenItem item;
};

}  // namespace

KitchenItem ReadKitchenItem(const JsonValue& from, const Upgrades& upgrades, const KitchenBundles& bundles,
                            const Place& kitchen) {
    return ItemReader(from, upgrades, kitchen).Read(bundles);
}

}  // namespace packer
