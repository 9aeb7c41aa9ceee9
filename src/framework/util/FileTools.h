#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/input/Device.h"
#include "engine/storage/Files.h"

namespace Korvane::Utilities {

/// A folder is none.
bool FileExist(const Files::Path& filepath);
inline std::string ReadAllText(const Files::Path& filepath) { return Files::ReadText(filepath); }
/// None when there is no such file.
std::optional<std::string> ReadAllTextSafe(const Files::Path& filepath);
/// A text of the packaged content, by its path without extension; none when there is no such text.
std::optional<std::string> ReadAllText_Resources(const std::string& path);
inline Bytes ReadAllBytes(const Files::Path& filepath) { return Files::ReadBytes(filepath); }
inline void WriteAllBytes(const Files::Path& filepath, ByteView data) { Files::WriteBytes(filepath, data); }
inline void WriteAllText(const Files::Path& filepath, std::string_view text) { Files::WriteText(filepath, text); }

inline void CheckAndCreateDirectory(const Files::Path& path) { Files::MakeFolder(path); }
/// Does nothing when there is no such file.
void FileDeleteSafe(const Files::Path& filepath);
/// Does nothing when there is no such folder. Throws when something lies in it, unless that may go too.
void DirectoryDeleteSafe(const Files::Path& path, bool recursive);
/// "Backup2" when there are "Backup0" and "Backup1".
Files::Path GetFolderPathNotExist(const std::string& path_with_prefix);
/// Whether no file lies directly in it. Throws when there is no such folder.
inline bool IsEmptyFoder(const Files::Path& dirPath) { return Files::List(dirPath).empty(); }

/// Into the folder, under its own name. Throws when that is taken and must not be overwritten.
void CopyFile(const Files::Path& filepath, const Files::Path& toFolder, bool overwrite);
/// One that lies there already stays.
void CutFile(const Files::Path& filepath, const Files::Path& toFolder, bool overwrite);
/// All that it holds; files of the same name are replaced.
inline void CopyDirectory(const Files::Path& source, const Files::Path& destination) {
    Files::Copy(source, destination);
}

inline void OpenFileWithDefaultApp(const Files::Path& path) { Device::OpenFile(path); }
/// "file:///home/..."
inline std::string FilepathToURL(const Files::Path& filepath) { return "file://" + filepath.string(); }

/// The lines that are not empty; none when there is no such file or text, which is logged.
using Lines = std::optional<std::vector<std::string>>;
Lines ReadCSV(const Files::Path& filepath, bool removeFirstLine);
/// A carriage return before the end of a line stays.
Lines ReadCSVFromText(const std::string& text, bool removeFirstLine);
Lines ReadCSVFromResources(const std::string& path, bool removeFirstLine);

}  // namespace Korvane::Utilities
