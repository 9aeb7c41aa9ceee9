#include "ui/Canvas.h"

namespace engine {

ENGINE_COMPONENT(Canvas);
ENGINE_COMPONENT(CanvasGroup);

bool Canvas::IsSorted() const { return !layer->empty() || order != 0; }

}  // namespace engine
