#pragma once

#include <optional>
#include <string>
#include <variant>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"
#include "engine/draw/Sprite.h"
#include "packer/pictures/Shape.h"

namespace engine {
class JsonValue;
}

namespace packer {

class Faults;
struct Layer;

struct Shadow {
    float below = 0, blur = 0;
    engine::Color color;
};

/// A picture of the installed set.
struct SetPicture {
    std::string code;
    std::optional<Area> cut;  ///< the part of it that is shown
};

/// Another sprite of the same atlas.
struct SpritePicture {
    std::string name;
};

struct Lettering {
    std::string text;
    float fontSize = 40;
    engine::Color color;
    Edge border;  ///< outside the letters
};

using Group = std::vector<Layer>;

/// One piece of a picture, in canvas units around the middle of what it belongs to, y up.
struct Layer {
    using Content = std::variant<Group, Shape, SetPicture, SpritePicture, Lettering>;

    Content content;
    float size = 0;  ///< the longer side of a picture that is not shown as large as it is
    engine::Vec2 at;
    float rotate = 0;  ///< degrees against the clock
    bool mirror = false;

    float alpha = 1, light = 0, blur = 0;  ///< light: how far all colours go towards white
    bool grey = false, inside = false;     ///< inside: only on what the layers below it cover
    engine::Color tint;
    std::vector<Shadow> shadows;
};

/// What an atlas source says of one sprite. Its object in the game is as large as the frame; shadows and whatever else
/// lies outside are drawn over the object's edges.
struct SpriteSource {
    std::string name;
    Group layers;
    std::optional<engine::Vec2> frame;  ///< around the middle; otherwise it surrounds the layers
    std::optional<engine::Vec2> pivot;  ///< otherwise the middle that the layers are placed around
    std::optional<float> scale;         ///< pixels per canvas unit
    engine::Insets slice;
    bool tile = false;  ///< cut sharply at the frame, so that copies join without a seam
};

struct AtlasSource {
    std::string file, name;
    float scale = 1;
    std::vector<SpriteSource> sprites;

    const SpriteSource* Find(std::string_view sprite) const;
};

/// The member that has them. Without one, the file is broken.
const engine::JsonValue& SpritesOf(const engine::JsonValue& json, const std::string& file);
AtlasSource ReadAtlasSource(const engine::JsonValue& json, const std::string& file, Faults& faults);

}  // namespace packer
