#pragma once

#include <filesystem>
#include <string>

#include "engine/base/Error.h"
#include "framework/util/LogText.h"

/// Makes the errors for broken data and impossible states; the caller throws them. The text names the values that are
/// to blame, `throw ExceptionMan::GetException({"No such dish", id, nullptr})`, and the build with its content.
namespace GlobalKorvanes::ExceptionMan {

using Korvane::Utilities::LogItems;

Error GetException(const LogItems& items);
/// For a data file whose content makes no sense; tells the version of its data.
Error GetException_File(const std::filesystem::path& filepath, const LogItems& items);
/// For a data file that can't be read; `errorFromDeseri` is what the reader said.
Error GetException_DeseriError(const std::string& fileContent, const std::filesystem::path& filepath,
                               const std::string& errorFromDeseri);
/// For a bundle that lacks an asset.
Error GetException_Bundle(const std::filesystem::path& filepath, const std::string& assetname, const LogItems& items);

/// "No such dish | 12 | null | "
std::string ConvertParamsLogToString(const LogItems& items);
/// The version written in a data file, also in a broken one; if asked to, it deciphers the text. Empty when there is
/// none.
std::string FileVersionFromFileContent(const std::string& fileContent, bool confused_decrypt);

}  // namespace GlobalKorvanes::ExceptionMan
