#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Geometry.h"

namespace engine {

class SceneObject;

/// Where an object lies in its parent, as the common attributes of a layout say it: `anchor="top right" at="-12 -12"`.
class LayoutPlace {
public:
    /// Says whether it is an attribute of the place. Throws when its text makes no sense.
    bool Read(std::string_view attribute, std::string_view text);
    static std::vector<std::string_view> Attributes();

    /// "width height", or the one of them that neither a size nor a stretching anchor settles.
    std::string OpenSides() const;
    enum Sides { None = 0, Across = 1, Upright = 2, Both = 3 };
    /// Stretches these of the open sides over the parent.
    void FillParent(Sides sides);
    /// Gives the open sides the size of a picture. With `keepShape` a single one follows from the other.
    void TakeSize(Vec2 size, bool keepShape);

    void Apply(SceneObject& object) const;

private:
    /// One direction, from left to right or from bottom to top.
    struct Side {
        float min = 0.5f, max = 0.5f, pivot = 0.5f;
        std::optional<float> size;

        bool IsOpen() const { return !size && min == max; }
        void Anchor(float from, float to) { min = from, max = to, pivot = from == to ? from : 0.5f; }
    };

    struct Attribute;
    static const std::vector<Attribute>& Known();
    void ReadAnchor(std::string_view text);

    Side across, upright;
    std::optional<Vec2> pivot;
    Vec2 at, scale{1, 1};
    Insets margin;
    float rotate = 0;
};

}  // namespace engine
