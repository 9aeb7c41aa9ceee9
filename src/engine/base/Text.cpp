/*
 * Takes UTF-8 into ICU's UTF-16 strings, works there and turns the outcome back. Splitting stays
 * on the bytes instead, and its parts point into the caller's text, which must outlive them.
 * Compiled patterns are kept per thread, so replacing needs no lock.
 */
#include "base/Text.h"

#include <unicode/regex.h>
#include <unicode/unistr.h>

#include "base/Error.h"

namespace engine {

static icu::UnicodeString Wide(std::string_view text) {
    return icu::UnicodeString::fromUTF8({text.data(), static_cast<std::int32_t>(text.size())});
}

static std::string Narrow(const icu::UnicodeString& text) {
    std::string bytes;
    return text.toUTF8String(bytes);
}

std::size_t Utf16Length(std::string_view text) { return static_cast<std::size_t>(Wide(text).length()); }

std::u32string ToCodePoints(std::string_view text) {
    const icu::UnicodeString wide = Wide(text);
    std::u32string points;
    // A character beyond U+FFFF takes two UTF-16 units, so the index moves by code points: one
    // such character has length 2 but adds one element.
    for (std::int32_t at = 0; at < wide.length(); at = wide.moveIndex32(at, 1))
        points += static_cast<char32_t>(wide.char32At(at));
    return points;
}

std::string ToUtf8(std::u32string_view codePoints) {
    icu::UnicodeString wide;
    for (const char32_t point : codePoints) wide.append(static_cast<UChar32>(point));
    return Narrow(wide);
}

/// Reading a pattern takes longer than using it, and the same few are used again and again. Each thread has its own.
static thread_local std::map<std::string, std::unique_ptr<icu::RegexPattern>, std::less<>> patterns;

std::string Replace(std::string_view text, std::string_view pattern, std::string_view with) {
    UErrorCode status = U_ZERO_ERROR;
    const auto check = [&] {
        if (U_FAILURE(status))
            throw Error("the pattern \"" + std::string(pattern) + "\" fails: " + u_errorName(status));
    };
    auto known = patterns.find(pattern);
    if (known == patterns.end()) {
        std::unique_ptr<icu::RegexPattern> read(icu::RegexPattern::compile(Wide(pattern), 0, status));
        check();
        // A pattern that doesn't compile has thrown by now, so the map holds only usable ones.
        known = patterns.emplace(pattern, std::move(read)).first;
    }
    const icu::UnicodeString wide = Wide(text);  // the matcher only refers to it
    const std::unique_ptr<icu::RegexMatcher> matcher(known->second->matcher(wide, status));
    check();
    const icu::UnicodeString replaced = matcher->replaceAll(Wide(with), status);
    check();
    return Narrow(replaced);
}

// Folding may change the length: "ß" becomes "ss".
std::string Lower(std::string_view text) { return Narrow(Wide(text).foldCase()); }
std::string Trim(std::string_view text) { return Narrow(Wide(text).trim()); }

std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    // Empty parts are kept: "a,,b" gives "a", "" and "b".
    for (std::size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + 1))
        parts.push_back(text.substr(0, end));
    // What follows the last separator, so "a," ends with an empty part and an empty text gives
    // one.
    parts.push_back(text);
    return parts;
}

}  // namespace engine
