#pragma once

#include <optional>
#include <vector>

#include "draw/Painter.h"
#include "draw/Renderer.h"

namespace engine {

struct DrawnObject;
struct SpritePiece;

/// How the world lies on a picture.
struct View {
    int width, height;  ///< pixels
    Matrix toPixels;    ///< from world units to pixels, which count downwards
    float density;      ///< pixels per canvas unit
};

/// The painter that components get. It turns all they paint into pixels and hands them to the renderer in as few calls
/// as possible. It is kept from frame to frame, so that a steady one needs no new memory.
class DrawList final : public Painter {
public:
    /// Pictures that are still being decoded are waited for, or left out.
    void Begin(const View& onto, Color ground, Renderer& to, bool waits = true);
    /// Draws the objects, back to front.
    void Show(const std::vector<DrawnObject>& objects);
    /// What follows is painted in pixels, counted from the lower left corner of the picture, and shows only inside the
    /// area.
    void UsePixels(PixelArea within);
    void UsePixels() { UsePixels({0, 0, view.width, view.height}); }
    /// Says whether all of it could be drawn.
    bool End();
    /// How many calls the last picture took.
    int Calls() const { return calls; }

    void Draw(const Sprite& sprite, Rect to, Color color) override;
    void Draw(std::span<const Vertex> corners, std::span<const std::uint16_t> indices,
              const std::shared_ptr<const Texture>& texture, Blend blend) override;
    void PushTransform(const Matrix& transform) override;
    void PopTransform() override;
    Vec2 ToPixelGrid(Vec2 point) const override;
    float Density() const override;

private:
    void Enter(const DrawnObject& object);
    void Add(const Sprite& sprite, Rect to, Color color);
    void Add(const SpritePiece& piece, Color color);
    bool IsThere(const Texture& texture);
    /// Makes room for more of the same, or sends what there is and begins anew.
    void Continue(const std::shared_ptr<const Texture>& texture, Blend blend);
    void Send();

    View view{};
    Renderer* renderer = nullptr;
    std::vector<Matrix> transforms;  // to pixels, the innermost last
    float density = 1;               // pixels per unit, where nothing is scaled
    Color fade, light;               // multiply all colours of the object, and those of its pictures
    bool isGrey = false;
    bool isPatient = true, isWhole = true;
    PixelArea clip, sentClip;
    std::optional<Rect> clipped;  // what `clip` was made from, in world units

    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indexes;
    std::shared_ptr<const Texture> batchTexture;
    Blend batchBlend = Blend::Alpha;
    int calls = 0;
};

}  // namespace engine
