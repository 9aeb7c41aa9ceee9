/*
 * Builds, copies, rearranges and tears down trees of scene objects. A parent owns its children and
 * the world owns the roots, so a move is a Release from one list followed by Own or a push into
 * the roots. Trees are put together without life through Attach and Own, and become part of the
 * scene when the world plants them. From then on changes are passed to the world, which is asked
 * to refresh what is shown and to arrange boxes anew.
 */
#include "scene/SceneObject.h"

#include <algorithm>

#include "base/Error.h"
#include "scene/Binding.h"
#include "scene/World.h"

namespace engine {

SceneObject::SceneObject(std::string objectName) : name(std::move(objectName)) {}
SceneObject::~SceneObject() = default;

Ref<SceneObject> SceneObject::Make(std::string name, const Ref<SceneObject>& parent) {
    return World::Current().Plant(std::make_unique<SceneObject>(std::move(name)), parent.Get(), "");
}

Ref<SceneObject> SceneObject::Clone(const Ref<SceneObject>& to) const {
    return World::Current().Plant(Copy(), to.Get(), name);
}

// The copy isn't planted, so Attach makes its components here without resolving their bindings or
// waking them.
std::unique_ptr<SceneObject> SceneObject::Copy() const {
    auto copy = std::make_unique<SceneObject>(name);
    copy->anchorMin = anchorMin, copy->anchorMax = anchorMax, copy->pivot = pivot;
    copy->anchoredPosition = anchoredPosition, copy->sizeDelta = sizeDelta;
    copy->scale = scale, copy->rotation = rotation, copy->active = active;
    for (const auto& component : components) {
        Component& added = copy->Attach(component->Type());
        added.enabled = component->enabled;
        // Matched by position: this relies on two components of one type having registered the
        // same bindings in the same order.
        for (std::size_t i = 0; i < added.bindings.size(); ++i) added.bindings[i]->CopyFrom(*component->bindings[i]);
    }
    copy->taps = taps, copy->clips = clips;  // after the components, which have their own idea of it
    for (const auto& child : children) copy->Own(child->Copy());
    return copy;
}

void SceneObject::Destroy() {
    if (IsDestroyed()) return;
    World& world = World::Current();
    // The parent stays known: closing steps may still ask where a part of it stood.
    std::unique_ptr<SceneObject> tree = Release();
    // Collected while the tree is walked, so that the later steps need neither the tree nor its
    // lists, which a leaving component might change.
    std::vector<Component*> below;
    const auto mark = [&below](const auto& self, SceneObject& object) -> void {
        object.MarkDestroyed();
        object.shown = false;
        for (const auto& component : object.components) below.push_back(component.get());
        for (const auto& child : object.children) self(self, *child);
    };
    mark(mark, *this);
    // The whole tree is marked before the first component leaves, so code that runs then sees all
    // of it as destroyed, not one half still alive.
    for (Component* component : below) component->MarkDestroyed();
    world.Retire(std::move(tree));
    // These are plain pointers into a tree that was handed over one line above, so Retire has to
    // keep it alive until this loop is through.
    for (Component* component : below) world.Leave(*component);
}

void SceneObject::SetPersistent() {
    if (parent) throw Error("\"" + name + "\" can't stay through scene changes, since it is no root object");
    persistent = true;
}

// An object under construction has no parent either and gets the roots, where it isn't found. That
// is why Release can give null and Index -1.
std::vector<std::unique_ptr<SceneObject>>& SceneObject::Siblings() const {
    return parent ? parent->children : World::Current().roots;
}

// Leaves `parent` pointing at the old one; whoever puts the object elsewhere must set it.
std::unique_ptr<SceneObject> SceneObject::Release() {
    auto& siblings = Siblings();
    const auto found =
        std::find_if(siblings.begin(), siblings.end(), [this](const auto& each) { return each.get() == this; });
    if (found == siblings.end()) return nullptr;
    std::unique_ptr<SceneObject> own = std::move(*found);
    siblings.erase(found);
    if (parent) parent->ChildrenChanged();
    return own;
}

SceneObject& SceneObject::Own(std::unique_ptr<SceneObject> child) {
    child->parent = this;
    // Its derived values were relative to another parent, or to none.
    child->Unplace();
    children.push_back(std::move(child));
    ChildrenChanged();
    return *children.back();
}

void SceneObject::ChildrenChanged() {
    // `hasArranger` only spares the search. It stays set when the arranger is removed, and the
    // cast below then finds nothing.
    if (!hasArranger || !planted) return;
    for (const auto& component : components)
        if (auto* arranger = dynamic_cast<Arranger*>(component.get())) World::Current().AskForArrange(*arranger);
}

void SceneObject::SizeChanged() {
    ChildrenChanged();
    if (parent) parent->ChildrenChanged();
}

void SceneObject::SetParent(const Ref<SceneObject>& to, Keep keep) {
    if (IsDestroyed()) return;
    // Without this an object could end up owning itself in a ring that no root leads to.
    if (to && (to == this || to->IsBelow(*this))) throw Error("\"" + name + "\" can't go below itself");
    // A copy, not a reference: ToWorld hands out the cached matrix, which is worked out anew under
    // the new parent.
    const Matrix before = ToWorld();
    std::unique_ptr<SceneObject> own = Release();
    if (to) {
        to->Own(std::move(own));
    } else {
        parent = nullptr;
        Unplace();
        World::Current().roots.push_back(std::move(own));
    }
    if (keep == Keep::World) {
        // Solves parent * local = before for local, then takes it apart into rotation, scale and
        // position. With a = 0, b = 2, c = -3, d = 0 the angle is 90 degrees, the width 2 and the
        // height 6 / 2 = 3. A mirrored matrix gives a negative height, and a width of 0 is kept
        // from dividing. Skew can't be stored and is lost.
        const Matrix local = (parent ? parent->ToWorld().Inverse() : Matrix()) * before;
        SetRotation(std::atan2(local.b, local.a) * 57.29577951308232f);
        const float width = std::hypot(local.a, local.b);
        SetScale({width, width == 0 ? 0 : (local.a * local.d - local.b * local.c) / width});
        SetLocalPosition({local.tx, local.ty});
    }
    // Whether it is shown depends on the flags of its new parents.
    World::Current().Refresh(*this);
}

std::vector<Ref<SceneObject>> SceneObject::Children() const {
    std::vector<Ref<SceneObject>> all;
    all.reserve(children.size());
    for (const auto& child : children) all.emplace_back(child.get());
    return all;
}

Ref<SceneObject> SceneObject::Child(int index) const {
    return index >= 0 && index < ChildCount() ? children[static_cast<std::size_t>(index)].get() : nullptr;
}

Ref<SceneObject> SceneObject::Child(std::string_view childName) const {
    for (const auto& child : children)
        if (child->name == childName) return child.get();
    return {};
}

// For "a/b" it takes the nearest "a" below this object, then looks for "b" at any depth below that
// one. The choice of "a" is final: if it has no "b", the result is empty even when another "a" has
// one. The object itself doesn't count.
Ref<SceneObject> SceneObject::Find(std::string_view path) const {
    const std::size_t slash = path.find('/');
    const std::string_view first = path.substr(0, slash);
    Ref<SceneObject> found;
    LevelByLevel(*this, [&](const SceneObject& object) {
        if (&object != this && object.name == first) found = const_cast<SceneObject*>(&object);
        return bool(found);
    });
    return slash == path.npos || !found ? found : found->Find(path.substr(slash + 1));
}

int SceneObject::Index() const {
    const auto& siblings = Siblings();
    const auto found =
        std::find_if(siblings.begin(), siblings.end(), [this](const auto& each) { return each.get() == this; });
    return found == siblings.end() ? -1 : static_cast<int>(found - siblings.begin());
}

void SceneObject::SetIndex(int to) {
    const int from = Index();
    if (from < 0) return;
    auto& siblings = Siblings();
    const int last = static_cast<int>(siblings.size()) - 1;
    // Negative means last, and too large is cut to last.
    to = to < 0 ? last : std::min(to, last);
    const auto at = [&](int index) { return siblings.begin() + index; };
    // Rotating shifts those in between by one and keeps their order. With A B C D, moving A from 0
    // to 2 gives B C A D; moving D from 3 to 1 gives A D B C.
    if (from < to) std::rotate(at(from), at(from + 1), at(to + 1));
    if (to < from) std::rotate(at(to), at(from), at(from + 1));
    if (from != to && parent) parent->ChildrenChanged();
}

bool SceneObject::IsBelow(const SceneObject& other) const {
    for (const SceneObject* at = parent; at; at = at->parent)
        if (at == &other) return true;
    return false;
}

void SceneObject::SetActive(bool on) {
    if (active == on) return;
    active = on;
    // Under construction the flag is just stored.
    if (!planted || IsDestroyed()) return;
    if (parent) parent->ChildrenChanged();
    World::Current().Refresh(*this);
}

Component& SceneObject::Attach(const ComponentType& type) {
    std::unique_ptr<Component> made = type.make();
    if (!made) throw Error(type.name + " can't be made without arguments");
    Component& component = *made;
    // Owner and type are set before OnAttach, so that it can use them.
    component.owner = this;
    component.type = &type;
    component.OnAttach();
    if (planted)
        for (Binding* binding : component.bindings) binding->Resolve(component);
    // In the list before Create and Wake, so code that runs there already finds it with Get. The
    // reference outlasts growth of the list, since the list holds pointers.
    components.push_back(std::move(made));
    if (auto* arranger = dynamic_cast<Arranger*>(&component)) {
        hasArranger = true;
        if (planted) World::Current().AskForArrange(*arranger);
    }
    if (planted && shown) {
        World::Current().Create(component);
        World::Current().Wake(component);
    }
    return component;
}

// A component of another object is left alone. As in Destroy, it is marked first and must outlive
// Retire, because Leave still uses it.
void SceneObject::Remove(Component& component) {
    const auto found =
        std::find_if(components.begin(), components.end(), [&](const auto& each) { return each.get() == &component; });
    if (found == components.end()) return;
    std::unique_ptr<Component> own = std::move(*found);
    components.erase(found);
    own->MarkDestroyed();
    World::Current().Retire(std::move(own));
    World::Current().Leave(component);
}

}  // namespace engine
