#include <sstream>

#include "engine/base/FirstWhere.h"
#include "packer/Faults.h"
#include "packer/pictures/AtlasSource.h"
#include "packer/Source.h"
#include "packer/SourceObject.h"

// An atlas source:
//
//     { "atlas": "ui", "scale": 1, "sprites": { "green": SPRITE, ... }, "piles": { "upgrade/bun": LAYER, ... } }
//
// A pile is three sprites, "upgrade/bun#1" to "#3", with one, two and three of its layer.
//
// Sprites called "folder/name" are parts of others, or belong to an atlas of their own.
//
// A SPRITE is a list of LAYERs, the first one at the back, or one LAYER with further members:
//
//     "slice": 40 or [left, top, right, bottom]   what keeps its size when the sprite is stretched
//     "frame": [width, height]                    how large its object is; otherwise as large as the layers
//     "pivot": [x, y]                             from 0 to 1; otherwise the middle that the layers lie around
//     "scale": 2                                  pixels per unit, in place of the atlas's own
//     "tile": true                                cut sharply at the frame, so that copies join without a seam
//
// A LAYER is one of these, in canvas units around the middle, y up:
//
//     "box": [width, height], "radius": 30 or [upper left, upper right, lower right, lower left]
//     "ellipse": [width, height]
//     "line": [[x, y], ...], "width": 8
//     "polygon": [[x, y], ...], "radius": 4       grown by the radius, which rounds its corners
//     "set": "1f354", "cut": [left, top, width, height]      a picture of the installed set, or a part of it in pixels
//     "picture": "plate"                          another sprite of the atlas
//     "text": "COLA", "font": 44, "color": "#FFFFFF", "border": "6 #9C2A1E"      a sign that no language changes
//     "layers": [LAYER, ...]                      a group that is treated as one
//
// The first four are shapes. They are painted with
//
//     "fill": "#FFFFFF" or ["#TOP", ..., "#BOTTOM"]
//     "border": "6 #2F7A18"                       inside the outline; a list goes inwards
//     "shine": "6 #FFFFFF80", "foot": "10 #00000020"         bands inside the upper and the lower edge
//     "smooth": true                              a line or polygon is a curve through its points
//
// Every layer may have
//
//     "size": 128                                 the longer side of a "set", "picture" or "layers"
//     "at": [x, y], "rotate": 15, "mirror": true, "alpha": 0.5, "tint": "#FFD24A", "grey": true
//     "light": 0.5                                that far towards white
//     "blur": 8
//     "shadow": "8 #00000020" or "8 20 #00000040" how far below, how soft; or a list of them
//     "inside": true                              only on what the layers below it cover
//     "repeat": 5, "step": [0, -20] or 30         copies, each moved on or turned on around the middle

