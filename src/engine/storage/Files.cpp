/*
 * Reads, writes, copies, moves and lists files and folders, with failures reported through `Fail`.
 * Contents are read in pieces by `ReadParts` and written through `NewFile`, so a target is
 * replaced only once its new content is complete. Calls to the file system library mostly run
 * inside `Try`, which turns its exceptions into the same kind of error.
 */
#include "storage/Files.h"

#include <sys/stat.h>

#include <algorithm>
#include <array>
#include <cerrno>
#include <cstdio>

#include "base/Error.h"
#include "storage/NewFile.h"
#include "time/DateTime.h"

namespace engine::Files {

namespace fs = std::filesystem;

void Fail(const char* verb, const Path& path, int systemError) {
    throw Error(std::string("Can't ") + verb + ' ' + path.string() + ": " +
                std::generic_category().message(systemError));
}

/// Does what the library does and tells its failure in our way.
template <class F>
static auto Try(const char* verb, const Path& path, F action) {
    // Only the library's own exceptions are translated. An `Error` from a nested call, such as
    // `CopyFile` within `Copy`, passes through and keeps the path that it names.
    try {
        return action();
    } catch (const fs::filesystem_error& error) {
        Fail(verb, path, error.code().value());
    }
}

bool Exists(const Path& path) {
    // A path that can't be looked up, for instance for lack of rights, counts as absent and
    // doesn't throw.
    std::error_code unreadable;
    return fs::exists(path, unreadable);
}

static void ReadParts(const Path& path, const std::function<void(ByteView)>& take) {
    const std::unique_ptr<std::FILE, int (*)(std::FILE*)> file(std::fopen(path.c_str(), "rbe"), std::fclose);
    if (!file) Fail("read", path, errno);
    std::array<std::uint8_t, 65536> part;
    while (const std::size_t count = std::fread(part.data(), 1, part.size(), file.get()))
        take(ByteView(part).first(count));
    // `fread` gives 0 both at the end and on a failure; only this tells them apart.
    if (std::ferror(file.get())) Fail("read", path, errno);
}

template <class Content>
static Content Read(const Path& path) {
    Content content;
    std::error_code unknown;
    // The size merely saves memory from being moved about. Reading goes on to the real end, so a
    // wrong or unknown size does no harm.
    if (const auto size = fs::file_size(path, unknown); !unknown) content.reserve(size);
    ReadParts(path, [&](ByteView part) { content.insert(content.end(), part.begin(), part.end()); });
    return content;
}

std::string ReadText(const Path& path) {
    std::string text = Read<std::string>(path);
    if (text.starts_with("\xEF\xBB\xBF")) text.erase(0, 3);
    return text;
}

Bytes ReadBytes(const Path& path) { return Read<Bytes>(path); }

void WriteText(const Path& path, std::string_view text) { WriteBytes(path, AsBytes(text)); }

void WriteBytes(const Path& path, ByteView bytes) {
    NewFile file(path);
    file.Write(bytes);
    file.Finish();
}

void Delete(const Path& path) {
    Try("delete", path, [&] { fs::remove(path); });
}

static void CopyFile(const Path& from, const Path& to) {
    // The source is read to its end before `Finish` renames the copy, so even copying a file onto
    // itself keeps its content. The access rights of the source are not carried over.
    NewFile copy(to);
    ReadParts(from, [&](ByteView part) { copy.Write(part); });
    copy.Finish();
}

void Copy(const Path& from, const Path& to) {
    Try("copy", from, [&] {
        if (!fs::is_directory(from)) return CopyFile(from, to);
        // Listed before anything is written, as the copy may lie below the folder.
        const auto how = fs::directory_options::follow_directory_symlink;
        const std::vector<fs::directory_entry> all(fs::recursive_directory_iterator(from, how), {});
        MakeFolder(to);
        for (const fs::directory_entry& entry : all) {
            // With `from` as "a", the entry "a/b/c.txt" gives "b/c.txt" and lands in `to` under
            // that path.
            const Path copy = to / entry.path().lexically_relative(from);
            entry.is_directory() ? MakeFolder(copy) : CopyFile(entry, copy);
        }
    });
}

// Replaces a file that has the new name. A rename can't cross from one file system to another;
// that throws.
void Move(const Path& from, const Path& to) {
    MakeFolder(to.parent_path());
    Try("move", from, [&] { fs::rename(from, to); });
}

DateTime Modified(const Path& path) {
    struct stat status;
    if (stat(path.c_str(), &status) != 0) Fail("find", path, errno);
    return DateTime::FromUnix(static_cast<double>(status.st_mtime));
}

std::vector<Path> List(const Path& folder) {
    std::vector<Path> files;
    Try("list", folder, [&] {
        for (const fs::directory_entry& entry : fs::directory_iterator(folder))
            if (entry.is_regular_file()) files.push_back(entry.path());
    });
    // The system lists a folder in no particular order.
    std::ranges::sort(files);
    return files;
}

void MakeFolder(const Path& folder) {
    // The parent of a bare name such as "x.txt" is an empty path, which stands for the current
    // folder and which the library would refuse to make.
    if (folder.empty()) return;
    Try("make", folder, [&] { fs::create_directories(folder); });
}

void DeleteFolder(const Path& folder) {
    Try("delete", folder, [&] { fs::remove_all(folder); });
}

}  // namespace engine::Files
