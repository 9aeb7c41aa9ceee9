#pragma once

#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Error.h"
#include "engine/base/Geometry.h"
#include "engine/base/Json.h"
#include "packer/Faults.h"

namespace packer {

/// Where in the sources something stands, and where to report what is wrong with it.
struct Place {
    std::string file, entry;
    Faults* faults;

    void Fault(std::string_view what, FaultKind kind = FaultKind::Other) const;
    /// Reports that there is another entry of that name.
    void FaultTwice() const { Fault("it is there twice", FaultKind::Twice); }
    /// Reports a name that none of these has: 'there is no state "coocked"; did you mean "cooked"?'
    void ExpectOneOf(const std::vector<std::string_view>& known, std::string_view name, std::string_view what,
                     FaultKind kind = FaultKind::Other) const;
    void ExpectOneOf(const std::vector<std::string>& known, std::string_view name, std::string_view what,
                     FaultKind kind = FaultKind::Other) const {
        ExpectOneOf(std::vector<std::string_view>(known.begin(), known.end()), name, what, kind);
    }
    /// Reports a name that can't be part of a path.
    void ExpectPlain(std::string_view name) const;
};

// The forms of plain values. Each throws an error that says what it expected.
void ReadValue(const engine::JsonValue& from, float& to);
void ReadValue(const engine::JsonValue& from, int& to);
void ReadValue(const engine::JsonValue& from, bool& to);
void ReadValue(const engine::JsonValue& from, std::string& to);
void ReadValue(const engine::JsonValue& from, engine::Color& to);  // "#RRGGBB" or "#RRGGBBAA"
void ReadValue(const engine::JsonValue& from, engine::Vec2& to);   // [x, y], or one number for both

/// As many numbers as it holds, or one that stands for all of them.
template <std::size_t N>
void ReadValue(const engine::JsonValue& from, std::array<float, N>& to) {
    if (!from.Is(engine::JsonValue::Kind::List)) return to.fill(static_cast<float>(from.Number()));
    if (from.Items().size() != N) from.Refuse("a number or a list of " + std::to_string(N));
    for (std::size_t i = 0; i < N; ++i) ReadValue(from[i], to[i]);
}

template <class T>
void ReadValue(const engine::JsonValue& from, std::optional<T>& to) {
    ReadValue(from, to.emplace());
}

/// One thing stands for a list of one.
template <class T>
void ReadValue(const engine::JsonValue& from, std::vector<T>& to) {
    if (!from.Is(engine::JsonValue::Kind::List)) return ReadValue(from, to.emplace_back());
    for (const engine::JsonValue& item : from.Items()) ReadValue(item, to.emplace_back());
}

/// An object of a source, read strictly: a member of the wrong kind is a fault and leaves the default alone, and one
/// that nobody asked for is a fault too, reported when the reading ends.
///
///     SourceObject layer(value, place);
///     layer("at", at)("alpha", alpha);
class SourceObject {
public:
    SourceObject(const engine::JsonValue& object, const Place& where);
    ~SourceObject();
    SourceObject(const SourceObject&) = delete;
    SourceObject& operator=(const SourceObject&) = delete;

    template <class T>
    SourceObject& operator()(std::string_view name, T& to) {
        const engine::JsonValue& from = (*this)[name];
        try {
            if (!from.Is(engine::JsonValue::Kind::Missing)) ReadValue(from, to);
        } catch (const engine::Error& error) {
            place.Fault(std::string(name) + ": " + error.what());
        }
        return *this;
    }

    /// The member as it stands there, missing if absent. For what has a form of its own. The name has to outlive the
    /// reading.
    const engine::JsonValue& operator[](std::string_view name);

private:
    const engine::JsonValue& object;
    const Place& place;
    std::vector<std::string_view> known;
};

}  // namespace packer
