#pragma once

#include "draw/Material.h"
#include "draw/Painter.h"
#include "draw/Sprite.h"
#include "scene/Binding.h"

namespace engine {

/// A picture that fills its object's rectangle. Without a sprite nothing is drawn.
class Image final : public Component, public Drawable {
public:
    enum class From { Left, Right, Top, Bottom, Radial };

    Field<SpritePtr> sprite{this, "sprite"};
    Field<Color> color{this, "color"};
    /// Which share of the picture shows, for bars and dials.
    Field<float> fill{this, "fill", 1.0f};
    /// Where it begins; `Radial` goes clockwise from the top.
    Field<From> fillFrom{this, "fillFrom", From::Left};
    /// As large as fits the rectangle without being squeezed.
    Field<bool> keepAspect{this, "keepAspect", false};

    /// With a shader the image is its shape, in its colour, in place of the sprite.
    Material material;

    /// Gives the object the sprite's own size.
    void SetNativeSize();

    void Draw(Painter& painter) override;

private:
    Rect Area() const;
};

}  // namespace engine
