/*
 * Finds the JSON value for each field of a record, collects written members and reads the basic
 * types. In a reading, Next runs once per field and gathers the count and names by which End then
 * recognises what is left over.
 */
#include "base/Records.h"

#include <charconv>
#include <cmath>

#include "base/Error.h"
#include "base/Nearest.h"

namespace engine {

void detail::Fields(FieldList& f, Vec2& v) { f("x", v.x)("y", v.y); }
void detail::Fields(FieldList& f, Vec3& v) { f("x", v.x)("y", v.y)("z", v.z); }
void detail::Fields(FieldList& f, Rect& r) { f("x", r.x)("y", r.y)("width", r.width)("height", r.height); }
void detail::Fields(FieldList& f, Color& c) { f("r", c.r)("g", c.g)("b", c.b)("a", c.a); }

const JsonValue& FieldList::Next(std::string_view name) {
    if (reading == Strict) names.push_back(name);
    // In a list the fields go by position, so [12, 5] gives a Vec2 x = 12 and y = 5, and the order
    // of the fields matters.
    const std::size_t index = count++;
    return source->Is(JsonValue::Kind::List) ? (*source)[index] : (*source)[name];
}

void FieldList::Write(std::string_view name, JsonValue value) {
    // An empty optional arrives as a missing value and leaves no member behind, whereas null is
    // written.
    if (!value.Is(JsonValue::Kind::Missing)) target->push_back({std::string(name), std::move(value)});
}

void FieldList::End() const {
    if (reading == Lenient) return;
    if (source->Is(JsonValue::Kind::List)) {
        // Only a longer list is refused; in a shorter one the remaining fields read as missing and
        // keep their values.
        if (source->Items().size() > count) source->Refuse("a list of " + std::to_string(count));
        return;
    }
    for (const auto& [name, value] : source->Members()) {
        if (std::find(names.begin(), names.end(), name) != names.end()) continue;
        value.Fail("\"" + name + "\" is unknown" + DidYouMean(name, names));
    }
}

JsonValue detail::NumberOrText(const std::string& text) {
    std::int64_t number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The whole text must be used up: "12" becomes a number, while "12a", "1.5" and integers too
    // big for 64 bits stay text.
    if (error == std::errc() && end == text.data() + text.size()) return number;
    return text;
}

void ReadJson(const JsonValue& from, bool& to) { to = from.Bool(); }
void ReadJson(const JsonValue& from, double& to) { to = from.Number(); }

void ReadJson(const JsonValue& from, float& to) {
    const float value = static_cast<float>(from.Number());
    // A double such as 1e300 doesn't fit a float. The check comes before the assignment, so the
    // field keeps its old value.
    if (!std::isfinite(value)) from.Refuse("a number that fits");
    to = value;
}

void ReadJson(const JsonValue& from, std::string& to) {
    // Text() would also turn numbers and lists into text, so the kind is checked first.
    if (!from.Is(JsonValue::Kind::Text)) from.Refuse("a text");
    to = from.Text();
}

}  // namespace engine