namespace packer {

using engine::Color;
using engine::JsonValue;
using engine::Matrix;
using engine::Vec2;
using Kind = JsonValue::Kind;

static void ReadValue(const JsonValue& from, Edge& to) {
    std::istringstream words(from.Text());
    std::string color, rest;
    if (!(words >> to.width >> color) || !Color::Parse(color, to.color) || words >> rest) from.Refuse("\"4 #COLOUR\"");
}

/// [left, top, width, height]
static void ReadValue(const JsonValue& from, Area& to) {
    if (from.Items().size() != 4) from.Refuse("[left, top, width, height]");
    to = {from[0].Int(), from[1].Int(), from[0].Int() + from[2].Int(), from[1].Int() + from[3].Int()};
}

static void ReadValue(const JsonValue& from, Shadow& to) {
    std::istringstream words(from.Text());
    std::string color, rest;
    words >> to.below >> std::ws;
    if (words.peek() != '#') words >> to.blur;
    if (!(words >> color) || !Color::Parse(color, to.color) || words >> rest)
        from.Refuse("\"8 #COLOUR\" or \"8 20 #COLOUR\"");
}

static Group ReadLayers(const JsonValue& from, const Place& place);

static Shape ReadShape(SourceObject& in, Outline outline) {
    Shape shape{std::move(outline), {}, {}, {}, {}};
    in("fill", shape.fill)("border", shape.borders)("shine", shape.shine)("foot", shape.foot);
    return shape;
}

static Vec2 ReadSize(SourceObject& in, std::string_view name, const Place& place) {
    Vec2 size;
    in(name, size);
    if (size.x > 0 && size.y > 0) return size;
    place.Fault(std::string(name) + ": a size above 0 is expected");
    return {1, 1};
}

static std::vector<Vec2> ReadPoints(SourceObject& in, std::string_view name, const Place& place) {
    std::vector<Vec2> points;
    bool smooth = false;
    in(name, points)("smooth", smooth);
    const bool closed = name == "polygon";
    if (points.size() < (closed ? 3 : 2)) {
        place.Fault(std::string(name) + ": too few points");
        return {Vec2{}};
    }
    return smooth ? Smoothed(points, closed) : points;
}

static Layer::Content ReadContent(SourceObject& in, const Place& place) {
    const auto has = [&in](std::string_view kind) { return !in[kind].Is(Kind::Missing); };
    float width = 0, radius = 0;
    if (has("box")) {
        std::array<float, 4> radii{};
        in("radius", radii);
        return ReadShape(in, Outline::Box(ReadSize(in, "box", place), radii));
    }
    if (has("ellipse")) return ReadShape(in, Outline::Ellipse(ReadSize(in, "ellipse", place)));
    if (has("line")) {
        in("width", width);
        return ReadShape(in, Outline::Line(ReadPoints(in, "line", place), width));
    }
    if (has("polygon")) {
        in("radius", radius);
        return ReadShape(in, Outline::Polygon(ReadPoints(in, "polygon", place), radius));
    }
    if (has("set")) {
        SetPicture picture;
        in("set", picture.code)("cut", picture.cut);
        return picture;
    }
    if (has("picture")) {
        SpritePicture picture;
        in("picture", picture.name);
        return picture;
    }
    if (has("text")) {
        Lettering words;
        in("text", words.text)("font", words.fontSize)("color", words.color)("border", words.border);
        return words;
    }
    if (has("layers")) return ReadLayers(in["layers"], place);
    place.Fault("a layer needs a box, ellipse, line, polygon, set, picture, text or layers");
    return ReadShape(in, Outline::Box({1, 1}, {}));
}

/// Adds the layer, and its copies if it is repeated.
static void ReadLayer(SourceObject& in, const Place& place, Group& to) {
    Layer layer;
    layer.content = ReadContent(in, place);
    if (!std::holds_alternative<Shape>(layer.content)) in("size", layer.size);
    in("at", layer.at)("rotate", layer.rotate)("mirror", layer.mirror)("alpha", layer.alpha)("tint", layer.tint);
    in("grey", layer.grey)("light", layer.light)("blur", layer.blur)("shadow", layer.shadows)("inside", layer.inside);

    int copies = 1;
    float turn = 0;
    Vec2 way;
    in("repeat", copies);
    if (in["step"].Is(Kind::List))
        in("step", way);
    else
        in("step", turn);
    for (int i = 0; i < copies; ++i) {
        to.push_back(layer);
        layer.at = Matrix::Of(way, turn, {1, 1}).Apply(layer.at);
        layer.rotate += turn;
    }
}

static Group ReadLayers(const JsonValue& from, const Place& place) {
    Group layers;
    if (!from.Is(Kind::List)) {
        place.Fault("a list of layers is expected here");
        return layers;
    }
    for (const JsonValue& item : from.Items()) {
        SourceObject in(item, place);
        ReadLayer(in, place, layers);
    }
    return layers;
}

static SpriteSource ReadSprite(const JsonValue& from, const Place& place) {
    SpriteSource sprite;
    sprite.name = place.entry;
    if (from.Is(Kind::List)) {
        sprite.layers = ReadLayers(from, place);
        return sprite;
    }
    SourceObject in(from, place);
    std::array<float, 4> slice{};
    in("slice", slice)("frame", sprite.frame)("pivot", sprite.pivot)("scale", sprite.scale)("tile", sprite.tile);
    sprite.slice = {slice[0], slice[1], slice[2], slice[3]};
    ReadLayer(in, place, sprite.layers);
    return sprite;
}

/// One, two and three of a thing, as large as the icon of an upgrade
static void ReadPile(const JsonValue& from, const Place& place, std::vector<SpriteSource>& to) {
    struct Heap {
        float size;
        std::vector<Vec2> places;
    };
    static const Heap heaps[]{
        {1, {{0, 0}}}, {0.735f, {{-22, 12}, {20, -14}}}, {0.64f, {{0, 26}, {-29, -16}, {29, -16}}}};
    Group one;
    SourceObject in(from, place);
    ReadLayer(in, place, one);
    for (const Heap& heap : heaps) {
        SpriteSource& sprite = to.emplace_back();
        sprite.name = place.entry + "#" + std::to_string(heap.places.size());
        sprite.frame = {128, 128};
        for (const Vec2 at : heap.places) {
            Layer& layer = sprite.layers.emplace_back(one.front());
            layer.size *= heap.size;
            layer.at = at;
        }
    }
}

const SpriteSource* AtlasSource::Find(std::string_view sprite) const {
    return engine::FirstWhere(sprites, &SpriteSource::name, sprite);
}

const JsonValue& SpritesOf(const JsonValue& json, const std::string& file) {
    const JsonValue& sprites = json["sprites"];
    if (!sprites.Is(Kind::Object)) throw BrokenSource(file, "\"sprites\" are expected as an object in { }");
    return sprites;
}

AtlasSource ReadAtlasSource(const JsonValue& json, const std::string& file, Faults& faults) {
    AtlasSource atlas;
    atlas.file = file;
    const Place place{file, "atlas", &faults};
    SourceObject in(json, place);
    in("atlas", atlas.name)("scale", atlas.scale);
    for (const char* member : {"sprites", "piles"}) in[member];  // they are known
    for (const JsonValue::Member& member : SpritesOf(json, file).Members())
        atlas.sprites.push_back(ReadSprite(member.value, {file, member.name, &faults}));
    for (const JsonValue::Member& member : in["piles"].Members())
        ReadPile(member.value, {file, member.name, &faults}, atlas.sprites);
    return atlas;
}

}  // namespace packer
