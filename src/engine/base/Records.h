#pragma once

#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "base/Color.h"
#include "base/EnumNames.h"
#include "base/Error.h"
#include "base/Geometry.h"
#include "base/Json.h"

// Records are plain structs that say once which members they have in JSON:
//
//     struct Pack { std::string id; int type = 0; void Fields(auto& f) { f("id", id)("type", type); } };
//
//     Pack pack = FromJson<Pack>(text);      // members that are missing or null keep the constructor's value
//     std::string text = ToJson(pack);
//
// A field is a number, a text, a colour, an enumeration (written as its number, read by its name too), a record, a
// JsonValue, or an optional, an owning pointer, a list or a map of those. Any other type declares
// `void ReadJson(const JsonValue&, T&)` and `JsonValue WriteJson(const T&)` beside itself.

namespace engine {

/// Strict is for what people write by hand: a member that the record doesn't know is an error. They may also list
/// the fields of a record without their names, ["GEM", 5] for {"type": "GEM", "quantity": 5}; a text alone is the first
/// field, and a record that has only a list may be written as that list.
enum JsonReading { Lenient, Strict };

/// Takes the members of a record one by one, to read or to write them.
class FieldList {
public:
    FieldList(const JsonValue& from, JsonReading how) : source(&from), reading(how) {}
    explicit FieldList(JsonValue::Object& to) : target(&to) {}
    /// Counts the members, no more.
    FieldList() = default;
    std::size_t Count() const { return count; }

    template <class T>
    FieldList& operator()(std::string_view name, T& field);
    /// Comes after the last member; a strict reading throws if there are others.
    void End() const;

private:
    const JsonValue& Next(std::string_view name);
    void Write(std::string_view name, JsonValue value);

