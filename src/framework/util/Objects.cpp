/*
 * Small helpers for scene objects: showing, destroying, placing, copying and walking through them.
 * Those at the top accept a missing object, while most of the later ones use it unchecked and need
 * a real one. The setters for one coordinate read the position and write it back with the other
 * coordinate unchanged.
 */
#include "framework/util/Objects.h"

#include "engine/base/Log.h"
#include "engine/scene/Scenes.h"

namespace Korvane::Utilities {

void CheckAndActiveGo(const Ref<SceneObject>& go, bool active) {
    if (go) go->SetActive(active);
}

void SafeDestroy(const Ref<SceneObject>& go) {
    if (go) Destroy(go);
}

void SetAnchoredPos_X(const Ref<SceneObject>& go, float value) {
    if (go) go->SetAnchoredPosition({value, go->AnchoredPosition().y});
}

void SetAnchoredPos_Y(const Ref<SceneObject>& go, float value) {
    if (go) go->SetAnchoredPosition({go->AnchoredPosition().x, value});
}

Routine DestroyAllChilds_CRT(Ref<SceneObject> go) {
    // It takes the child at index 0 each time, so the loop goes on until destroyed children have
    // left the list. The parent is tested again after each frame.
    while (go && go->ChildCount() > 0) {
        go->Child(0)->Destroy();
        co_await NextFrame();
    }
}

std::string RootNameGo(const Ref<SceneObject>& go) {
    std::string names;
    for (Ref<SceneObject> at = go; at; at = at->Parent()) names += at->Name() + " < ";
    return names;
}

Ref<SceneObject> CreateRectTransformGo(const std::string& name, const Ref<SceneObject>& parent) {
    if (!parent) {
        Log::Error("(CreateRectTransformGo) Parent is null!");
        return {};
    }
    // A second call with the same name gives the same child, not a duplicate.
    const Ref<SceneObject> there = parent->Child(name);
    return there ? there : SceneObject::Make(name, parent);
}

Ref<SceneObject> InstantiateFarFromHome(const Ref<SceneObject>& go) {
    const Ref<SceneObject> copy = go->Clone();
    // The pool's default copy method starts from this, then hides the copy and moves it back to
    // the place of the original.
    copy->SetRotation(0);
    copy->SetPosition({100, 100});
    return copy;
}

Ref<SceneObject> FirstChild(const Ref<SceneObject>& go) { return go->Child(0); }
// Without children this asks for index -1 and relies on `Child` giving none for it.
Ref<SceneObject> LastChild(const Ref<SceneObject>& go) { return go->Child(go->ChildCount() - 1); }

bool TraverseDFS(const Ref<SceneObject>& root, const std::function<bool(const Ref<SceneObject>&)>& callback) {
    // One false ends the whole walk, as every level above passes it on: when it comes from a
    // grandchild, the siblings of its parent are not visited either.
    if (!callback(root)) return false;
    for (const Ref<SceneObject>& child : root->Children())
        if (!TraverseDFS(child, callback)) return false;
    return true;
}

void ResetRectTransform(const Ref<SceneObject>& go) {
    constexpr Vec2 middle{0.5f, 0.5f};
    go->SetAnchors(middle, middle);
    go->SetPivot(middle);
    go->SetScale(1);
    go->SetRotation(0);
    go->SetSizeDelta({100, 100});
    go->SetLocalPosition({});
}

// Reading and writing have to use the same space. A world y written back as a local one would
// shift the object along the axis that should stay.
static Vec2 PositionOf(const SceneObject& object, bool isLocal) {
    return isLocal ? object.LocalPosition() : object.Position();
}

static void Place(SceneObject& object, Vec2 at, bool isLocal) {
    if (isLocal)
        object.SetLocalPosition(at);
    else
        object.SetPosition(at);
}

void SetPos_X(const Ref<SceneObject>& go, float value, bool isLocal) {
    Place(*go, {value, PositionOf(*go, isLocal).y}, isLocal);
}

void SetPos_Y(const Ref<SceneObject>& go, float value, bool isLocal) {
    Place(*go, {PositionOf(*go, isLocal).x, value}, isLocal);
}

void SetWorldScaleByParent(const Ref<SceneObject>& go) {
    const Vec2 own = go->Scale(), above = go->Parent()->Scale();
    // A scale of 2 under a parent of 4 becomes 0.5, which the parent brings back to 2. Only the
    // direct parent counts, it must exist with a scale other than zero, and a second call divides
    // again.
    go->SetScale({own.x / above.x, own.y / above.y});
}

const std::string& ActiveScene() { return Scenes::Active(); }

}  // namespace Korvane::Utilities

Ref<SceneObject> Instantiate(const Ref<SceneObject>& source) { return source ? source->Clone() : nullptr; }

Ref<SceneObject> Instantiate(const Ref<SceneObject>& source, Vec2 position, float rotation) {
    const auto copy = Instantiate(source);
    if (!copy) return copy;
    copy->SetLocalPosition(position);
    copy->SetRotation(rotation);
    return copy;
}
