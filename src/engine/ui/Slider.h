#pragma once

#include "base/Event.h"
#include "scene/Binding.h"
#include "ui/Touchable.h"

namespace engine {

/// A value between 0 and 1 that the player sets along a bar. Its `fill`, laid out over the whole bar, is cut short at
/// the value, and its `handle` stands there.
class Slider final : public Touchable {
public:
    /// Raised whenever code or the player sets another value.
    Event<float> Changed;

    float Value() const { return value; }
    void SetValue(float to);

    void OnCreate() override { Show(); }
    void OnPress() override { FollowPointer(); }
    bool WantsDrag(Vec2) const override { return true; }
    void OnDrag() override { FollowPointer(); }

private:
    void FollowPointer();
    void Show();

    Child<SceneObject> fill{this, "fill", Optional}, handle{this, "handle", Optional};
    Field<float> value{this, "value"};
};

}  // namespace engine
