/*
 * Writes and reads numbers through ICU patterns and finds the form of short dates. Number formats
 * are kept by culture and pattern, date forms by culture, so `Set` makes nothing stale. The
 * `Number` overloads share one strict parser, which follows the current culture, and those for
 * float and int then check the range of their type.
 */
#include "base/Culture.h"

#include <unicode/dcfmtsym.h>
#include <unicode/decimfmt.h>
#include <unicode/smpdtfmt.h>

#include <cmath>
#include <limits>
#include <map>

#include "base/Error.h"
#include "base/Static.h"
#include "base/Text.h"

namespace engine::Culture {

static Static<std::string> current{Invariant};

const std::string& Current() { return *current; }
void Set(std::string name) { current = std::move(name); }

static Static<std::map<std::string, icu::DecimalFormat>> formats;

/// Kept, because making one takes a hundred times as long as using it.
static const icu::DecimalFormat& Pattern(std::string_view pattern, std::string_view culture) {
    // Language tags hold no blank, so two different pairs can't share a key.
    const std::string key = std::string(culture) + ' ' + std::string(pattern);
    if (const auto found = formats->find(key); found != formats->end()) return found->second;

    UErrorCode status = U_ZERO_ERROR;
    const icu::Locale place = icu::Locale::forLanguageTag(icu::StringPiece(culture), status);
    icu::DecimalFormat format(icu::UnicodeString::fromUTF8(icu::StringPiece(pattern)), {place, status}, status);
    // ICU calls do nothing once the status has failed, so one check covers all three steps.
    if (U_FAILURE(status)) throw Error("no pattern of numbers for a culture: " + key);
    // ICU takes the group size from where the comma stands, so "0,0" would split after each digit.
    if (format.isGroupingUsed()) format.setGroupingSize(3);
    // ICU by itself rounds halves to the even neighbour: 2.5 in the pattern "0" would be 2 instead
    // of 3.
    format.setRoundingMode(icu::DecimalFormat::kRoundHalfUp);
    return formats->emplace(key, format).first->second;
}

std::string Format(double value, std::string_view pattern, std::string_view culture) {
    icu::UnicodeString wide;
    std::string text;
    return Pattern(pattern, culture).format(value, wide).toUTF8String(text);
}

static bool Parse(std::string_view text, bool whole, double& out) {
    const icu::UnicodeString wide = icu::UnicodeString::fromUTF8(Trim(text));
    // A copy, because the settings below must not reach the kept format that `Format` uses.
    icu::DecimalFormat format = Pattern("#,##0.#", *current);
    // Reading then stops at the decimal separator, and the rest of "3.5" makes the test of the end
    // fail.
    format.setParseIntegerOnly(whole);
    format.setGroupingUsed(!whole);  // a whole number is written without
    if (wide.startsWith("+")) format.setPositivePrefix("+");
    icu::ParsePosition end;
    icu::Formattable number;
    format.parse(wide, number, end);
    UErrorCode status = U_ZERO_ERROR;
    const double value = number.getDouble(status);
    // An empty text needs its own test: the end is 0 there, which equals its length.
    if (wide.isEmpty() || end.getIndex() != wide.length() || U_FAILURE(status) || !std::isfinite(value)) return false;
    out = value;
    return true;
}

bool Number(std::string_view text, double& out) { return Parse(text, false, out); }

bool Number(std::string_view text, float& out) {
    double value = 0;
    if (!Number(text, value) || !std::isfinite(static_cast<float>(value))) return false;
    out = static_cast<float>(value);
    return true;
}

bool Number(std::string_view text, int& out) {
    double value = 0;
    // The range is tested before the cast, which is undefined for a double that doesn't fit. Both
    // sides have the same limit, 2147483647.
    if (!Parse(text, true, value) || value != std::trunc(value) || std::abs(value) > std::numeric_limits<int>::max())
        return false;
    out = static_cast<int>(value);
    return true;
}

static std::string ReadShortDate() {
    UErrorCode status = U_ZERO_ERROR;
    icu::Locale place = icu::Locale::forLanguageTag(*current, status);
    // Some cultures count years by another calendar unless told otherwise, such as th-TH.
    place.setKeywordValue("calendar", "gregorian", status);
    const std::unique_ptr<icu::DateFormat> format(icu::DateFormat::createDateInstance(icu::DateFormat::kShort, place));
    icu::UnicodeString pattern;
    dynamic_cast<icu::SimpleDateFormat&>(*format).toPattern(pattern);
    std::string text;
    return Replace(pattern.toUTF8String(text), "y+", "yyyy");
}

static Static<std::map<std::string, std::string>> shortDates;  // by culture; the library takes long to find one

std::string ShortDate() {
    // An empty form marks a culture not looked up yet. If reading throws, it stays empty and the
    // next call tries again.
    std::string& form = (*shortDates)[*current];
    if (form.empty()) form = ReadShortDate();
    return form;
}

}  // namespace engine::Culture
