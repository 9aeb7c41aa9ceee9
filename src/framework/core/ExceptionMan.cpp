/*
 * Turns values into the text of an Error and returns it for the caller to throw. The special forms
 * fold their details into log items and end in GetException, which adds the head and the build's
 * info. The version of a data file is sought first by parsing, then in the raw text, and then, if
 * asked for, in the same two ways in the deciphered text.
 */
#include "framework/core/ExceptionMan.h"

#include "data/config/EncryptUtils.h"
#include "engine/base/Json.h"
#include "engine/storage/Files.h"
#include "framework/core/BuildInfo.h"

namespace GlobalKorvanes::ExceptionMan {

// A failure to read becomes a text, because an Error thrown here would replace the one that is
// being made.
static std::string ContentOf(const std::filesystem::path& file) {
    try {
        return Files::ReadText(file);
    } catch (const Error&) {
        return "File not exist!";
    }
}

Error GetException(const LogItems& items) {
    return Error("[LIVE]\n" + ConvertParamsLogToString(items) + "\n\n" + BuildInfo::FullInfo());
}

Error GetException_File(const std::filesystem::path& filepath, const LogItems& items) {
    return GetException({ConvertParamsLogToString(items) + "\nPath: " + filepath.string() +
                         "\nVersion: " + FileVersionFromFileContent(ContentOf(filepath), true)});
}

Error GetException_DeseriError(const std::string& fileContent, const std::filesystem::path& filepath,
                               const std::string& errorFromDeseri) {
    return GetException(
        {"Deseri fail: " + errorFromDeseri, FileVersionFromFileContent(fileContent, true), filepath.string()});
}

Error GetException_Bundle(const std::filesystem::path& filepath, const std::string& assetname, const LogItems& items) {
    return GetException(
        {ConvertParamsLogToString(items), "\nPath: " + filepath.string(), "\nNeeded asset: " + assetname});
}

std::string ConvertParamsLogToString(const LogItems& items) {
    return items.empty() ? "(Empty log)" : Utilities::CreateLogContent_List(items);
}

/// `fileVersion": "5/3/2024v2"` out of a data file's text, which may be broken elsewhere. Empty when there is none.
static std::string ReadFileVersionRaw(std::string_view content) {
    const std::size_t start = content.find("fileVersion");
    if (start == std::string_view::npos) return "";
    std::size_t quote = start;  // the third one after it closes the value
    // In the example above, the three quotes are the one after the name, the one that opens the
    // value and the one that closes it.
    for (int i = 0; i < 3 && quote != std::string_view::npos; ++i) quote = content.find('"', quote + 1);
    // If a quote is missing, as in a text that was cut off, everything from the name to the end is
    // returned.
    return std::string(content.substr(start, quote == std::string_view::npos ? quote : quote + 1 - start));
}

std::string FileVersionFromFileContent(const std::string& fileContent, bool confused_decrypt) {
    try {
        return ParseJson(fileContent)["fileVersion"].Text();
    } catch (const Error&) {
        // Broken or enciphered; the version may still be found.
    }
    // Unlike the parsed result, which is the bare value, this one includes the name and the
    // quotes.
    const std::string version = ReadFileVersionRaw(fileContent);
    // Deciphering is tried only when the raw text shows no version.
    if (!version.empty() || !confused_decrypt) return version;
    try {
        // Passing false ends the recursion after one round, so deciphered text isn't deciphered
        // again.
        return FileVersionFromFileContent(EncryptUtils::DecryptStringDefault(fileContent), false);
    } catch (const Error&) {
        // A text that can't be deciphered counts as one without a version.
        return "";
    }
}

}  // namespace GlobalKorvanes::ExceptionMan
