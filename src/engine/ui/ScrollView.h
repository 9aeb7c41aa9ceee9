#pragma once

#include <optional>

#include "base/Event.h"
#include "base/Geometry.h"
#include "scene/Binding.h"
#include "ui/Touchable.h"

namespace engine {

/// A window on content that is longer than itself. The player drags it or flings it on; beyond its ends it gives way
/// and comes back.
class ScrollView : public Touchable {
public:
    /// What is moved. Its size says how far.
    Child<SceneObject> content{this, "content"};

    enum class Direction { Vertical, Horizontal };
    Field<Direction> direction{this, "direction", Direction::Vertical};
    /// Whether it glides on after the player let go.
    Field<bool> inertia{this, "inertia", true};

    Event<> Moved, BeginDrag, Drag, EndDrag;

    /// From 1 at the top to 0 at the bottom, or from 0 at the left to 1 at the right.
    float Position() const;
    void SetPosition(float to);
    /// Brings an object in the content, with its whole row, to the middle, as far as the ends allow, unless all of it
    /// is in view.
    void Reveal(Ref<SceneObject> row);
    /// Of the content, in canvas units a second.
    Vec2 Velocity() const;
    void SetVelocity(Vec2 to);
    /// The player's finger lies on it.
    bool IsHeld() const { return held; }

    void OnAttach() override;
    void OnUpdate() override;
    void OnDisable() override;
    bool OnTouch() override;
    void OnLetGo() override;
    bool WantsDrag(Vec2 way) const override;
    void OnBeginDrag() override;
    void OnDrag() override;
    void OnEndDrag() override { EndDrag.Raise(); }
    bool OnWheel(Vec2 steps) override;

protected:
    // Lengths and ways count from the content's start towards its end: downwards, or to the right.

    bool IsVertical() const { return direction == Direction::Vertical; }
    /// The part of a size or of a way on the screen that counts here.
    float Along(Vec2 size) const { return IsVertical() ? size.y : size.x; }
    float ViewLength() const;
    virtual float Length() const;
    /// How much of the content lies before the view; negative when it was pulled beyond its start.
    virtual float Before() const;
    /// How much lies behind the view; negative when it was pulled beyond its end.
    float After() const;
    virtual void Shift(float by);
    void Scroll(float by);

    /// The way to where it is drawn by itself, if anywhere.
    virtual std::optional<float> Goal() const { return {}; }
    /// The same, but never beyond the ends, and back from there.
    float GoalWithin() const;
    /// Nobody holds it; so much it would still glide.
    virtual void ChooseGoal(float glide) { (void)glide; }
    /// Stands still where it was going.
    void Settle();

private:
    float PointerAlong() const;

    float speed = 0;
    bool held = false, dragging = false, flung = false;
    float draggedFrom = 0, dragged = 0;
};

}  // namespace engine
