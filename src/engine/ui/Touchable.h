#pragma once

#include "scene/Component.h"

namespace engine {

struct InputEvent;
struct Vec2;

/// How far the pointer moves, in canvas units, before a press becomes a drag.
inline constexpr float DragDistance = 20;

/// A component that the player can press, drag or type into. Its object's rectangle stops taps by itself, see
/// `SceneObject::SetTaps`.
///
/// A press is for the topmost object under the pointer, or for the nearest object above it that has a Touchable. Where
/// the pointer is tells `Input::Pointer`.
class Touchable : public Component {
public:
    virtual void OnPress() {}
    /// The pointer went up, or what it did turned out to be for another one. A click is press and release here.
    virtual void OnRelease(bool isClick) { (void)isClick; }

    /// It or something below it was pressed. Says whether that was all the press is for; otherwise `OnPress` follows.
    virtual bool OnTouch();
    /// The pointer that did so went up; comes before the end of a drag and before the click.
    virtual void OnLetGo() {}
    /// Asked while the pressed pointer moves, from the pressed object upwards: whether this way, in canvas units since
    /// the press, is a drag for it. The first that says so gets the drag, and there will be no click.
    virtual bool WantsDrag(Vec2 way) const;
    virtual void OnBeginDrag() {}
    virtual void OnDrag() {}
    virtual void OnEndDrag() {}
    /// The wheel turned over it. Says whether it made use of that; otherwise the next one above is asked.
    virtual bool OnWheel(Vec2 steps);

    /// Keys come to the one in focus.
    virtual void OnFocus() {}
    virtual void OnKey(const InputEvent& event) { (void)event; }
    virtual void OnBlur() {}
};

}  // namespace engine
