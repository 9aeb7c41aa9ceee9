#pragma once

#include <filesystem>
#include <map>
#include <mutex>
#include <string>
#include <vector>

#include "packer/pictures/Picture.h"

namespace packer {

/// The installed set of pictures: food, faces, animals, things. Each is named by its code points, like "1f354" or
/// "2764-fe0f", and decoded when it is first asked for. Threads may share it.
class PictureSet {
public:
    explicit PictureSet(std::filesystem::path folderOfPictures);

    bool Has(const std::string& code) const;
    /// Throws when there is none of that name.
    const Picture& Get(const std::string& code);
    std::vector<std::string> Names() const;

private:
    std::filesystem::path PathOf(const std::string& code) const;

    std::filesystem::path folder;
    std::mutex inUse;
    std::map<std::string, Picture> decoded;
};

}  // namespace packer
