/*
 * Holds a JSON value as a variant, gives access to it by kind and writes it as text. Lookups with
 * `[]` answer a shared missing value instead of failing, so they can be chained; the typed getters
 * throw when the kind is wrong, naming the line if it is known. `Set` and `Append` turn an empty
 * value into an object or a list. One recursive writer makes the text, also for the error
 * messages.
 */
#include "base/Json.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <utility>

#include "base/Error.h"
#include "base/Text.h"

namespace engine {

template <class Number>
static std::string ShortestText(Number number) {
    // Enough for the longest results: 24 characters for a double, 20 for a 64-bit integer.
    char text[32];
    return {text, std::to_chars(text, text + sizeof text, number).ptr};
}

// Goes through the shortest decimal text, so that 0.1f becomes 0.1 and not 0.10000000149011612.
static double Widened(float value) {
    double wide = value;
    const std::string text = ShortestText(value);
    std::from_chars(text.data(), text.data() + text.size(), wide);
    return wide;
}

JsonValue::JsonValue() noexcept = default;
JsonValue::~JsonValue() = default;
JsonValue::JsonValue(const JsonValue&) = default;
JsonValue::JsonValue(JsonValue&&) noexcept = default;
JsonValue::JsonValue(std::nullptr_t) : data(Null()) {}
JsonValue::JsonValue(double value) : data(value) {}
JsonValue::JsonValue(std::string value) : data(std::move(value)) {}
JsonValue::JsonValue(std::string_view value) : data(std::string(value)) {}
JsonValue::JsonValue(const char* value) : data(std::string(value)) {}
JsonValue::JsonValue(float value) : data(Widened(value)) {}
JsonValue::JsonValue(List items) : data(std::move(items)) {}
JsonValue::JsonValue(Object members) : data(std::move(members)) {}
void JsonValue::Hold(bool value) { data = value; }
void JsonValue::Hold(std::int64_t value) { data = value; }
void JsonValue::Hold(double value) { data = value; }

// Taking the value by copy lets a value be assigned from a part of itself, as in `v = v["a"]`: the
// part is copied before the old data goes.
JsonValue& JsonValue::operator=(JsonValue other) noexcept {
    data = std::move(other.data);
    line = other.line;
    return *this;
}

template <class Members>
static auto* FindIn(Members* members, std::string_view name) {
    // The expression is only looked at for its type, so null is no problem here. The pointer is
    // const when the members are. Null stands for both "no object" and "no such name"; of equal
    // names the first counts.
    decltype(&members->front().value) found = nullptr;
    if (!members) return found;
    const auto at = std::find_if(members->begin(), members->end(), [name](const auto& m) { return m.name == name; });
    return at == members->end() ? found : &at->value;
}

// One constant for all failed lookups, so that `[]` can return a reference.
static const JsonValue missing;

const JsonValue& JsonValue::operator[](std::string_view name) const {
    const JsonValue* found = FindIn(std::get_if<Object>(&data), name);
    return found ? *found : missing;
}

const JsonValue& JsonValue::operator[](std::size_t index) const {
    const List* list = std::get_if<List>(&data);
    return list && index < list->size() ? (*list)[index] : missing;
}

// Casting const away is harmless, as the other overload changes nothing and the span is const
// again on return.
std::span<const JsonValue> JsonValue::Items() const { return const_cast<JsonValue*>(this)->Items(); }
std::span<const JsonValue::Member> JsonValue::Members() const { return const_cast<JsonValue*>(this)->Members(); }

std::span<JsonValue> JsonValue::Items() {
    // An empty value counts as a list without items. The same holds for members below.
    if (!*this) return {};
    if (List* list = std::get_if<List>(&data)) return *list;
    Refuse("a list");
}

std::span<JsonValue::Member> JsonValue::Members() {
    if (!*this) return {};
    if (Object* object = std::get_if<Object>(&data)) return *object;
    Refuse("an object");
}

bool JsonValue::Bool() const {
    if (const bool* value = std::get_if<bool>(&data)) return *value;
    Refuse("true or false");
}

std::int64_t JsonValue::Int64() const {
    // Goes by the stored kind, not the amount: a real 2.0 is refused as well.
    if (const std::int64_t* value = std::get_if<std::int64_t>(&data)) return *value;
    Refuse("a whole number");
}

int JsonValue::Int() const {
    const std::int64_t value = Int64();
    if (!std::in_range<int>(value)) Refuse("a whole number of 32 bits");
    return static_cast<int>(value);
}

double JsonValue::Number() const {
    if (const double* value = std::get_if<double>(&data)) return *value;
    if (const std::int64_t* value = std::get_if<std::int64_t>(&data)) return static_cast<double>(*value);
    Refuse("a number");
}

// What is no text comes as its JSON, so the number 5 gives "5"; an empty value gives an empty
// text.
std::string JsonValue::Text() const {
    if (!*this) return {};
    const std::string* text = std::get_if<std::string>(&data);
    return text ? *text : ToText(*this);
}

void JsonValue::Set(std::string_view name, JsonValue value) {
    // A known member is replaced where it stands, which keeps the order of the object.
    if (JsonValue* known = Find(name)) {
        *known = std::move(value);
        return;
    }
    if (!*this) data = Object();
    Object* object = std::get_if<Object>(&data);
    if (!object) Refuse("an object");
    object->push_back({std::string(name), std::move(value)});
}

void JsonValue::Append(JsonValue value) {
    if (!*this) data = List();
    List* list = std::get_if<List>(&data);
    if (!list) Refuse("a list");
    list->push_back(std::move(value));
}

// Takes away all members of that name; on other kinds than objects it does nothing.
void JsonValue::Remove(std::string_view name) {
    if (Object* object = std::get_if<Object>(&data))
        std::erase_if(*object, [&](const Member& m) { return m.name == name; });
}

JsonValue* JsonValue::Find(std::string_view name) { return FindIn(std::get_if<Object>(&data), name); }

void JsonValue::Fail(std::string_view problem) const {
    throw Error(std::string(problem) + (line ? " (line " + std::to_string(line) + ")" : ""));
}

void JsonValue::Refuse(std::string_view expected) const {
    constexpr std::size_t longest = 60;
    std::string found = Is(Kind::Missing) ? "nothing" : ToText(*this);
    // The shortest text of the real 2.0 is "2", and the message would say that a whole number is
    // expected, not 2.
    if (Is(Kind::Real) && found.find_first_of(".e") == found.npos) found += ".0";
    if (found.size() > longest) found.replace(longest, found.npos, "...");
    Fail(std::string(expected) + " is expected, not " + found);
}

// The line doesn't count, so equal content from different places is equal. The kind does: the
// integer 1 differs from the real 1.0.
bool JsonValue::operator==(const JsonValue& other) const { return data == other.data; }

static void WriteText(std::string& out, std::string text) {
    // Bytes from 0x80 on are negative as signed char. Plain ASCII, the common case, skips the
    // conversion.
    const bool plain = std::all_of(text.begin(), text.end(), [](char c) { return static_cast<signed char>(c) >= 0; });
    if (!plain) text = ToUtf8(ToCodePoints(text));  // mends bytes that are no UTF-8
    out += '"';
    for (const char c : text) {
        // The two strings run in parallel: a line feed is found at 4, where `letters` has the n.
        constexpr std::string_view special = "\"\\\b\f\n\r\t", letters = "\"\\bfnrt";
        if (const std::size_t at = special.find(c); at != special.npos) {
            out += '\\';
            out += letters[at];
        } else if (static_cast<unsigned char>(c) < 0x20) {
            constexpr char digits[] = "0123456789abcdef";
            out += "\\u00";
            out += digits[c >> 4];
            out += digits[c & 15];
        } else {
            out += c;
        }
    }
    out += '"';
}

namespace {

// Appends to a string that the caller owns. `depth` counts the brackets open at the moment and
// serves only the indentation.
class JsonWriter {
public:
    JsonWriter(std::string& text, JsonLayout form) : out(text), layout(form) {}

