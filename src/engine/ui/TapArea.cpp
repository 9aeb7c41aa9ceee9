/*
 * Reports a release as Up, then a click as Click, and wants drags only while a drag event has
 * handlers.
 */
#include "ui/TapArea.h"

#include "base/Geometry.h"
#include "base/Log.h"

namespace engine {

ENGINE_COMPONENT(TapArea);

void TapArea::OnRelease(bool isClick) {
    Fenced([this] { Up.Raise(); });
    if (isClick) Click.Raise();
}

bool TapArea::WantsDrag(Vec2 way) const {
    return way.Length() > distance && !(BeginDrag.Empty() && Drag.Empty() && EndDrag.Empty());
}

}  // namespace engine
