/*
 * Reads the members of a JSON object into typed values and gathers what is wrong as faults at a
 * place. A ReadValue throws when the value doesn't fit; the call operator of SourceObject turns
 * that into a fault, so reading goes on with the next member. Names asked for are remembered, and
 * the destructor reports the members that nobody asked for.
 */
#include "packer/SourceObject.h"

#include <algorithm>
#include <cctype>

#include "engine/base/Nearest.h"
#include "packer/Faults.h"

namespace packer {

using engine::Color;
using engine::JsonValue;
using engine::Vec2;

void Place::Fault(std::string_view what, FaultKind kind) const { faults->Add(file, entry, what, kind); }

void Place::ExpectOneOf(const std::vector<std::string_view>& known, std::string_view name, std::string_view what,
                        FaultKind kind) const {
    if (std::ranges::find(known, name) == known.end())
        Fault("there is no " + std::string(what) + " \"" + std::string(name) + "\"" + engine::DidYouMean(name, known),
              kind);
}

void Place::ExpectPlain(std::string_view name) const {
    // The letter is taken as unsigned because std::isalnum is undefined for negative values, which
    // bytes beyond ASCII can be. "a/b" and "a.b" are refused.
    const auto isPlain = [](unsigned char letter) { return std::isalnum(letter) || letter == '_' || letter == '-'; };
    if (name.empty() || !std::ranges::all_of(name, isPlain))
        Fault("the name \"" + std::string(name) + "\" may only have letters, digits, \"_\" and \"-\"");
}

void ReadValue(const JsonValue& from, float& to) { to = static_cast<float>(from.Number()); }
void ReadValue(const JsonValue& from, int& to) { to = from.Int(); }
void ReadValue(const JsonValue& from, bool& to) { to = from.Bool(); }

void ReadValue(const JsonValue& from, std::string& to) {
    if (!from.Is(JsonValue::Kind::Text)) from.Refuse("a text");
    to = from.Text();
}

void ReadValue(const JsonValue& from, Color& to) {
    if (!from.Is(JsonValue::Kind::Text) || !Color::Parse(from.Text(), to)) from.Refuse("a colour like \"#FFC107\"");
}

// Goes through the array form, so 2 gives (2, 2). The target is set only after both numbers were
// read.
void ReadValue(const JsonValue& from, Vec2& to) {
    std::array<float, 2> both{};
    ReadValue(from, both);
    to = {both[0], both[1]};
}

SourceObject::SourceObject(const JsonValue& from, const Place& where) : object(from), place(where) {
    if (!object.Is(JsonValue::Kind::Object)) place.Fault("an object in { } is expected here");
}

// Place and object are held by reference, so both must outlive this. What wasn't an object was
// already reported by the constructor.
SourceObject::~SourceObject() {
    if (!object.Is(JsonValue::Kind::Object)) return;
    for (const JsonValue::Member& member : object.Members()) {
        if (std::ranges::find(known, member.name) == known.end())
            place.Fault("there is no \"" + member.name + "\" here" + engine::DidYouMean(member.name, known));
    }
}

const JsonValue& SourceObject::operator[](std::string_view name) {
    // Noted before the lookup, so an absent optional member counts as known too and can be
    // suggested for a misspelt one.
    known.push_back(name);
    return object[name];
}

}  // namespace packer
