/*
 * Turns the description of a sprite into pixels. The public Draw settles the frame, builds one
 * matrix from canvas units (y up) to pixels (y down) and hands it down through groups and layers,
 * each layer multiplying its own placement into it. Measuring recurses alongside: Placed needs
 * Bounds to scale a layer, and Bounds of a group needs Placed for its layers. A sprite may show
 * another one of the atlas, so such references must exist and must not form a circle.
 */
#include "packer/pictures/SpriteArtist.h"

#include <algorithm>
#include <cmath>

#include "packer/pictures/Bounds.h"
#include "packer/pictures/Supplies.h"

namespace packer {

using engine::Color;
using engine::Matrix;
using engine::Rect;
using engine::Vec2;

// Colours are stored multiplied by alpha, so light mixes towards the pixel's own alpha instead of
// 1 and leaves clear pixels clear. The order counts: grey, light, tint, alpha. An opaque red (1,
// 0, 0) turned grey is 0.3, and light 0.5 then makes it 0.65.
static void Recolor(const Layer& layer, Picture& picture) {
    if (!layer.grey && layer.light == 0 && layer.alpha == 1 && layer.tint == Color()) return;
    const Pixel tint(layer.tint);
    for (Pixel& pixel : picture.Pixels()) {
        if (layer.grey) pixel.r = pixel.g = pixel.b = pixel.r * 0.3f + pixel.g * 0.59f + pixel.b * 0.11f;
        pixel = pixel * (1 - layer.light) + Pixel(pixel.a, pixel.a, pixel.a, pixel.a) * layer.light;
        pixel = Pixel(pixel.r * tint.r, pixel.g * tint.g, pixel.b * tint.b, pixel.a * tint.a) * layer.alpha;
    }
}

// Works on a copy, as everything but the alpha is painted over. Blur and offset are in canvas
// units: below 3 at scale 2 moves the shadow 6 rows down.
static Picture DrawShadow(const Shadow& shadow, Picture picture, float scale) {
    for (Pixel& pixel : picture.Pixels()) pixel = Pixel(shadow.color) * pixel.a;
    picture = picture.Blurred(shadow.blur / 2 * scale);
    picture.Move(0, static_cast<int>(std::lround(shadow.below * scale)));
    return picture;
}

static Rect Centered(Vec2 size) { return {-size.x / 2, -size.y / 2, size.x, size.y}; }

Picture SpriteArtist::Draw(const Layer& layer, const Matrix& toPixels) {
    const Matrix own = toPixels * Placed(layer);
    Picture picture = std::visit([&](const auto& content) { return Draw(content, own); }, layer.content);
    Recolor(layer, picture);
    // Taken from the surrounding matrix, not from `own`, so the layer's own size doesn't change
    // its blur or its shadows.
    const float scale = ScaleOf(toPixels);
    if (layer.blur > 0) picture = picture.Blurred(layer.blur / 2 * scale);
    if (layer.shadows.empty()) return picture;

    std::vector<Picture> parts;
    // Shadows go in first to lie beneath, and they need the picture before it is moved away.
    for (const Shadow& shadow : layer.shadows) parts.push_back(DrawShadow(shadow, picture, scale));
    parts.push_back(std::move(picture));
    Picture all(Area::Around(parts));
    for (const Picture& part : parts) all.Lay(part);
    return all;
}

Picture SpriteArtist::Draw(const Group& layers, const Matrix& toPixels) {
    std::vector<Picture> pictures;
    Area area;
    // All layers are drawn before the canvas exists, because its area depends on them. Those
    // marked inside don't widen it.
    for (const Layer& layer : layers) {
        const Picture& picture = pictures.emplace_back(Draw(layer, toPixels));
        if (!layer.inside) area = area.Joined(picture.Covers());
    }
    Picture all(area);
    for (std::size_t i = 0; i < layers.size(); ++i) all.Lay(pictures[i], layers[i].inside);
    return all;
}

Picture SpriteArtist::Draw(const Shape& shape, const Matrix& toPixels) { return shape.Draw(toPixels); }

Picture SpriteArtist::Draw(const SpritePicture& picture, const Matrix& toPixels) {
    return Draw(atlas.Find(picture.name)->layers, toPixels);
}

Picture SpriteArtist::Draw(const SetPicture& picture, const Matrix& toPixels) {
    const Picture& whole = supplies.set.Get(picture.code);
    const Picture part = whole.Cut(picture.cut.value_or(whole.Covers()));
    const Area area = part.Covers();
    // Puts the middle of the cut at the origin and turns y up: pixels 0 to 100 by 0 to 60 have
    // their middle at (50, 30), which lands on (0, 0).
    const Vec2 middle =
        Vec2{static_cast<float>(area.left + area.right), static_cast<float>(area.top + area.bottom)} / 2;
    return part.Transformed(toPixels * Matrix{1, 0, 0, -1, -middle.x, middle.y});
}

Picture SpriteArtist::Draw(const Lettering& lettering, const Matrix& toPixels) {
    const float scale = ScaleOf(toPixels);
    const Edge border{lettering.border.width * scale, lettering.border.color};
    // Letters are made at their final pixel size, and the matrix below takes that scale out again:
    // size 20 at scale 2 is drawn at 40, halved, then doubled by `toPixels`.
    const int fontSize = static_cast<int>(std::lround(lettering.fontSize * scale));
    const Picture words = supplies.letters.Draw(lettering.text, fontSize, lettering.color, border);
    return words.Transformed(toPixels * Matrix{1 / scale, 0, 0, -1 / scale, 0, 0});
}

Rect SpriteArtist::Bounds(const Group& layers) const {
    std::vector<Vec2> points;
    for (const Layer& layer : layers) {
        if (layer.inside) continue;
        const Matrix placed = Placed(layer);
        const Rect bounds = std::visit([this](const auto& content) { return Bounds(content); }, layer.content);
        for (const Vec2 corner : Corners(bounds)) points.push_back(placed.Apply(corner));
    }
    return Surrounding(points);
}

Rect SpriteArtist::Bounds(const Shape& shape) const { return shape.outline.Bounds(); }
Rect SpriteArtist::Bounds(const SpritePicture& picture) const { return Frame(*atlas.Find(picture.name)); }

Rect SpriteArtist::Bounds(const Lettering& lettering) const {
    const Area area =
        supplies.letters.Draw(lettering.text, static_cast<int>(lettering.fontSize), {}, lettering.border).Covers();
    return Centered(area.Size());
}

Rect SpriteArtist::Bounds(const SetPicture& picture) const {
    const Area area = picture.cut ? *picture.cut : supplies.set.Get(picture.code).Covers();
    return Centered(area.Size());
}

Matrix SpriteArtist::Placed(const Layer& layer) const {
    float scale = 1;
    if (layer.size > 0) {
        const Rect bounds = std::visit([this](const auto& content) { return Bounds(content); }, layer.content);
        // The size is that of the longer side: content of 200 by 100 with size 50 gets 0.25 and
        // becomes 50 by 25.
        scale = layer.size / std::max(bounds.width, bounds.height);
    }
    return Matrix::Of(layer.at, layer.rotate, {layer.mirror ? -scale : scale, scale});
}

// Without a given frame, the layers' bounds are rounded up around their own centre. The 0.01 keeps
// tiny errors from adding a unit: 64.005 stays 64, while 64.3 becomes 65.
Rect SpriteArtist::Frame(const SpriteSource& sprite) const {
    if (sprite.frame) return Centered(*sprite.frame);
    const Rect bounds = Bounds(sprite.layers);
    // Turned layers reach to broken numbers; an object has whole ones.
    const Vec2 size{std::ceil(bounds.width - 0.01f), std::ceil(bounds.height - 0.01f)};
    return {bounds.Center().x - size.x / 2, bounds.Center().y - size.y / 2, size.x, size.y};
}

DrawnSprite SpriteArtist::Draw(const SpriteSource& sprite) {
    const Rect frame = Frame(sprite);
    const float scale = sprite.scale.value_or(atlas.scale);
    const Matrix toPixels{scale, 0, 0, -scale, -frame.x * scale, frame.Max().y * scale};
    const Area within = Area::Around(frame, toPixels);

    Picture picture = Draw(sprite.layers, toPixels);
    // A clear pixel all around lets edges stay smooth when the sprite is turned or scaled.
    picture = picture.Cut(sprite.tile ? within : within.Joined(picture.Covers()).Grown(1));
    const Area area = picture.Covers();
    const auto units = [scale](int pixels) { return static_cast<float>(pixels) / scale; };
    // How far the picture reaches beyond the frame, in units: a frame of 100 by 60 at scale 2
    // covers 200 by 120 pixels, and one clear pixel more on each side makes each pad 0.5.
    const engine::Insets pad{units(-area.left), units(-area.top), units(area.right) - frame.width,
                             units(area.bottom) - frame.height};
    // The origin of the layers as a fraction of the frame: a frame from -20 with a width of 100
    // gives 0.2.
    const Vec2 middle{-frame.x / frame.width, -frame.y / frame.height};
    return {sprite.name, std::move(picture), scale, sprite.pivot.value_or(middle), sprite.slice, pad};
}

}  // namespace packer