    const JsonValue* source = nullptr;
    JsonValue::Object* target = nullptr;
    JsonReading reading = Lenient;
    std::size_t count = 0;
    std::vector<std::string_view> names;  // only kept by a strict reading
};

namespace detail {

template <class T>
concept Record = requires(T& record, FieldList& f) {
    record.Fields(f);
};

void Fields(FieldList& f, Record auto& record) { record.Fields(f); }
// These are read from [12, 5] as well as from {"x": 12, "y": 5}.
void Fields(FieldList& f, Vec2& v);
void Fields(FieldList& f, Vec3& v);
void Fields(FieldList& f, Rect& r);
void Fields(FieldList& f, Color& c);

std::size_t CountFields(auto& record) {
    FieldList all;
    Fields(all, record);
    return all.Count();
}

/// A number if the text is one: members of a map have it as their name.
JsonValue NumberOrText(const std::string& text);

}  // namespace detail

void ReadJson(const JsonValue& from, bool& to);
void ReadJson(const JsonValue& from, float& to);
void ReadJson(const JsonValue& from, double& to);
void ReadJson(const JsonValue& from, std::string& to);
template <std::integral T>
void ReadJson(const JsonValue& from, T& to) {
    const std::int64_t value = from.Int64();
    if (!std::in_range<T>(value)) from.Refuse("a number that fits");
    to = static_cast<T>(value);
}

namespace detail {

template <class E>
void ReadEnum(const JsonValue& from, E& to) {
    std::underlying_type_t<E> number{};
    if (!from.Is(JsonValue::Kind::Text)) {
        ReadJson(from, number);
        to = static_cast<E>(number);
        return;
    }
    try {
        to = EnumeratorOf<E>(from.Text());
    } catch (const Error& error) {
        from.Fail(error.what());
    }
}

}  // namespace detail

/// Nested records are read in place; lists, maps and what an optional or a pointer holds are replaced whole. An error
/// names the member, and the members before it keep what was read.
template <class T>
void FromJson(const std::same_as<JsonValue> auto& from, T& to, JsonReading how = Lenient) {
    if constexpr (std::is_same_v<T, JsonValue>) {
        if (!from.Is(JsonValue::Kind::Missing)) to = from;
    } else if (!from) {
        return;
    } else if constexpr (requires { ReadJson(from, to); }) {
        ReadJson(from, to);
    } else if constexpr (std::is_enum_v<T>) {
        detail::ReadEnum(from, to);
    } else if constexpr (requires(FieldList & f) { detail::Fields(f, to); }) {
        const bool isList = from.Is(JsonValue::Kind::List);
        const bool isText = how == Strict && from.Is(JsonValue::Kind::Text);
        if (!isText && (!isList || (detail::Record<T> && how == Lenient))) from.Members();  // throws if it is no object
        const bool isOneField = isText || (isList && detail::CountFields(to) == 1);
        const JsonValue braced = isOneField ? JsonValue::List{from} : JsonValue::List();
        FieldList fields(isOneField ? braced : from, how);
        detail::Fields(fields, to);
        fields.End();
    } else if constexpr (requires { to.reset(), *to; }) {  // an optional or a pointer
        T made;
        if constexpr (requires { made.emplace(); })
            made.emplace();
        else
            made.reset(new typename T::element_type());
        FromJson(from, *made, how);
        to = std::move(made);
    } else if constexpr (requires { typename T::mapped_type; }) {
        T made;
        for (const auto& [name, value] : from.Members()) {
            typename T::key_type key{};
            if constexpr (std::is_same_v<typename T::key_type, std::string>)
                key = name;
            else
                FromJson(detail::NumberOrText(name), key);
            FromJson(value, made[key], how);
        }
        to = std::move(made);
    } else if constexpr (requires { std::tuple_size<T>::value; }) {
        if (from.Items().size() > to.size()) from.Refuse("a list of " + std::to_string(to.size()));
        for (std::size_t i = 0; i < to.size(); ++i) FromJson(from[i], to[i], how);
    } else {
        T made;
        for (const JsonValue& value : from.Items()) {
            typename T::value_type item{};
            FromJson(value, item, how);
            made.insert(made.end(), std::move(item));
        }
        to = std::move(made);
    }
}

template <class T>
void FromJson(std::string_view text, T& to, JsonReading how = Lenient) {
    FromJson(ParseJson(text), to, how);
}

template <class T>
T FromJson(const auto& from, JsonReading how = Lenient) {
    T to{};
    FromJson(from, to, how);
    return to;
}

template <class T>
JsonValue ToJsonValue(const T& from) {
    if constexpr (std::is_arithmetic_v<T>) {
        return from;  // some types that are written in their own way can be made from a number
    } else if constexpr (requires { WriteJson(from); }) {
        return WriteJson(from);
    } else if constexpr (std::is_enum_v<T>) {
        return static_cast<std::int64_t>(from);
    } else if constexpr (requires(FieldList & f, T & record) { detail::Fields(f, record); }) {
        JsonValue::Object members;
        FieldList fields(members);
        detail::Fields(fields, const_cast<T&>(from));  // writing leaves it as it is
        return members;
    } else if constexpr (std::is_constructible_v<JsonValue, const T&>) {
        return from;
    } else if constexpr (requires(T & holder) { holder.reset(), *holder; }) {
        return from ? ToJsonValue(*from) : JsonValue();
    } else if constexpr (requires { typename T::mapped_type; }) {
        JsonValue::Object members;
        for (const auto& [key, value] : from) members.push_back({ToJsonValue(key).Text(), ToJsonValue(value)});
        return members;
    } else {
        JsonValue::List items;
        for (const auto& item : from) items.push_back(ToJsonValue(item));
        return items;
    }
}

template <class T>
std::string ToJson(const T& from, JsonLayout layout = Compact) {
    return ToText(ToJsonValue(from), layout);
}

template <class T>
FieldList& FieldList::operator()(std::string_view name, T& field) {
    if (target) {
        Write(name, ToJsonValue(field));
        return *this;
    }
    if (!source) {
        ++count;
        return *this;
    }
    try {
        FromJson(Next(name), field, reading);
    } catch (const Error& error) {
        throw Error(std::string(name) + ": " + error.what());
    }
    return *this;
}

}  // namespace engine
