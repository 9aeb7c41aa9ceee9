#pragma once

#include <cstdio>
#include <filesystem>
#include <memory>

#include "base/Bytes.h"

namespace engine {

/// A file on its way: it is written under a temporary name and takes the place of the old one in `Finish`, so that
/// nobody ever meets half a file. Dropped before that, it leaves nothing behind.
class NewFile {
public:
    enum class For { Everyone, Owner };  ///< who may read it

    /// Missing parent folders are made.
    explicit NewFile(std::filesystem::path path, For readers = For::Everyone);
    ~NewFile();

    void Write(ByteView bytes);
    void Finish();

    /// Deletes what killed runs have left, in the folder and below. Nobody may be writing there.
    static void DeleteLeftovers(const std::filesystem::path& folder);

private:
    struct Close {
        void operator()(std::FILE* file) const { std::fclose(file); }
    };

    std::filesystem::path target, temporary;
    std::unique_ptr<std::FILE, Close> file;
};

}  // namespace engine
