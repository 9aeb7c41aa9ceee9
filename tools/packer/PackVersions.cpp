/*
 * Gives each downloadable restaurant pack a version that rises when its content has changed. Of
 * gathers one long text per restaurant from the names and hashes of its files, hashes that and
 * compares it with what Read got from the sources; Write makes the text to be remembered for the
 * next time. Hashes are taken of decoded pixels, unpacked members and deciphered data, so that
 * another compression or key alone doesn't raise a version.
 */
#include "packer/PackVersions.h"

#include <algorithm>

#include "content/bundles/AssetBundleSupport.h"
#include "data/config/EncryptUtils.h"
#include "engine/base/FirstWhere.h"
#include "engine/base/Records.h"
#include "engine/crypto/Crypto.h"
#include "engine/draw/Texture.h"
#include "engine/storage/Archive.h"
#include "engine/time/MachineTime.h"
#include "packer/Pack.h"

namespace packer {

void PackVersion::Fields(engine::FieldList& f) { f("restaurant", restaurant)("version", version)("hash", hash); }

/// Above all that came before, also when that was never noted among the sources.
static int Next(int before) {
    const int minutes = static_cast<int>(engine::MachineTime().ToUnix() / 60);
    // A second change within the same minute still gets a higher version, since `before + 1` wins
    // when the clock hasn't moved on.
    return std::max(before + 1, AssetBundleSupport::DEFAULT_VERSION + minutes);
}

/// Of what the game reads there. How small pictures and bundles get depends on this machine's libraries.
static std::string HashOf(const std::string& file, const engine::Bytes& content) {
    if (!file.ends_with(".png")) return engine::Md5Hex(content);
    const auto picture = engine::Texture::FromBytes(content);
    if (!picture) throw engine::Error(file + " is no picture");
    const std::vector<engine::Color>& pixels = picture->Pixels();
    const auto* first = reinterpret_cast<const std::uint8_t*>(pixels.data());
    // The width goes along because 12 pixels in 3 columns or in 4 can be the same bytes; the
    // height follows from their number.
    return std::to_string(picture->Width()) + engine::Md5Hex({first, pixels.size() * sizeof(engine::Color)});
}

static std::string HashOfBundle(const std::string& name, const engine::Bytes& content) {
    const engine::Archive bundle(content, name);
    std::string all;
    // The name counts too, so a renamed member is a change.
    for (const engine::Archive::Member& member : bundle.Members())
        all += member.name + HashOf(member.name, bundle.Read(member.name));
    return all;
}

/// Each release stamps its data files and may encipher them with a key of its own, which is no change.
static std::string HashOfData(const engine::Bytes& content) {
    engine::JsonValue data = engine::ParseJson(EncryptUtils::DecryptStringDefault(engine::AsText(content)));
    data.Remove("fileVersion");
    return engine::Md5Hex(engine::AsBytes(ToText(data)));
}

std::vector<PackVersion> PackVersion::Of(const std::map<std::string, Pack>& packs,
                                         const std::vector<PackVersion>& before) {
    // The digits that end the folder's path tell the restaurant: 7 for a folder ending in "7". The
    // maps are sorted, so equal packs give equal texts.
    std::map<int, std::string> hashes;  // of each file, by restaurant
    for (const auto& [bundle, pack] : packs)
        for (const auto& [file, content] : pack.files)
            if (const std::filesystem::path path = file; file.starts_with(RestaurantPacks))
                hashes[NumberAtEnd(path.parent_path().string())] +=
                    file + (file.ends_with(".json") ? HashOfData(content) : HashOfBundle(file, content));
    std::vector<PackVersion> versions;
    for (const auto& [restaurant, all] : hashes) {
        PackVersion& now = versions.emplace_back(restaurant);
        // The packaged one keeps version 0 and an empty hash.
        if (ComesWithGame(restaurant)) continue;
        now.hash = engine::Md5Hex(engine::AsBytes(all));
        const PackVersion* old = engine::FirstWhere(before, &PackVersion::restaurant, restaurant);
        // An equal hash keeps the version. A restaurant that wasn't noted before counts as having
        // had version 0.
        now.version = old && old->hash == now.hash ? old->version : Next(old ? old->version : 0);
    }
    return versions;
}

std::vector<PackVersion> PackVersion::Read(const Sources& sources) {
    const auto source = sources.find(File);
    // A missing source reads as an empty list, and then each downloadable pack gets a new version.
    return engine::FromJson<std::vector<PackVersion>>(source == sources.end() ? "[]" : source->second, engine::Strict);
}

std::string PackVersion::Write(const std::vector<PackVersion>& versions) {
    return "// The versions of the packs that players download. The packer raises one when its pack has changed: that\n"
           "// belongs into the same commit.\n" +
           engine::ToJson(versions, engine::Indented) + "\n";
}

}  // namespace packer
