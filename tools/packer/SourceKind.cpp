/*
 * Decides by a source's path how it is packed: a row of the table `kinds` joins a beginning and an
 * ending with the function for such sources, and some rows add a bundle and a kind of fault. Of
 * finds the row, BundleOf the name of its bundle. The functions share one shape, a source to read
 * and a pack to fill, and tell what is wrong by throwing or through the source's faults. Some only
 * check and put nothing into the pack.
 */
#include "packer/SourceKind.h"

#include <algorithm>
#include <map>

#include "backend/version/UpdateVersionController.h"
#include "engine/base/Error.h"
#include "engine/base/Records.h"
#include "engine/storage/Files.h"
#include "engine/ui/Markup.h"
#include "engine/ui/Styles.h"
#include "packer/Downloads.h"
#include "packer/Faults.h"
#include "packer/figures/Customers.h"
#include "packer/figures/KitchenArt.h"
#include "packer/figures/SkeletonSources.h"
#include "packer/Offers.h"
#include "packer/Pack.h"
#include "packer/PackVersions.h"
#include "packer/pictures/Atlas.h"
#include "packer/pictures/AtlasSource.h"
#include "packer/pictures/Supplies.h"
#include "packer/restaurants/RestaurantFiles.h"
#include "packer/restaurants/SharedFiles.h"
#include "packer/sounds/Samples.h"
#include "packer/sounds/SoundSource.h"
#include "packer/Source.h"
#include "packer/tables/Products.h"
#include "packer/tables/TableSource.h"

