#include "framework/ui/UITools.h"

namespace UIUtils {

void Reset(const Ref<SceneObject>& object) {
    if (!object) return;
    object->SetScale(1);
    object->SetRotation(0);
    object->SetLocalPosition({});
}

}  // namespace UIUtils
