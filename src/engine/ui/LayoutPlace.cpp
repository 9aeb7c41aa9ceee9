/*
 * Turns attributes such as anchor, size and margin into the anchors, pivot, offset and size of a
 * scene object. Read looks each attribute up in one table and stores what it says, with the two
 * directions kept apart. A side is open while it has neither a size nor a stretching anchor, and
 * FillParent and TakeSize change open sides only. They must therefore run after the attributes are
 * read and before Apply, which hands the result to the object.
 */
#include "ui/LayoutPlace.h"

#include <algorithm>
#include <array>

#include "base/Nearest.h"
#include "scene/FieldText.h"
#include "scene/SceneObject.h"

namespace engine {

void LayoutPlace::ReadAnchor(std::string_view text) {
    struct Word {
        std::string_view name;
        bool across, upright;
        float min, max;
    };
    static constexpr Word known[]{{"left", true, false, 0, 0}, {"right", true, false, 1, 1},
                                  {"wide", true, false, 0, 1}, {"bottom", false, true, 0, 0},
                                  {"top", false, true, 1, 1},  {"tall", false, true, 0, 1},
                                  {"fill", true, true, 0, 1}};
    // Both directions go back to the middle first, so one that no word names stays centred: "top"
    // alone gives 0.5 across and 1 upright.
    across.Anchor(0.5f, 0.5f);
    upright.Anchor(0.5f, 0.5f);
    const auto words = Words(text);
    // Four words are numbers in the order left, bottom, right, top: "0 0 1 0.5" spans 0 to 1
    // across and 0 to 0.5 upright.
    if (words.size() == 4) {
        std::array<float, 4> corners;
        ReadNumbers(text, corners);
        across.Anchor(corners[0], corners[2]);
        upright.Anchor(corners[1], corners[3]);
        return;
    }
    std::vector<std::string_view> names;
    for (const Word& word : known) names.push_back(word.name);
    for (const std::string_view name : words) {
        // The index counts in names, which must therefore keep the order of known.
        const Word& word = known[FindName(name, names)];
        if (word.across) across.Anchor(word.min, word.max);
        if (word.upright) upright.Anchor(word.min, word.max);
    }
}

struct LayoutPlace::Attribute {
    std::string_view name;
    void (*read)(LayoutPlace& place, std::string_view text);
};

template <class T>
static T Value(std::string_view text) {
    T value{};
    FieldText<T>::Read(text, value);
    return value;
}

const std::vector<LayoutPlace::Attribute>& LayoutPlace::Known() {
    using Place = LayoutPlace;
    using Text = std::string_view;
    static const std::vector<Attribute> known{
        {"anchor", [](Place& place, Text text) { place.ReadAnchor(text); }},
        {"at", [](Place& place, Text text) { place.at = Value<Vec2>(text); }},
        {"height", [](Place& place, Text text) { place.upright.size = Value<float>(text); }},
        {"margin", [](Place& place, Text text) { place.margin = Value<Insets>(text); }},
        {"pivot", [](Place& place, Text text) { place.pivot = Value<Vec2>(text); }},
        {"rotate", [](Place& place, Text text) { place.rotate = Value<float>(text); }},
        {"scale", [](Place& place, Text text) { place.scale = Value<Vec2>(text); }},
        {"size",
         [](Place& place, Text text) {
             const Vec2 size = Value<Vec2>(text);
             place.across.size = size.x, place.upright.size = size.y;
         }},
        {"width", [](Place& place, Text text) { place.across.size = Value<float>(text); }},
    };
    return known;
}

bool LayoutPlace::Read(std::string_view attribute, std::string_view text) {
    const auto found = std::ranges::find(Known(), attribute, &Attribute::name);
    if (found == Known().end()) return false;
    found->read(*this, text);
    return true;
}

std::vector<std::string_view> LayoutPlace::Attributes() {
    std::vector<std::string_view> names;
    for (const Attribute& attribute : Known()) names.push_back(attribute.name);
    return names;
}

std::string LayoutPlace::OpenSides() const {
    if (across.IsOpen()) return upright.IsOpen() ? "width height" : "width";
    return upright.IsOpen() ? "height" : "";
}

void LayoutPlace::FillParent(Sides sides) {
    const auto fill = [](Side& side) {
        if (side.IsOpen()) side.min = 0, side.max = 1;  // the pivot stays where the anchor was
    };
    if (sides & Across) fill(across);
    if (sides & Upright) fill(upright);
}

void LayoutPlace::TakeSize(Vec2 own, bool keepShape) {
    // A picture of 200 by 100 gives {2, 0.5}, so that a given height of 50 makes the width 100.
    // The check for zero also keeps the divisions sound.
    const Vec2 shape = keepShape && own.x > 0 && own.y > 0 ? Vec2{own.x / own.y, own.y / own.x} : Vec2();
    const auto take = [](Side& side, const Side& other, float size, float share) {
        if (side.IsOpen()) side.size = share > 0 && other.size ? *other.size * share : size;
    };
    take(across, upright, own.x, shape.x);
    // Sees the size that the line before may have set; with both sides open and the shape kept,
    // that leads back to the picture's own height.
    take(upright, across, own.y, shape.y);
}

void LayoutPlace::Apply(SceneObject& object) const {
    struct Result {
        float position, size;
    };
    const auto lie = [](const Side& side, float pivotAt, float before, float behind) -> Result {
        // Without stretching, the margin has no effect, and a side that is still open gets 100.
        if (side.min == side.max) return {0, side.size.value_or(100)};
        // When stretched, the size is what the margins take away: 10 before and 30 behind with the
        // pivot at 0.5 give position -10 and size -40. A size given as well is not used.
        return {before * (1 - pivotAt) - behind * pivotAt, -before - behind};
    };
    const Vec2 pivotAt = pivot.value_or(Vec2{across.pivot, upright.pivot});
    const Result x = lie(across, pivotAt.x, margin.left, margin.right);
    const Result y = lie(upright, pivotAt.y, margin.bottom, margin.top);
    object.SetAnchors({across.min, upright.min}, {across.max, upright.max});
    object.SetPivot(pivotAt);
    object.SetAnchoredPosition(at + Vec2{x.position, y.position});
    object.SetSizeDelta({x.size, y.size});
    object.SetScale(scale);
    object.SetRotation(rotate);
}

}  // namespace engine
