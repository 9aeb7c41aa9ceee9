/*
 * Tells which canvases are sorted, marks their objects as canvases, and finds or adds an object's
 * group.
 */
#include "ui/Canvas.h"

namespace engine {

ENGINE_COMPONENT(Canvas);
ENGINE_COMPONENT(CanvasGroup);

bool Canvas::IsSorted() const { return !layer->empty() || order != 0; }

void Canvas::OnAttach() { Owner().SetCanvas(); }

CanvasGroup& CanvasGroup::Of(SceneObject& object) {
    const auto group = object.Get<CanvasGroup>();
    return group ? *group : *object.Add<CanvasGroup>();
}

}  // namespace engine
