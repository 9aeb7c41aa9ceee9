#pragma once

#include <filesystem>
#include <string>

#include "engine/base/Records.h"

namespace packer {

/// A data file of the game, as it is or enciphered. It stays what it was.
class DataFile {
public:
    explicit DataFile(const std::filesystem::path& file);

    /// Throws when the file holds anything else.
    template <class Record>
    Record Read() const {
        return engine::FromJson<Record>(text, engine::Strict);
    }
    void Write(const auto& record) const {
        WriteText(engine::ToJson(record, isEnciphered ? engine::Compact : engine::Indented));
    }

private:
    void WriteText(const std::string& changed) const;

    std::filesystem::path path;
    std::string text;
    bool isEnciphered;
};

}  // namespace packer
