#pragma once

#include "scene/Binding.h"
#include "scene/World.h"
#include "ui/Align.h"

namespace engine {

/// Places its object's active children side by side. They keep their sizes, but one that is stretched (by its anchors)
/// fills the room: across the box, and along it what the others leave. After a change of the values below call
/// `Layout::RebuildNow`; what the children do is noticed without it.
class Box : public Component, public Arranger {
public:
    Field<float> gap{this, "gap"};
    Field<Insets> padding{this, "padding"};
    /// Where the children lie when there is more room than they need.
    Field<Align> align{this, "align"};
    /// Sides of the box that follow its content.
    Field<Fit> fit{this, "fit"};

    const Component& Self() const override { return *this; }

protected:
    std::vector<SceneObject*> Items() const;
    /// Takes on the size of the content, where it is to fit, and returns the room inside the padding.
    Vec2 TakeRoom(Vec2 content) const;
    /// Puts the child's upper left corner so far right of and below that of the room.
    void Put(SceneObject& child, Vec2 at, Vec2 size) const;
    void ArrangeLine(float Vec2::*along, float Vec2::*across) const;
};

/// From left to right.
class HBox final : public Box {
public:
    void Arrange() override { ArrangeLine(&Vec2::x, &Vec2::y); }
};

/// From top to bottom.
class VBox final : public Box {
public:
    void Arrange() override { ArrangeLine(&Vec2::y, &Vec2::x); }
};

/// In lines of cells that are as large as the largest child, from left to right and down.
class Grid final : public Box {
public:
    /// How many side by side, or how many lines; with neither as many side by side as there is room for.
    Field<int> columns{this, "columns"}, rows{this, "rows"};

    /// Sets the one of the two that the layout has set.
    void SetLines(int count);
    void Arrange() override;
};

}  // namespace engine
