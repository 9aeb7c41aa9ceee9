#include "framework/util/FileTools.h"

#include "engine/assets/Resources.h"
#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

namespace Korvane::Utilities {

using Files::Path;

bool FileExist(const Path& filepath) {
    std::error_code unreadable;
    return std::filesystem::is_regular_file(filepath, unreadable);
}

std::optional<std::string> ReadAllTextSafe(const Path& filepath) {
    if (!FileExist(filepath)) return {};
    return Files::ReadText(filepath);
}

std::optional<std::string> ReadAllText_Resources(const std::string& path) {
    const auto text = Resources::Load<std::string>(path);
    return text ? std::optional(*text) : std::nullopt;
}

void FileDeleteSafe(const Path& filepath) {
    if (FileExist(filepath)) Files::Delete(filepath);
}

void DirectoryDeleteSafe(const Path& path, bool recursive) {
    if (!std::filesystem::is_directory(path)) return;
    if (!recursive && !std::filesystem::is_empty(path)) throw Error(path.string() + " is not empty");
    Files::DeleteFolder(path);
}

Path GetFolderPathNotExist(const std::string& path_with_prefix) {
    for (int number = 0;; ++number)
        if (const std::string path = path_with_prefix + std::to_string(number); !std::filesystem::is_directory(path))
            return path;
}

void CopyFile(const Path& filepath, const Path& toFolder, bool overwrite) {
    const Path target = toFolder / filepath.filename();
    if (!overwrite && Files::Exists(target)) throw Error(target.string() + " is there already");
    Files::Copy(filepath, target);
}

void CutFile(const Path& filepath, const Path& toFolder, bool overwrite) {
    std::error_code isNew;
    if (std::filesystem::equivalent(filepath, toFolder / filepath.filename(), isNew)) return;
    CopyFile(filepath, toFolder, overwrite);
    Files::Delete(filepath);
}

static std::vector<std::string> LinesOf(std::string_view text, bool removeFirstLine) {
    std::vector<std::string> lines;
    for (const std::string_view line : Split(text, '\n')) {
        if (!removeFirstLine && !line.empty()) lines.emplace_back(line);
        removeFirstLine = false;
    }
    return lines;
}

Lines ReadCSV(const Path& filepath, bool removeFirstLine) {
    const auto text = ReadAllTextSafe(filepath);
    if (!text) {
        Log::Error("(ReadCSV) Not found find at: " + filepath.string());
        return {};
    }
    return LinesOf(Replace(*text, "\r\n?", "\n"), removeFirstLine);
}

Lines ReadCSVFromText(const std::string& text, bool removeFirstLine) {
    if (text.empty()) {
        Log::Error("(ReadCSVFromText) Text is null!");
        return {};
    }
    return LinesOf(text, removeFirstLine);
}

Lines ReadCSVFromResources(const std::string& path, bool removeFirstLine) {
    return ReadCSVFromText(ReadAllText_Resources(path).value_or(""), removeFirstLine);
}

}  // namespace Korvane::Utilities
