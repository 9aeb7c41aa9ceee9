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

    std::shared_ptr<Texture> Picture() const;

protected:
    int Width() const { return width; }
    int Height() const { return height; }
    const std::uint32_t* Pixels() const { return pixels.data(); }

private:
    struct Paint;
    void DrawRectangle(const Vertex& first, const Vertex& opposite, const Paint& paint);
    void DrawTriangle(const Vertex& a, const Vertex& b, const Vertex& c, const Paint& paint);

    int width = 0, height = 0;
    std::vector<std::uint32_t> pixels;  // red in the lowest byte; colours are multiplied by their alpha
    PixelArea clip;
};

}  // namespace engine
