/*
 * Checks the names that the code itself uses against the sources: values of enums, and names built
 * from the id of a restaurant. CheckCodeNames runs the checks for sounds, rewards and restaurants
 * one after the other, then looks for a layout that the start can load. They only read the Design
 * and add to the same Faults, so none depends on the result of another. A source that can't be
 * parsed ends no check.
 */
#include "packer/tables/CodeNames.h"

#include <algorithm>

#include "content/audio/TypeAudio.h"
#include "engine/base/EnumNames.h"
#include "engine/ui/Markup.h"
#include "framework/rules/Rewards.h"
#include "packer/Faults.h"
#include "packer/tables/Design.h"

namespace packer {

namespace {

using Names = std::vector<std::string>;

// Takes the member names of the outermost object. A file that can't be parsed yields an empty
// list.
Names SoundsIn(const std::string& text) {
    Names names;
    try {
        const engine::JsonValue sounds = engine::ParseJson(text);
        for (const auto& sound : sounds.Members()) names.push_back(sound.name);
    } catch (const engine::Error&) {
        // It was reported when the sounds were made.
    }
    return names;
}

/// Some are made for all restaurants, the others must be in each of them.
void CheckSounds(const Design& design, Faults& faults) {
    // A sound that is not shared counts as a restaurant's own as soon as one restaurant has it,
    // and then each sounds.json is checked for it. If two of three have it, the third is at fault.
    // If none has it, there is one fault at the shared effects instead of one for each restaurant.
    Names shared;
    std::map<std::string, Names> own;  // by file
    for (const auto& [file, text] : design.sources) {
        if (file.starts_with("sounds/")) std::ranges::move(SoundsIn(text), std::back_inserter(shared));
        if (file.ends_with("/sounds.json")) own[file] = SoundsIn(text);
    }
    for (const auto& [type, name] : engine::EnumNames<TypeAudio>()) {
        const auto isIn = [sound = name](const Names& names) { return std::ranges::count(names, sound) > 0; };
        if (type == TypeAudio::None || isIn(shared)) continue;
        const bool isOwn = std::ranges::any_of(own, [&](const auto& each) { return isIn(each.second); });
        if (!isOwn)
            Place{"sounds/effects.json", "sounds", &faults}.ExpectOneOf(shared, name, "sound", FaultKind::NoSound);
        for (const auto& [file, names] : own)
            if (isOwn) Place{file, "sounds", &faults}.ExpectOneOf(names, name, "sound", FaultKind::NoSound);
    }
}

// Restaurant 2 needs "coin2" and "dish2" in commonAtlas and "small2" in places. The last is
// reported at the file of the places, not at the given place.
void CheckRewards(const Design& design, const Place& place) {
    for (const ItemMapConfigure& restaurant : design.tableMap.listItemMap) {
        const std::string id = std::to_string(restaurant.id_map);
        for (const char* goal : {"coin", "dish"}) design.ExpectPicture(place, "commonAtlas", goal + id);
        design.ExpectPicture({"pictures/places.json", "sprites", place.faults}, "places", "small" + id);
    }
    for (const auto& [type, name] : engine::EnumNames<REWARD_TYPE>()) {
        // Coins have a picture for each restaurant, which the loop above has looked for.
        if (type == REWARD_TYPE::COIN) continue;
        const std::string picture = GameUtils::GetGameRewardItemSpriteName({.type = type});
        // An empty name means that there is no picture to look for.
        if (!picture.empty()) design.ExpectPicture(place, "commonAtlas", picture);
    }
}

void CheckRestaurants(const Design& design, Faults& faults) {
    for (const ItemMapConfigure& restaurant : design.tableMap.listItemMap) {
        const std::string id = std::to_string(restaurant.id_map), page = "ui/Map/PrefabMap" + id + ".xml";
        const Place place{"tables/table_map.json", "restaurant " + id, &faults};
        if (!design.sources.contains(page)) place.Fault("its map page is missing, assets/" + page);
        // The ending is tested first, so only paths of a sounds.json are asked for their
        // restaurant number.
        if (std::ranges::none_of(design.sources, [&](const auto& source) {
                return source.first.ends_with("/sounds.json") && RestaurantNumber(source.first) == restaurant.id_map;
            }))
            place.Fault("its folder has no sounds.json");
    }
}

bool IsCommon(const std::string& file, const std::string& layout) {
    try {
        // The folder is tested first, so that only layouts are parsed as markup.
        return file.starts_with("ui/") && engine::Markup::Parse(layout, file).Get("common") == "yes";
    } catch (const engine::Error&) {
        return false;  // reported when it was opened
    }
}

}  // namespace

void CheckCodeNames(const Design& design, Faults& faults) {
    CheckSounds(design, faults);
    CheckRewards(design, {"pictures/common.json", "sprites", &faults});
    CheckRestaurants(design, faults);
    // One common layout is enough, and the search stops at the first.
    if (std::ranges::none_of(design.sources, [](const auto& each) { return IsCommon(each.first, each.second); }))
        faults.Add("ui", "layouts", "none says common=\"yes\", so the start would load no screen");
}

}  // namespace packer
