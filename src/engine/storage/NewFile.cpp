/*
 * Writes a file under a temporary name beside its target and renames it in `Finish`. The open
 * handle doubles as the sign that the file isn't finished: `Finish` drops it, and the destructor
 * deletes the temporary file if it is still held.
 */
#include "storage/NewFile.h"

#include <fcntl.h>

#include "crypto/Crypto.h"
#include "storage/Files.h"

namespace engine {

static constexpr std::string_view mark = ".new-";
static constexpr std::size_t randomBytes = 4;

NewFile::NewFile(std::filesystem::path path, For readers) : target(std::move(path)), temporary(target) {
    Files::MakeFolder(target.parent_path());
    temporary += mark;
    temporary += Hex(RandomBytes(randomBytes));
    // O_EXCL refuses a name that is taken. The mode applies from the start and stays through the
    // rename, so a file for the owner is at no time open to others.
    const int descriptor =
        open(temporary.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, readers == For::Owner ? 0600 : 0666);
    if (descriptor >= 0) file.reset(fdopen(descriptor, "wb"));
    if (!file) Files::Fail("write", target, errno);
}

NewFile::~NewFile() {
    if (file) std::remove(temporary.c_str());
}

void NewFile::DeleteLeftovers(const std::filesystem::path& folder) {
    if (!Files::Exists(folder)) return;
    // Gathered first, so that nothing is deleted while the folder is being walked.
    std::vector<std::filesystem::path> left;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        const std::string name = entry.path().filename();
        const std::size_t at = name.rfind(mark);
        // For "save.json.new-1a2b3c4d" the mark is at 9, and 9 + 5 + 8 is the full length of 22.
        if (at != name.npos && name.size() == at + mark.size() + 2 * randomBytes) left.push_back(entry.path());
    }
    std::ranges::for_each(left, Files::Delete);
}

void NewFile::Write(ByteView bytes) {
    if (std::fwrite(bytes.data(), 1, bytes.size(), file.get()) != bytes.size()) Files::Fail("write", target, errno);
}

void NewFile::Finish() {
    // Flushed before the rename, or the new name could show a file that lacks its buffered end.
    if (std::fflush(file.get()) != 0 || std::rename(temporary.c_str(), target.c_str()) != 0)
        Files::Fail("write", target, errno);
    file.reset();
}

}  // namespace engine
