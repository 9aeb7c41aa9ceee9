#pragma once

#include <concepts>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <variant>
#include <vector>

namespace engine {

/// A piece of JSON whose shape is only known when it arrives; what has a fixed shape is a record (see Records.h).
///
///     JsonValue answer = ParseJson(body);
///     int gems = answer["user"]["gems"].Int();          // throws when it is absent or no whole number
///     for (const JsonValue& row : answer["rows"].Items()) Show(row["name"].Text());
///
/// Members keep their order. What is not there reads as a missing value, which differs from null.
class JsonValue {
public:
    enum class Kind { Missing, Null, Bool, Integer, Real, Text, List, Object };
    struct Member;
    using List = std::vector<JsonValue>;
    using Object = std::vector<Member>;

    JsonValue() noexcept;
    ~JsonValue();
    JsonValue(std::nullptr_t);
    template <std::integral T>
    JsonValue(T value) : JsonValue() {
        if constexpr (std::is_same_v<T, bool>)
            Hold(value);
        else if (std::in_range<std::int64_t>(value))
            Hold(static_cast<std::int64_t>(value));
        else
            Hold(static_cast<double>(value));
    }
    JsonValue(double value);
    JsonValue(float value);  ///< keeps the shortest form: 0.1, not 0.10000000149
    JsonValue(std::string value);
    JsonValue(std::string_view value);
    JsonValue(const char* value);
    JsonValue(List items);
    JsonValue(Object members);
    JsonValue(const JsonValue&);
    JsonValue(JsonValue&&) noexcept;
    /// By value, because of `answer = answer["data"]`.
    JsonValue& operator=(JsonValue other) noexcept;

    Kind GetKind() const { return static_cast<Kind>(data.index()); }
    bool Is(Kind kind) const { return GetKind() == kind; }
    /// Whether there is a value: neither missing nor null.
    explicit operator bool() const { return !Is(Kind::Missing) && !Is(Kind::Null); }
    /// The line of the text it was read from, 0 when it was made by code.
    int Line() const { return line; }

    /// A missing value when there is none of that name or index, also in something that is no object or list.
    const JsonValue& operator[](std::string_view name) const;
    const JsonValue& operator[](std::size_t index) const;
    /// None in a missing value or null; anything else than a list or an object throws.
    std::span<const JsonValue> Items() const;
    std::span<const Member> Members() const;

    // These throw when the value is of another kind or out of range.
    bool Bool() const;
    int Int() const;
    std::int64_t Int64() const;
    double Number() const;
    /// Any value as text: a text itself, nothing for missing and null, compact JSON for lists and objects.
    std::string Text() const;

    // Editing in place. A missing value or null becomes the object or list that it is used as.
    void Set(std::string_view name, JsonValue value);
    void Append(JsonValue value);
    void Remove(std::string_view name);
    JsonValue* Find(std::string_view name);  ///< none if absent
    std::span<JsonValue> Items();
    std::span<Member> Members();

    /// Throws an error that names the line.
    [[noreturn]] void Fail(std::string_view problem) const;
    /// Fails, saying what was expected here and what stands here instead.
    [[noreturn]] void Refuse(std::string_view expected) const;

    /// The line doesn't count.
    bool operator==(const JsonValue& other) const;

private:
    friend class JsonReader;
    void Hold(bool value);
    void Hold(std::int64_t value);
    void Hold(double value);

    struct Null {
        bool operator==(const Null&) const = default;
    };

    std::variant<std::monostate, Null, bool, std::int64_t, double, std::string, List, Object> data;
    int line = 0;
};

struct JsonValue::Member {
    std::string name;
    JsonValue value;
    bool operator==(const Member&) const = default;
};

/// Throws, naming line and column, when the text is no JSON. Comments are skipped; of several members with one name the
/// last one counts.
JsonValue ParseJson(std::string_view text);
/// For texts that people write: two members with one name are an error, too.
JsonValue ParseWrittenJson(std::string_view text);

enum JsonLayout { Compact, Indented };
std::string ToText(const JsonValue& value, JsonLayout layout = Compact);

}  // namespace engine
