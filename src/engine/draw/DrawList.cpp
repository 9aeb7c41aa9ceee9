/*
 * Collects triangles in pixel coordinates and hands them to the renderer in batches. A picture
 * starts with Begin, takes objects through Show or direct painting after UsePixels, and finishes
 * with End, which sends the last batch. Entering an object sets the transform, colours and clip
 * that the Draw calls of its components then use. A batch grows while texture, blend and clip stay
 * the same, so what is painted later still lies on top.
 */
#include "draw/DrawList.h"

#include <algorithm>
#include <cmath>

#include "base/Log.h"
#include "draw/DrawOrder.h"
#include "draw/Sprite.h"
#include "draw/SpritePieces.h"
#include "draw/Texture.h"
#include "scene/SceneObject.h"

namespace engine {

static PixelArea ToPixels(Rect world, const View& view) {
    const Vec2 a = view.toPixels.Apply(world.Min()), b = view.toPixels.Apply(world.Max());
    const auto within = [](float at, int size) {
        // Clamping comes before rounding, so even a huge area gives numbers that fit. An area
        // wholly beside the picture gets two equal edges and so counts as empty.
        return static_cast<int>(std::lround(std::clamp(at, 0.0f, static_cast<float>(size))));
    };
    // Pixels count downwards, so the world's lower corner has the larger y and the edges must be
    // sorted again.
    return {within(std::min(a.x, b.x), view.width), within(std::min(a.y, b.y), view.height),
            within(std::max(a.x, b.x), view.width), within(std::max(a.y, b.y), view.height)};
}

void DrawList::Begin(const View& onto, Color ground, Renderer& to, bool waits) {
    view = onto;
    renderer = &to;
    calls = 0;
    isPatient = waits;
    isWhole = true;
    renderer->Begin(view.width, view.height, ground);
    renderer->Clip(sentClip = {0, 0, view.width, view.height});
    UsePixels();
}

void DrawList::UsePixels(PixelArea within) {
    // Turns y around: in a picture 600 high, y = 0 lands on pixel row 600 and y = 600 on row 0.
    transforms.assign(1, {1, 0, 0, -1, 0, static_cast<float>(view.height)});
    density = 1;
    fade = light = {};
    isGrey = false;
    clip = within;
    // Forgetting the area makes the next object work out its clip anew, instead of keeping the one
    // set here.
    clipped = {};
}

void DrawList::Show(const std::vector<DrawnObject>& objects) {
    for (const DrawnObject& drawn : objects) {
        bool entered = false;
        for (const auto& component : drawn.object->Components()) {
            if (!component->Type().drawable || !component->IsAwake()) continue;
            // Only the first awake drawable component pays for the set-up, so objects without one
            // cost next to nothing.
            if (!std::exchange(entered, true)) Enter(drawn);
            if (fade.a == 0 || clip.left >= clip.right || clip.top >= clip.bottom) break;
            Fenced([&] { component->Type().drawable(*component)->Draw(*this); });
            // Drops what a component pushed and didn't pop, so the next one starts from the
            // object's own transform.
            transforms.resize(1);
        }
    }
}

bool DrawList::End() {
    Send();
    // Lets go of the texture, which the list would otherwise keep alive until another batch.
    batchTexture = nullptr;
    renderer = nullptr;
    return isWhole;
}

bool DrawList::IsThere(const Texture& texture) {
    const bool isThere = isPatient || texture.IsDecoded();
    // Once false it stays so until the next Begin: a single picture left out makes the whole
    // incomplete.
    isWhole = isWhole && isThere;
    return isThere;
}

/// Most objects have nothing special, and there are many.
void DrawList::Enter(const DrawnObject& object) {
    const Matrix toPixels = object.moved == Matrix() ? view.toPixels : view.toPixels * object.moved;
    transforms.assign(1, toPixels * object.object->ToWorld());
    fade = object.alpha == 1 ? Color() : Color().WithAlpha(object.alpha);
    // Light touches sprites alone; triangles given as corners are multiplied by fade.
    light = object.light == 1 ? fade : Color::Mix({0, 0, 0, 255}, {}, object.light) * fade;
    density = view.density;
    isGrey = object.grey;
    if (object.clip == clipped) return;
    clip = ToPixels(object.clip, view);
    clipped = object.clip;
}

void DrawList::Continue(const std::shared_ptr<const Texture>& texture, Blend blend) {
    if (texture == batchTexture && blend == batchBlend && clip == sentClip) return;
    // What was collected belongs to the old texture, blend and clip, so it has to go out before
    // any of them changes.
    Send();
    batchTexture = texture;
    batchBlend = blend;
    if (clip != sentClip) renderer->Clip(sentClip = clip);
}

void DrawList::Send() {
    if (indexes.empty()) return;
    renderer->Draw({vertices, indexes}, batchTexture, batchBlend);
    ++calls;
    vertices.clear();
    indexes.clear();
}

/// The texture, or a smaller version where the picture is drawn so small that some of its pixels would be skipped.
static const std::shared_ptr<const Texture>& FitFor(const SpritePiece& piece, const Matrix& place,
                                                    const std::shared_ptr<const Texture>& texture) {
    const Vec2 size = piece.max - piece.min, uv = piece.uvMax - piece.uvMin;
    // The determinant says how much the transform enlarges an area; its sign only tells of
    // mirroring.
    const float pixels = std::abs((place.a * place.d - place.b * place.c) * size.x * size.y);
    const float texels = std::abs(uv.x * uv.y) * static_cast<float>(texture->Width() * texture->Height());
    // For 100 x 100 texels: on 60 x 60 pixels 10000 < 10800 keeps the texture, on 50 x 50 it is
    // over 7500 but under 30000 and takes the half, and on 25 x 25 it is over 7500 = 12 * 625 and
    // takes the half of the half.
    if (texels < 3 * pixels) return texture;
    if (texels < 12 * pixels) return texture->Half();
    return texture->Half()->Half();  // no smaller one: neighbours in an atlas would run together
}

void DrawList::Draw(const Sprite& sprite, Rect to, Color color) {
    // IsThere is asked last, so a fully transparent picture that isn't decoded yet doesn't make
    // the frame incomplete.
    if (!sprite.texture || color.a == 0 || !IsThere(*sprite.texture)) return;
    if (isGrey)
        Add(sprite.Grey(), to, (color != Color() ? color.Grey() : color) * light);
    else
        Add(sprite, to, color * light);
}

void DrawList::Add(const Sprite& sprite, Rect to, Color color) {
    const auto start = [&](const SpritePiece& first) {
        // The first piece chooses the version for all pieces, which keeps a sliced sprite in one
        // batch.
        Continue(FitFor(first, transforms.back(), sprite.texture), Blend::Alpha);
    };
    if (sprite.slice.IsZero()) {
        const SpritePiece whole = SpritePiece::Whole(sprite, to);
        if (whole.IsEmpty()) return;
        start(whole);
        return Add(whole, color);
    }
    const SpritePieces pieces(sprite, to);
    if (pieces.begin() == pieces.end()) return;
    start(*pieces.begin());
    for (const SpritePiece& piece : pieces) Add(piece, color);
}

void DrawList::Add(const SpritePiece& piece, Color color) {
    const Matrix& place = transforms.back();
    const auto first = static_cast<std::uint32_t>(vertices.size());
    vertices.insert(vertices.end(), {{place.Apply(piece.min), color, piece.uvMin},
                                     {place.Apply({piece.max.x, piece.min.y}), color, {piece.uvMax.x, piece.uvMin.y}},
                                     {place.Apply(piece.max), color, piece.uvMax},
                                     {place.Apply({piece.min.x, piece.max.y}), color, {piece.uvMin.x, piece.uvMax.y}}});
    // Two triangles share the corners first and first + 2: with 8 vertices present they are 8, 9,
    // 10 and 8, 10, 11.
    indexes.insert(indexes.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
}

void DrawList::Draw(std::span<const Vertex> corners, std::span<const std::uint16_t> indices,
                    const std::shared_ptr<const Texture>& texture, Blend blend) {
    if (!texture || indices.empty() || !IsThere(*texture)) return;
    const Matrix& place = transforms.back();
    Continue(texture, blend);
    // Must be read after Continue, which may have sent and emptied the vertices.
    const auto first = static_cast<std::uint32_t>(vertices.size());
    for (const Vertex& corner : corners) vertices.push_back({place.Apply(corner.at), corner.color * fade, corner.uv});
    for (const std::uint16_t corner : indices) indexes.push_back(first + corner);
}

void DrawList::PushTransform(const Matrix& transform) { transforms.push_back(transforms.back() * transform); }

void DrawList::PopTransform() { transforms.pop_back(); }

float DrawList::Density() const {
    // Steps, so that what grows isn't drawn anew in each frame. What gets smaller, or a little larger, is good enough.
    const float pixels = std::hypot(transforms.back().a, transforms.back().b);
    const float larger = pixels / (density * 1.2f);
    // Rounds up to half powers of two. At twice the density, 2 / 1.2 = 1.67 has the logarithm
    // 0.74, which goes up to 1 and gives 2; at 1.5 times the result is 1.41.
    return larger > 1 ? density * std::exp2(std::ceil(std::log2(larger) * 2) / 2) : density;
}

Vec2 DrawList::ToPixelGrid(Vec2 point) const {
    const Matrix& place = transforms.back();
    // Once turned or skewed, the axes no longer run along the pixels, so the point stays as it is.
    if (place.b != 0 || place.c != 0) return point;
    const Vec2 pixel = place.Apply(point);
    return place.Inverse().Apply({std::round(pixel.x), std::round(pixel.y)});
}

}  // namespace engine
