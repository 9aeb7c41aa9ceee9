/*
 * Packs a restaurant's art into bundles, each an atlas together with what uses it. Both entry
 * points read the restaurant and its pictures, fill a Pack of their own and hand it to AddBundle,
 * which stores it as one entry of the outer pack. Problems are collected in source.faults, and no
 * bundle is made from pictures while any are recorded there.
 */
#include "packer/figures/KitchenArt.h"

#include <optional>

#include "engine/base/Json.h"
#include "packer/Faults.h"
#include "packer/figures/SkeletonSources.h"
#include "packer/Pack.h"
#include "packer/pictures/Atlas.h"
#include "packer/pictures/AtlasSource.h"
#include "packer/restaurants/DishTemplates.h"
#include "packer/restaurants/MeltingStates.h"
#include "packer/restaurants/Restaurant.h"
#include "packer/Source.h"
#include "simulation/restaurant/MorvikUtilities.h"

namespace packer {

using engine::JsonValue;

namespace {

/// The pictures of the restaurant that the source belongs to, for an atlas of that name; none when they have faults.
std::optional<AtlasSource> ReadPictures(const Source& source, const std::string& name, const Kitchen& kitchen = {}) {
    // The faults are shared by everything that reads this source, so one recorded earlier also
    // leads to an empty result here.
    const std::string file = source.Beside("pictures.json");
    JsonValue text = source.Json(file);
    AddDishPictures(kitchen, text);
    AtlasSource pictures = ReadAtlasSource(text, file, source.faults);
    pictures.name = name + std::to_string(RestaurantNumber(source.file));
    CheckAtlas(pictures, source.supplies, source.faults);
    if (!source.faults.Empty()) return {};
    return pictures;
}

void AddBundle(const Source& source, const std::string& name, const Pack& bundle, Pack& out) {
    // The entry's name carries a suffix that its file path lacks; KitchenStage::Open appends the
    // same suffix to load a bundle.
    const std::string path = MorvikUtilities::GetRestaurantFolderPath(RestaurantNumber(source.file), true, true) + name;
    out.Add(path + MorvikUtilities::PRE_NAME_FILE_iN_RESOURCES, "text", path, bundle.ToBundle());
}

}  // namespace

void PackKitchenPictures(const Source& source, Pack& out) {
    const auto restaurant = Restaurant::Read(source);
    if (!restaurant) return;
    for (const std::string folder : {"", "upgrade"}) {
        // The pictures are read afresh for each folder because the atlas name is part of the
        // result: "atlas3", then "upgrade3" for restaurant 3.
        const auto pictures = ReadPictures(source, folder.empty() ? "atlas" : folder, restaurant->kitchen);
        if (!pictures) return;
        Pack bundle;
        AddAtlas(*pictures, source.supplies, folder, bundle);
        if (folder.empty()) AddDishTemplates(*restaurant, bundle);
        AddBundle(source, pictures->name, bundle, out);
    }
}

void PackKitchenSkeletons(const Source& source, Pack& out) {
    const auto restaurant = Restaurant::Read(source);
    const auto pictures = ReadPictures(source, "kitchen");
    // Checked only after both reads, so that faults of both are collected in one run.
    if (!restaurant || !pictures) return;
    Pack bundle;
    AddAtlas(*pictures, source.supplies, "kitchen", bundle);
    JsonValue skeletons = source.Json();
    // Has to come before the loop, which packs whatever the skeletons hold by then.
    AddMeltingStates(restaurant->kitchen, skeletons);
    for (const auto& [name, skeleton] : skeletons.Members())
        AddSkeleton(source, name, skeleton, *pictures, "kitchen/", bundle);
    AddBundle(source, pictures->name, bundle, out);
}

}  // namespace packer
