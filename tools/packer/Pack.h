#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "engine/base/Bytes.h"

namespace engine {
class FieldList;
}

namespace packer {

/// What becomes of sources: files, and the names under which the engine finds them. It is stored as a folder or as one
/// zip file; both open as a bundle.
struct Pack {
    struct Asset {
        std::string name, kind, file;
        void Fields(engine::FieldList& f);
    };
    std::vector<Asset> assets;
    std::map<std::string, engine::Bytes> files;

    void Add(std::string name, std::string kind, std::string file, engine::ByteView content);
    void Add(std::string name, std::string kind, std::string file, std::string_view content);
    /// Takes over all that the other one has.
    void Add(Pack other);

    void Write(const std::filesystem::path& folder) const;
    /// As one file that opens as a bundle.
    engine::Bytes ToBundle() const;

private:
    /// The text of "index.json".
    std::string Index() const;
};

/// A zip file of files by name; nothing when there are none. Equal ones give equal bytes.
engine::Bytes ToZip(const std::map<std::string, engine::Bytes>& files);

}  // namespace packer
