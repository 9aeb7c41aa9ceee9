#include "packer/PackVersions.h"

#include <algorithm>

#include "content/bundles/AssetBundleSupport.h"
#include "engine/base/FirstWhere.h"
#include "engine/base/Records.h"
#include "engine/crypto/Crypto.h"
#include "engine/time/MachineTime.h"
#include "packer/Pack.h"
#include "packer/Source.h"

namespace packer {

void PackVersion::Fields(engine::FieldList& f) { f("restaurant", restaurant)("version", version)("hash", hash); }

/// Above all that came before, also when nobody remembers that, as in a fresh build folder.
static int Next(int before) {
    const int minutes = static_cast<int>(engine::MachineTime().ToUnix() / 60);
    return std::max(before + 1, AssetBundleSupport::DEFAULT_VERSION + minutes);
}

std::vector<PackVersion> PackVersion::Of(const std::map<std::string, Pack>& packs,
                                         const std::vector<PackVersion>& before) {
    std::map<int, std::string> hashes;  // of each file, by restaurant
    for (const auto& [bundle, pack] : packs)
        for (const auto& [file, content] : pack.files)
            if (const std::filesystem::path path = file; file.starts_with(RestaurantPacks))
                hashes[NumberAtEnd(path.parent_path().string())] += file + engine::Md5Hex(content);
    std::vector<PackVersion> versions;
    for (const auto& [restaurant, all] : hashes) {
        PackVersion& now = versions.emplace_back(restaurant, 0, engine::Md5Hex(engine::AsBytes(all)));
        const PackVersion* old = engine::FirstWhere(before, &PackVersion::restaurant, restaurant);
        now.version = old && old->hash == now.hash ? old->version : Next(old ? old->version : 0);
    }
    return versions;
}

}  // namespace packer
