#pragma once

#include <cstdint>
#include <memory>
#include <span>

#include "base/Color.h"
#include "draw/Painter.h"

namespace engine {

/// Triangles in pixels, counted from the upper left corner of the picture; three indices make one.
struct Mesh {
    std::span<const Vertex> corners;
    std::span<const std::uint32_t> indices;
};

/// Whole pixels from the upper left corner.
struct PixelArea {
    int left = 0, top = 0, right = 0, bottom = 0;

    int Width() const { return right - left; }
    int Height() const { return bottom - top; }
    bool operator==(const PixelArea&) const = default;
};

/// Puts triangles into a picture: the window's, or one in memory.
class Renderer {
public:
    virtual ~Renderer() = default;

    /// Starts a new picture in one colour. In a window that is larger it lies in the middle.
    virtual void Begin(int width, int height, Color ground) = 0;
    /// Nothing is drawn outside of it until the next `Clip`.
    virtual void Clip(PixelArea area) = 0;
    virtual void Draw(const Mesh& mesh, const std::shared_ptr<const Texture>& texture, Blend blend) = 0;
    /// Shows the finished picture.
    virtual void Present() {}
};

/// For programs that nobody looks at.
class NullRenderer final : public Renderer {
public:
    void Begin(int, int, Color) override {}
    void Clip(PixelArea) override {}
    void Draw(const Mesh&, const std::shared_ptr<const Texture>&, Blend) override {}
};

}  // namespace engine
