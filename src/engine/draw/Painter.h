#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include "base/Color.h"
#include "base/Geometry.h"

namespace engine {

struct Sprite;
class Texture;

enum class Blend : std::uint8_t { Alpha, Add };

/// A corner of a triangle: where on the screen, in which colour, which point of the texture (0 to 1, from its top).
struct Vertex {
    Vec2 at;
    Color color;
    Vec2 uv;
};

/// What a drawing component paints with. It collects triangles, in the object's own canvas units, and joins neighbours
/// with the same texture, blending and clip into one call to the renderer.
class Painter {
public:
    virtual ~Painter() = default;

    /// Stretches a sprite over a rectangle, its slices and pad as it says.
    virtual void Draw(const Sprite& sprite, Rect to, Color color) = 0;
    virtual void Draw(std::span<const Vertex> corners, std::span<const std::uint16_t> indices,
                      const std::shared_ptr<const Texture>& texture, Blend blend = Blend::Alpha) = 0;

    /// Comes before the object's own transformation; for parts that move within their object.
    virtual void PushTransform(const Matrix& transform) = 0;
    virtual void PopTransform() = 0;

    /// Pixels per canvas unit of the screen, for what is drawn anew at each size, like letters.
    virtual float Density() const = 0;
    /// The nearest point that lies between whole pixels, so that small print stays crisp. In something turned it is the
    /// point itself.
    virtual Vec2 ToPixelGrid(Vec2 point) const = 0;
};

/// A component that shows something. It is asked in drawing order while it is awake.
class Drawable {
public:
    virtual ~Drawable() = default;
    virtual void Draw(Painter& painter) = 0;
};

}  // namespace engine
