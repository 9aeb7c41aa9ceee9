/*
 * Writes dates as text and reads them back, both led by the same forms. `TakePart` cuts a form
 * into parts; `Format` turns each part into text, while `Reader` matches each against the front of
 * its remaining text and collects the numbers. `Make` then builds the date from them, and the
 * constructor of `DateTime` refuses what doesn't exist. `ParseExact` follows one given form,
 * whereas `Parse` tries several and also takes fractions and zones.
 */
#include <unicode/dtfmtsym.h>

#include <algorithm>
#include <charconv>
#include <cmath>

#include "base/Error.h"
#include "base/Text.h"
#include "time/DateTime.h"

namespace engine {

/// The next part of a form: a run of one letter such as "yyyy", a 'quoted' text, or any other single character.
static std::string_view TakePart(std::string_view& form) {
    // Other letters, such as the T and Z of a time, stand for themselves without quotes. The form
    // must not be empty, since its first character is read at once.
    constexpr std::string_view letters = "yMdHhmsft";
    std::size_t length = 1;
    if (form[0] == '\'') {
        length = std::min(form.find('\'', 1), form.size() - 1) + 1;
    } else if (letters.find(form[0]) != letters.npos) {
        // "yyyy/MM" gives "yyyy" and leaves "/MM". A run that reaches the end makes the search
        // answer `npos`, which the size then limits.
        length = std::min(form.find_first_not_of(form[0]), form.size());
    }
    const std::string_view part = form.substr(0, length);
    form.remove_prefix(length);
    return part;
}

static std::string_view Literal(std::string_view part) {
    // Takes the quotes off: "' GMT'" becomes " GMT", while a single "/" stays as it is.
    return part.size() > 1 ? part.substr(1, part.size() - 2) : part;
}

/// What a part such as "MMM" or "dddd" can stand for, January or Sunday first.
static std::vector<std::string> Names(std::string_view part, std::string_view culture) {
    using Symbols = icu::DateFormatSymbols;
    UErrorCode status = U_ZERO_ERROR;
    const Symbols symbols(icu::Locale::forLanguageTag(icu::StringPiece(culture), status), status);
    const auto width = part.size() == 3 ? Symbols::ABBREVIATED : Symbols::WIDE;
    const bool months = part[0] == 'M';
    std::int32_t end = 0;
    const icu::UnicodeString* names =
        months ? symbols.getMonths(end, Symbols::FORMAT, width) : symbols.getWeekdays(end, Symbols::FORMAT, width);
    std::vector<std::string> texts;
    // ICU leaves place 0 of the weekdays unused and puts Sunday at 1. Skipping it makes the places
    // fit `DayOfWeek`, where Sunday is 0.
    for (std::int32_t i = months ? 0 : 1; i < end; ++i) names[i].toUTF8String(texts.emplace_back());
    return texts;
}

static std::string Padded(int number, std::size_t width) {
    const std::string text = std::to_string(number);
    // Only fills up and never cuts: 7 in width 2 gives "07", 2024 in width 1 stays "2024". Without
    // the `min` a longer number would make the unsigned difference wrap round.
    return std::string(width - std::min(width, text.size()), '0') + text;
}

std::string DateTime::Format(std::string_view form, std::string_view culture) const {
    std::string text;
    while (!form.empty()) {
        const std::string_view part = TakePart(form);
        const std::size_t width = part.size();
        const auto nameOrNumber = [&](int name, int number) {
            return width > 2 ? Names(part, culture).at(static_cast<std::size_t>(name)) : Padded(number, width);
        };
        switch (part[0]) {
            case 'y':
                text += Padded(width == 2 ? Year() % 100 : Year(), width);
                break;
            case 'M':
                text += nameOrNumber(Month() - 1, Month());
                break;
            case 'd':
                text += nameOrNumber(DayOfWeek(), Day());
                break;
            case 'H':
                text += Padded(Hour(), width);
                break;
            case 'h':
                // Turns 0 into 12, 12 into 12 and 13 into 1.
                text += Padded((Hour() + 11) % 12 + 1, width);
                break;
            case 'm':
                text += Padded(Minute(), width);
                break;
            case 's':
                text += Padded(Second(), width);
                break;
            case 'f':
                // Padded to all six places first, then cut without rounding: 45,000 microseconds
                // are "045000", so "fff" gives "045".
                text += Padded(Microsecond(), 6).substr(0, width);
                break;
            case 't':
                text += Hour() < 12 ? "AM" : "PM";
                break;
            default:
                text += Literal(part);
        }
    }
    return text;
}

std::string DateTime::Text() const { return Format(Culture::ShortDate() + " HH:mm:ss", Culture::Current()); }

namespace {

/// Reads the parts of a date one after the other from a text.
class Reader {
public:
    // Keeps only a view, so the text has to outlive the reader.
    explicit Reader(std::string_view text) : rest(text) {}

    bool AtEnd() const { return rest.empty(); }

