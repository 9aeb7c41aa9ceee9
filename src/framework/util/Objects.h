#pragma once

#include <functional>
#include <string>

#include "engine/scene/SceneObject.h"

namespace Korvane::Utilities {

// For these a missing object is no fault: then nothing happens.
void CheckAndActiveGo(const Ref<SceneObject>& go, bool active);
void SafeDestroy(const Ref<SceneObject>& go);
void SetAnchoredPos_X(const Ref<SceneObject>& go, float value);
void SetAnchoredPos_Y(const Ref<SceneObject>& go, float value);
/// One child a frame.
Routine DestroyAllChilds_CRT(Ref<SceneObject> go);
/// "Button < Panel < Canvas < ": where an object is, for the log.
std::string RootNameGo(const Ref<SceneObject>& go);

/// The child of that name; made when there is none. Without a parent it logs an error and gives none.
Ref<SceneObject> CreateRectTransformGo(const std::string& name, const Ref<SceneObject>& parent);
/// A copy among the same siblings, far outside the screen.
Ref<SceneObject> InstantiateFarFromHome(const Ref<SceneObject>& go);
inline void Destroy(const Ref<SceneObject>& item) { item->Destroy(); }
// None without children
Ref<SceneObject> FirstChild(const Ref<SceneObject>& go);
Ref<SceneObject> LastChild(const Ref<SceneObject>& go);
/// Visits the object and all below it, parents first, until `callback` answers false. Says whether it visited all.
bool TraverseDFS(const Ref<SceneObject>& root, const std::function<bool(const Ref<SceneObject>&)>& callback);

/// 100 x 100 in the middle of its parent, neither scaled nor turned.
void ResetRectTransform(const Ref<SceneObject>& go);
/// In canvas units from the parent's pivot when it is local, otherwise in world units.
void SetPos_X(const Ref<SceneObject>& go, float value, bool isLocal);
void SetPos_Y(const Ref<SceneObject>& go, float value, bool isLocal);
/// Nothing changes: all lies on one plane.
inline void SetPos_Z(const Ref<SceneObject>&, float /*value*/, bool /*isLocal*/) {}
/// Makes up for the scale of the parent.
void SetWorldScaleByParent(const Ref<SceneObject>& go);

const std::string& ActiveScene();
inline bool IsScene(std::string_view name) { return ActiveScene() == name; }

}  // namespace Korvane::Utilities

/// The object's own component, made when it has none. Nothing for no object.
template <class T>
Ref<T> GetOrCreateComponent(const Ref<SceneObject>& go) {
    if (!go) return {};
    const Ref<T> found = go->Get<T>();
    return found ? found : go->Add<T>();
}
template <class T>
Ref<T> SafeGetComponent(const Ref<SceneObject>& go) {
    return go ? go->Get<T>() : Ref<T>();
}
/// A copy beside the original; nothing for no source.
Ref<SceneObject> Instantiate(const Ref<SceneObject>& source);
Ref<SceneObject> Instantiate(const Ref<SceneObject>& source, Vec2 position, float rotation);