    void Write(const JsonValue& value) {
        using enum JsonValue::Kind;
        switch (value.GetKind()) {
            // A missing value has no form in JSON, so it is written like null.
            case Missing:
            case Null:
                out += "null";
                break;
            case Bool:
                out += value.Bool() ? "true" : "false";
                break;
            case Integer:
                out += ShortestText(value.Int64());
                break;
            case Real:
                // JSON knows neither infinity nor NaN.
                out += std::isfinite(value.Number()) ? ShortestText(value.Number()) : "null";
                break;
            case Text:
                WriteText(out, value.Text());
                break;
            case List:
                WriteAll('[', value.Items(), ']', [this](const JsonValue& item) { Write(item); });
                break;
            case Object:
                WriteAll('{', value.Members(), '}', [this](const JsonValue::Member& member) {
                    WriteText(out, member.name);
                    out += layout == Indented ? ": " : ":";
                    Write(member.value);
                });
        }
    }

private:
    template <class Parts, class F>
    void WriteAll(char open, Parts parts, char close, F write) {
        out += open;
        ++depth;
        for (const auto& part : parts) {
            // The first part is recognised by its address, so the loop must go by reference.
            if (&part != &parts.front()) out += ',';
            NewLine();
            write(part);
        }
        --depth;
        // Without parts the brackets stay together, as [] or {}, in both layouts.
        if (!parts.empty()) NewLine();
        out += close;
    }

    void NewLine() {
        // Two blanks for each open bracket: at depth 2 a line begins with four.
        if (layout == Indented) out.append(1, '\n').append(2 * depth, ' ');
    }

    std::string& out;
    JsonLayout layout;
    std::size_t depth = 0;
};

}  // namespace

std::string ToText(const JsonValue& value, JsonLayout layout) {
    std::string text;
    JsonWriter(text, layout).Write(value);
    return text;
}

}  // namespace engine
