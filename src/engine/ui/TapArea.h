#pragma once

#include "base/Event.h"
#include "scene/Binding.h"
#include "ui/Touchable.h"

namespace engine {

/// Tells of all that the player does on its object, for things that are no button. `Input::Pointer()` says where.
class TapArea final : public Touchable {
public:
    Event<> Down, Up, Click;
    /// With handlers of these it takes drags, also inside a scroll view.
    Event<> BeginDrag, Drag, EndDrag;
    /// From so many canvas units on. What lies in it can be tapped with a finger that slips by less.
    Field<float> distance{this, "distance", DragDistance};

    void OnPress() override { Down.Raise(); }
    void OnRelease(bool isClick) override;
    bool WantsDrag(Vec2 way) const override;
    void OnBeginDrag() override { BeginDrag.Raise(); }
    void OnDrag() override { Drag.Raise(); }
    void OnEndDrag() override { EndDrag.Raise(); }
};

}  // namespace engine