    /// Takes what the form describes from the front of the text, or nothing at all.
    bool Take(std::string_view form) {
        // Works on a copy, so a form that fails halfway leaves neither numbers nor a shortened
        // text behind.
        Reader trial = *this;
        while (!form.empty()) {
            if (!trial.Read(TakePart(form))) return false;
        }
        *this = trial;
        return true;
    }
    bool TakeAny(std::initializer_list<std::string_view> forms) {
        // The first form that fits wins, so a longer one has to stand before its own beginning.
        return std::any_of(forms.begin(), forms.end(), [this](std::string_view form) { return Take(form); });
    }

    /// What may follow the seconds: a fraction, half a day and the time zone.
    void TakeEndOfTime() {
        // A run of f needs exactly as many digits, so the longest is tried first: ".25" fails from
        // nine places down to three and fits at two. Nine digits still fit an int.
        std::size_t places = 9;
        while (places > 0 && !Take('.' + std::string(places, 'f'))) --places;
        Take(" tt");
        // GMT is quoted because its M would otherwise be read as a month.
        if (TakeAny({"Z", "' GMT'", "' UTC'"})) return;
        const int sign = Take("+") ? 1 : Take("-") ? -1 : 0;
        // A reader of its own, so that the zone's hours and minutes don't overwrite those of the
        // time. "-0530" gives -(5 * 60 + 30) * 60 = -19,800 seconds.
        Reader distance(rest);
        if (sign == 0 || !distance.TakeAny({"HH:mm", "HHmm"})) return;
        ahead = sign * (distance.hour * 60 + distance.minute) * 60;
        rest = distance.rest;
    }

    bool Make(DateTime& out) const {
        // 12 AM becomes 0, 12 PM stays 12 and 1 PM becomes 13.
        const int hours = half.empty() ? hour : hour % 12 + (half == "PM" ? 12 : 0);
        try {
            // Taking off the distance leads to UTC: 12:00 at +02:00 is 10:00. When the constructor
            // throws, `out` hasn't been touched yet.
            out = DateTime(year, month, day, hours, minute, second) + (fraction - ahead);
            return true;
        } catch (const Error&) {
            return false;
        }
    }

private:
    bool Read(std::string_view part) {
        const std::size_t width = part.size();
        int ignored = 0;
        switch (part[0]) {
            case 'y':
                return ReadNumber(width, 4, year);
            case 'M':
                return width > 2 ? ReadName(part, month) : ReadNumber(width, 2, month);
            case 'd':
                // The weekday's name has to be a known one, but it isn't compared with the date.
                return width > 2 ? ReadName(part, ignored) : ReadNumber(width, 2, day);
            case 'H':
            case 'h':
                return ReadNumber(width, 2, hour);
            case 'm':
                return ReadNumber(width, 2, minute);
            case 's':
                return ReadNumber(width, 2, second);
            case 'f':
                if (!ReadNumber(width, width, ignored)) return false;
                // The width gives the scale, so leading zeros count: "045" is 45 / 1000.
                fraction = ignored / std::pow(10.0, width);
                return true;
            case 't':
                // Remembered before `ReadText` takes it off the text.
                half = rest.substr(0, 2);
                return ReadText("AM") || ReadText("PM");
            default:
                return ReadText(Literal(part));
        }
    }

    bool ReadText(std::string_view text) {
        if (!rest.starts_with(text)) return false;
        rest.remove_prefix(text.size());
        return true;
    }

    bool ReadNumber(std::size_t least, std::size_t most, int& out) {
        // `least` is the number of letters in the form: "M" takes one or two digits, "MM" exactly
        // two.
        const std::size_t length = std::min({rest.find_first_not_of("0123456789"), rest.size(), most});
        if (length < least) return false;
        std::from_chars(rest.data(), rest.data() + length, out);
        rest.remove_prefix(length);
        return true;
    }

    bool ReadName(std::string_view part, int& out) {
        const std::vector<std::string> names = Names(part, Culture::Invariant);
        const auto found =
            std::find_if(names.begin(), names.end(), [this](const auto& name) { return ReadText(name); });
        // Counts from 1, as months do. Without a match it is one past the last name, but the false
        // answer makes `Take` drop the copy that holds it.
        out = static_cast<int>(found - names.begin()) + 1;
        return found != names.end();
    }

    std::string_view rest, half;
    // What a form doesn't mention keeps these values, so a time alone falls on the first day of
    // year 1.
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0, ahead = 0;
    double fraction = 0;
};

}  // namespace

bool DateTime::ParseExact(std::string_view text, std::string_view form, DateTime& out) {
    Reader reader(text);
    return reader.Take(form) && reader.AtEnd() && reader.Make(out);
}

bool DateTime::Parse(std::string_view text, DateTime& out) {
    const std::string trimmed = Trim(text);
    Reader reader(trimmed);
    if (!reader.TakeAny({"yyyy/M/d", "yyyy-M-d", "ddd, d MMM yyyy"}) && !reader.Take(Culture::ShortDate()))
        return false;
    // " H:m" before " H:m:s" would leave the seconds over and fail at `AtEnd`.
    // "2024-03-07T10:15:30.5+02:00" ends as 08:15:30.5 UTC.
    if (reader.TakeAny({" H:m:s", "TH:m:s", " H:m", "TH:m"})) reader.TakeEndOfTime();
    return reader.AtEnd() && reader.Make(out);
}

}  // namespace engine