namespace packer {

using engine::JsonValue;

namespace {

void PackLayout(const Source& source, Pack& out) {
    engine::Markup::Parse(source.Text(), source.file);                                         // throws when it is none
    // "ui/shop.xml" has the path "ui/shop" and becomes "Prefabs/UI/shop". The parsed markup is
    // dropped, and the text goes out as written.
    out.Add("Prefabs/UI/" + source.Path().substr(3), "template", source.file, source.Text());  // without "ui/"
}

void PackStyles(const Source& source, Pack& out) {
    // Nothing uses the object: it is made to have the text parsed, which goes out as it was
    // written.
    const engine::Styles styles(source.Text(), source.file);
    out.Add(source.Path(), "text", source.file, source.Text());
}

/// A text that the game asks for by its path, without comments and blanks.
void PackJson(const Source& source, Pack& out) { out.Add(source.Path(), "text", source.file, ToText(source.Json())); }

/// Lies among the design tables, so that it comes with their next download.
void PackNewestVersion(const Source& source, Pack& out) {
    // What goes out is written from this record and not from the source's own text.
    const auto newest = engine::FromJson<UpdateVersionConfigure>(source.Json(), engine::Strict);
    const std::string path = "FileConfigs/" + source.Name();
    out.Add(path, "text", path + ".json", engine::ToJson(newest));
}

void PackTerms(const Source& source, Pack& out) {
    // The result is dropped; this only checks that the source reads as texts by name. PackJson
    // then parses it again for the output.
    engine::FromJson<std::map<std::string, std::string>>(source.Text());
    PackJson(source, out);
}

/// Stands for an atlas that can't be drawn, so that nobody who names its pictures is blamed.
void PackBlank(const AtlasSource& atlas, Pack& out) {
    // The name, the index file and the sprites are those that the real atlas would have, so
    // whoever looks one up finds it.
    const std::string name = "pictures/" + atlas.name;
    JsonValue index;
    index.Set("pages", JsonValue::List{atlas.name + ".png"});
    JsonValue pixel;
    // All sprites share this one rectangle of the only page.
    pixel.Set("rect", JsonValue::List{0, 0, 1, 1});
    // An object from the start, so that an atlas without sprites still has an empty table here.
    JsonValue sprites(JsonValue::Object{});
    for (const SpriteSource& sprite : atlas.sprites) sprites.Set(sprite.name, pixel);
    index.Set("sprites", sprites);
    out.Add(atlas.name, "atlas", name + ".json", ToText(index));
    out.files[name + ".png"] = engine::Texture::Solid({})->ToPng();
}

void PackPictures(const Source& source, Pack& out) {
    const AtlasSource atlas = ReadAtlasSource(source.Json(), source.file, source.faults);
    CheckAtlas(atlas, source.supplies, source.faults);
    // Faults end the drawing but not the packing: the names of the sprites still have to be found
    // by other sources.
    if (!source.faults.Empty()) return PackBlank(atlas, out);
    for (const auto& [name, bytes] : BuildAtlas(atlas, source.supplies).Files()) out.files["pictures/" + name] = bytes;
    // Added by hand because one atlas has several files but is a single asset, which points to the
    // index among them.
    out.assets.push_back({atlas.name, "atlas", "pictures/" + atlas.name + ".json"});
}

void PackSkeleton(const Source& source, Pack& out) {
    out.Add(source.Name(), "skeleton", source.file, ToText(ResolveSkeleton(source, source.Json())));
}

/// By name, the files that a font consists of; what is missing in one comes from the next.
void PackFonts(const Source& source, Pack& out) {
    for (const auto& [name, files] : engine::FromJson<std::map<std::string, std::vector<std::string>>>(source.Text())) {
        // The order of the source is kept, as it decides which file is asked first.
        JsonValue::List names;
        for (const std::filesystem::path file : files) {
            // Folders are dropped: "a/b/Sans.ttf" is stored as "fonts/Sans.ttf", and once only
            // when several fonts name it.
            out.files["fonts/" + file.filename().string()] = engine::Files::ReadBytes(source.supplies.Installed(file));
            names.push_back(file.filename().string());
        }
        out.Add("fonts/" + name, "font", "fonts/" + name + ".json", ToText(names));
    }
}

void PackSounds(const Source& source, Pack& out) {
    const auto sounds = ReadSounds(source.Json(), source.file, source.faults);
    // Unlike a faulty atlas, a faulty source of sounds leaves nothing in the pack.
    if (!source.faults.Empty()) return;
    for (const auto& [name, sound] : sounds) out.Add(name, "clip", "sounds/" + name + ".wav", ToWav(Play(sound)));
}

/// The packer keeps this one itself.
void CheckPackVersions(const Source& source, Pack&) { PackVersion::Read({{PackVersion::File, source.Text()}}); }

/// For what only serves other sources.
void PackNothing(const Source&, Pack&) {}

/// What every restaurant and the map share. A newer one may be downloaded.
constexpr std::string_view common = "Android/common";
/// What a kitchen sounds like.
constexpr std::string_view kitchenSounds = "Android/sounds#";

// The first row that fits wins, so a narrower beginning must stand before a wider one:
// "skeletons/customer1.json" also fits "skeletons/" and would be packed as a skeleton if that row
// came first. A row without a bundle ends after its function, or has {} in that place when a kind
// of fault follows.
const SourceKind kinds[]{
    {"customers", ".json", PackCustomers},
    {"downloads", ".json", CheckOffers},
    {"fonts", ".json", PackFonts},
    {"packs", ".json", CheckPackVersions},
    {"pictures/", ".json", PackPictures, common, FaultKind::NoPicture},
    {"restaurants/", "/decorations.json", PackDecorations},
    {"restaurants/", "/kitchen.json", PackKitchen},
    {"restaurants/", "/levels.json", PackLevels},
    {"restaurants/", "/pictures.json", PackKitchenPictures},
    {"restaurants/", "/skeletons.json", PackKitchenSkeletons},
    {"restaurants/", "/sounds.json", PackSounds, kitchenSounds, FaultKind::NoSound},
    {"restaurants/", "/tutorials.json", PackLessons},
    {"restaurants/", "/upgrades.json", PackUpgrades},
    {"server/offers/", ".json", PackOfferPictures, PacksFolder},
    {"server/offers/", ".xml", PackOffer, PacksFolder},
    {"server/popups", ".json", PackPopups},
    {"server/players", ".json", PackJson, {}, FaultKind::NoPlayer},
    {"server/", ".json", PackJson},
    {"services/products", ".json", PackProducts},
    {"services/", ".json", PackJson},
    {"skeletons/customer", ".json", PackNothing},
    {"skeletons/", ".json", PackSkeleton, common},
    {"sounds/", ".json", PackSounds, common, FaultKind::NoSound},
    {"tables/table_update_version", ".json", PackNewestVersion},
    {"tables/tutorials", ".json", PackGeneralLessons},
    {"tables/whole_configs", ".json", PackWholeConfigs},
    {"tables/", ".json", PackTable},
    {"texts/", ".json", PackTerms},
    {"ui/motions", ".json", PackJson},
    {"ui/styles", ".xml", PackStyles, {}, FaultKind::NoStyle},
    {"ui/", ".xml", PackLayout, common},
    {"versions", ".json", CheckVersions},
};

}  // namespace

const SourceKind* SourceKind::Of(std::string_view file) {
    const auto found = std::ranges::find_if(
        kinds, [file](const SourceKind& kind) { return file.starts_with(kind.begin) && file.ends_with(kind.end); });
    // The row lies in a static table, so the pointer stays valid; null means that no row fits.
    return found == std::end(kinds) ? nullptr : found;
}

std::string SourceKind::BundleOf(const std::string& file) const {
    std::string name(bundle);
    // The last character only holds the place of the number: "Android/sounds#" becomes
    // "Android/sounds3" for "restaurants/3-grill/sounds.json".
    if (IsOfRestaurant()) name.replace(name.size() - 1, 1, std::to_string(RestaurantNumber(file)));
    return name;
}

}  // namespace packer
