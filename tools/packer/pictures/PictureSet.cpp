/*
 * Looks up WebP pictures by name in one folder and keeps those it has decoded. The constructor
 * fails early if the folder is missing; Has and Names ask the disk, while Get fills the shared map
 * under the lock.
 */
#include "packer/pictures/PictureSet.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/draw/Texture.h"
#include "engine/storage/Files.h"

namespace packer {

using engine::Error;
using engine::Texture;

PictureSet::PictureSet(std::filesystem::path folderOfPictures) : folder(std::move(folderOfPictures)) {
    if (!std::filesystem::is_directory(folder))
        throw Error("The picture set is not installed in " + folder.string() + "; \"npm ci\" brings it");
}

std::filesystem::path PictureSet::PathOf(const std::string& code) const { return folder / (code + ".webp"); }

bool PictureSet::Has(const std::string& code) const {
    // Lower-case hex digits and hyphens only: "1F354" is refused, and so is a name with a dot or
    // slash, which could lead out of the folder.
    const auto isPart = [](char c) { return (c >= '0' && c <= '9') || (c >= 'a' && c <= 'f') || c == '-'; };
    return !code.empty() && std::ranges::all_of(code, isPart) && std::filesystem::exists(PathOf(code));
}

// The lock covers decoding too, so threads that want the same picture decode it once. References
// into a std::map survive later insertions, so the result stays valid after the lock is released.
const Picture& PictureSet::Get(const std::string& code) {
    const std::lock_guard lock(inUse);
    const auto known = decoded.find(code);
    if (known != decoded.end()) return known->second;
    const auto texture = Texture::FromBytes(engine::Files::ReadBytes(PathOf(code)));
    if (!texture) throw Error(PathOf(code).string() + " is no picture");
    return decoded.emplace(code, Picture(*texture)).first->second;
}

std::vector<std::string> PictureSet::Names() const {
    std::vector<std::string> names;
    for (const auto& file : std::filesystem::directory_iterator(folder)) names.push_back(file.path().stem());
    // Directories are listed in no particular order; sorting makes the result repeatable.
    std::ranges::sort(names);
    return names;
}

}  // namespace packer
