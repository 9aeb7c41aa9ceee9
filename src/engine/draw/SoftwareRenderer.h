#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "draw/Renderer.h"

namespace engine {

/// Draws into memory, smoothly and the same on every machine: pictures without a window, and the window's own where
/// there is no graphics card.
class SoftwareRenderer : public Renderer {
public:
    void Begin(int pictureWidth, int pictureHeight, Color ground) override;
    void Clip(PixelArea area) override { clip = area; }
    void Draw(const Mesh& mesh, const std::shared_ptr<const Texture>& texture, Blend blend) override;
    /// Everything is painted here, by all processors together.
    void Present() override;

    /// The finished picture.
    std::shared_ptr<Texture> Picture();

protected:
    int Width() const { return width; }
    int Height() const { return height; }
    const std::uint32_t* Pixels() const { return pixels.data(); }

private:
    /// What one `Draw` has asked for.
    struct Order {
        std::shared_ptr<const Texture> texture;
        Blend blend;
        PixelArea clip;
        std::size_t begin, end;  ///< of its indices
    };
    struct Paint;
    /// What of it lies in these rows.
    void Carry(const Order& order, int top, int bottom);
    void DrawRectangle(const Vertex& first, const Vertex& opposite, const Paint& paint);
    void DrawTriangle(const Vertex& a, const Vertex& b, const Vertex& c, const Paint& paint);

    int width = 0, height = 0;
    std::vector<std::uint32_t> pixels;  // red in the lowest byte; colours are multiplied by their alpha
    PixelArea clip;
    std::vector<Order> orders;
    std::vector<Vertex> corners;
    std::vector<std::uint32_t> indices;
};

}  // namespace engine
