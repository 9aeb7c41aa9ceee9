#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

#include "base/Bytes.h"

namespace engine {

class DateTime;

/// Whole files at once. Every failure throws and names the file. A file is written under a temporary name and then
/// renamed, so the old one stays until the new one is complete; missing parent folders are made.
namespace Files {

using Path = std::filesystem::path;

/// Whether there is a file or folder.
bool Exists(const Path& path);

/// Text is UTF-8; a byte-order mark is skipped.
std::string ReadText(const Path& path);
Bytes ReadBytes(const Path& path);
void WriteText(const Path& path, std::string_view text);
void WriteBytes(const Path& path, ByteView bytes);

/// Does nothing when there is no such file.
void Delete(const Path& path);
/// Replaces a file that is there. A folder is copied with all that it holds.
void Copy(const Path& from, const Path& to);
void Move(const Path& from, const Path& to);
/// When the file was last written.
DateTime Modified(const Path& path);

/// The files directly in the folder, by name.
std::vector<Path> List(const Path& folder);
/// With its parents; does nothing when it is there.
void MakeFolder(const Path& folder);
/// With all that it holds; does nothing when there is none.
void DeleteFolder(const Path& folder);

/// Throws "Can't <verb> <path>: <what the system says>".
[[noreturn]] void Fail(const char* verb, const Path& path, int systemError);

}  // namespace Files

}  // namespace engine
