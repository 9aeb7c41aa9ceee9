/*
 * Reads zip archives through libzip and unpacks them. Both constructors go through `Open`, which
 * ends in `ReadMembers`, so an object that exists has its whole list, and a place in that list is
 * also the library's index of the member. `Extract` first checks the list against the target, then
 * unpacks into a folder beside it, and only then moves the results over; a failure in the first
 * two steps leaves the target as it was.
 */
#include "storage/Archive.h"

#include <sys/stat.h>
#include <zip.h>

#include <array>

#include "assets/Paths.h"
#include "base/Error.h"
#include "storage/Files.h"
#include "storage/NewFile.h"

namespace engine {

namespace fs = std::filesystem;

void Archive::Close::operator()(zip* archive) const { zip_discard(archive); }

void Archive::Fail(const std::string& reason) const {
    throw Error("The archive " + name + " can't be used: " + reason);
}

Archive::Archive(const fs::path& file) : name(file.string()) {
    Open(zip_source_file_create(file.c_str(), 0, -1, nullptr));
}

// The library reads straight from `content` without copying it, and the 0 tells it not to free the
// bytes. They must stay unchanged while the archive is open.
Archive::Archive(Bytes bytes, std::string shownName) : name(std::move(shownName)), content(std::move(bytes)) {
    Open(zip_source_buffer_create(content.data(), content.size(), 0, nullptr));
}

void Archive::Open(zip_source* source) {
    zip_stat_t status;
    // The library takes nothing at all for an archive without members.
    if (zip_source_stat(source, &status) == 0 && status.valid & ZIP_STAT_SIZE && status.size == 0) {
        zip_source_free(source);
        Fail("it is empty");
    }
    zip_error_t error;
    zip_error_init(&error);
    // On success the archive owns the source; on failure it is still ours to free.
    archive.reset(zip_open_from_source(source, ZIP_RDONLY, &error));
    if (!archive) {
        zip_source_free(source);
        const std::string reason = zip_error_strerror(&error);
        zip_error_fini(&error);
        Fail(reason);
    }
    ReadMembers();
}

void Archive::ReadMembers() {
    constexpr zip_int64_t most = 10'000;  // the largest that the game has holds some dozens
    const zip_int64_t count = zip_get_num_entries(archive.get(), 0);
    if (count > most) Fail("it holds " + std::to_string(count) + " files");
    members.resize(static_cast<std::size_t>(count));
    for (std::size_t i = 0; i < members.size(); ++i) {
        zip_stat_t status;
        constexpr zip_uint64_t needed = ZIP_STAT_NAME | ZIP_STAT_SIZE;
        if (zip_stat_index(archive.get(), i, 0, &status) != 0 || (status.valid & needed) != needed)
            Fail(zip_strerror(archive.get()));
        zip_uint8_t system = 0;
        zip_uint32_t attributes = 0;
        zip_file_get_external_attributes(archive.get(), i, 0, &system, &attributes);
        // Members packed on Unix have their file mode in the upper 16 bits. Attributes of
        // 0xA1FF0000 give 0xA1FF, of which S_IFMT keeps 0xA000, a symbolic link. Other systems
        // give 0, which counts as plain below.
        const mode_t kind = system == ZIP_OPSYS_UNIX ? attributes >> 16 & S_IFMT : 0;

        Member& member = members[i];
        member.name = status.name;
        member.size = status.size;
        member.isFolder = member.name.ends_with('/');
        member.isPlain = kind == 0 || kind == S_IFREG || kind == S_IFDIR;
    }
}

void Archive::Read(std::size_t index, const std::function<void(ByteView)>& take) const {
    const std::unique_ptr<zip_file_t, int (*)(zip_file_t*)> file(zip_fopen_index(archive.get(), index, 0), zip_fclose);
    const Member& member = members[index];
    if (!file) Fail(member.name + ": " + zip_strerror(archive.get()));
    std::array<std::uint8_t, 65536> part;
    // Counts down from the listed size, so `take` never gets more than that: 100000 bytes may come
    // as 65536 and 34464, and one more would throw before it is passed on. `Extract` relies on
    // this, as it holds its limit against the listed sizes alone.
    std::uint64_t left = member.size;
    while (const zip_int64_t count = zip_fread(file.get(), part.data(), part.size())) {
        if (count < 0) Fail(member.name + ": " + zip_file_strerror(file.get()));
        const auto size = static_cast<std::size_t>(count);
        if (size > left) Fail(member.name + " is larger than it says");
        left -= size;
        take(ByteView(part).first(size));
    }
    if (left > 0) Fail(member.name + " is smaller than it says");
}

bool Archive::Has(std::string_view member) const {
    return zip_name_locate(archive.get(), std::string(member).c_str(), 0) >= 0;
}

Bytes Archive::Read(std::string_view member) const {
    const zip_int64_t index = zip_name_locate(archive.get(), std::string(member).c_str(), 0);
    if (index < 0) Fail("it has no " + std::string(member));
    Bytes bytes;
    Read(static_cast<std::size_t>(index), [&](ByteView part) { bytes.insert(bytes.end(), part.begin(), part.end()); });
    return bytes;
}

namespace {

/// A folder for work in progress, beside the one that it is meant for. It goes with all that is left in it.
struct Workplace {
    fs::path path;

