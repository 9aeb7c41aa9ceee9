#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "base/Bytes.h"

struct zip;
struct zip_source;

namespace engine {

/// A zip file to read from. What is no whole archive throws, when it is opened or at the latest when the damaged member
/// is read.
class Archive {
public:
    explicit Archive(const std::filesystem::path& file);
    /// Keeps the bytes; `name` stands in error texts.
    Archive(Bytes content, std::string name);

    struct Member {
        std::string name;  ///< with its folders; that of a folder ends in "/"
        std::uint64_t size = 0;
        bool isFolder = false;
        bool isPlain = true;  ///< neither a link nor a device
    };
    const std::vector<Member>& Members() const { return members; }

    bool Has(std::string_view name) const;
    /// Throws when there is no such member.
    Bytes Read(std::string_view name) const;

    /// Unpacks all members into the folder and replaces files of the same name. An archive that is damaged, holds links
    /// or paths out of the folder, or unpacks to more than `limit` bytes throws and changes nothing.
    static void Extract(const std::filesystem::path& file, const std::filesystem::path& folder,
                        std::uint64_t limit = 2'000'000'000);

private:
    struct Close {
        void operator()(zip* archive) const;
    };

    void Open(zip_source* source);
    void ReadMembers();
    /// Gives the member to `take` piece by piece.
    void Read(std::size_t index, const std::function<void(ByteView)>& take) const;
    [[noreturn]] void Fail(const std::string& reason) const;

    std::string name;
    Bytes content;  // outlives the open archive
    std::unique_ptr<zip, Close> archive;
    std::vector<Member> members;
};

}  // namespace engine