    // The empty part makes "/data/pack" and "/data/pack/" alike, so both lead to
    // "/data/pack.unpacking". A place beside the target is normally on the same file system, which
    // the renames in `Files::Move` need.
    explicit Workplace(const fs::path& folder) : path(fs::absolute(folder / "").parent_path()) {
        path += ".unpacking";
        Files::DeleteFolder(path);  // what a killed run left
    }
    ~Workplace() {
        std::error_code ignored;
        fs::remove_all(path, ignored);
    }
};

/// Whether a file or folder can be put there without deleting a folder or file that has its name.
bool IsFree(const fs::path& path, bool forFolder) {
    std::error_code error;
    const fs::file_type there = fs::status(path, error).type();
    // Something above the path is a file, as for the member "a/b" when "a" is a file here. This is
    // asked first because such a path can also count as not found.
    if (error == std::errc::not_a_directory) return false;
    return there == fs::file_type::not_found || (there == fs::file_type::directory) == forFolder;
}

}  // namespace

void Archive::Extract(const fs::path& file, const fs::path& folder, std::uint64_t limit) {
    const Archive archive(file);
    std::uint64_t left = limit;
    for (const Member& member : archive.members) {
        if (!member.isPlain) archive.Fail(member.name + " is a link");
        // Comparing with what is left can't overflow as a sum could. With a limit of 100, a member
        // of 60 leaves 40, and a next one of 50 throws.
        if (member.size > left) archive.Fail("it is too large");
        left -= member.size;
        if (!IsFree(Paths::Inside(folder, member.name), member.isFolder))
            archive.Fail(member.name + " is a folder here and a file there");
    }

    const Workplace workplace(folder);
    for (std::size_t i = 0; i < archive.members.size(); ++i) {
        const Member& member = archive.members[i];
        const fs::path path = Paths::Inside(workplace.path, member.name);
        if (member.isFolder) {
            Files::MakeFolder(path);
            continue;
        }
        // `NewFile` would silently replace the first one, and the second move below would then
        // find nothing to move.
        if (Files::Exists(path)) archive.Fail("it holds " + member.name + " twice");
        NewFile unpacked(path);
        archive.Read(i, [&](ByteView part) { unpacked.Write(part); });
        unpacked.Finish();
    }

    // All is good: from here on only the disk itself can fail.
    Files::MakeFolder(folder);
    // The names can be joined directly here because the first loop has put each through
    // `Paths::Inside`. Folders are made for the sake of empty ones; `Files::Move` makes the
    // parents of files itself.
    for (const Member& member : archive.members) {
        if (member.isFolder)
            Files::MakeFolder(folder / member.name);
        else
            Files::Move(workplace.path / member.name, folder / member.name);
    }
}

}  // namespace engine
