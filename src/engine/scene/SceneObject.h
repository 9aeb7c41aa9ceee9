#pragma once

#include <array>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Geometry.h"
#include "scene/Component.h"

namespace engine {

/// What stays the same when an object gets another parent: its stored values, or its place on the screen.
enum class Keep { Local, World };

/// A named rectangle in the tree of the scene, with components that make it do something.
///
/// The scene owns it; everybody else holds a Ref. Its place is stored relative to the parent's rectangle (anchors, an
/// offset, a size beyond the anchors); size, positions and corners follow from that and are worked out when asked for.
/// Canvas units everywhere, except `Position` and `Corners`: those are world units, the same for all canvases.
class SceneObject final : public Referable {
public:
    /// An empty object of 100 x 100 in the middle of its parent, or at the root of the scene.
    static Ref<SceneObject> Make(std::string name, const Ref<SceneObject>& parent = {});
    /// A copy of the whole tree: rectangles, own flags, and the fields of the components. The rest starts anew.
    Ref<SceneObject> Clone(const Ref<SceneObject>& parent) const;
    Ref<SceneObject> Clone() const { return Clone(Parent()); }
    void Destroy();
    /// A root object that scene changes leave alone, with all below it.
    void SetPersistent();

    const std::string& Name() const { return name; }
    void SetName(std::string to) { name = std::move(to); }

    // The tree
    Ref<SceneObject> Parent() const { return parent; }
    void SetParent(const Ref<SceneObject>& to, Keep keep = Keep::Local);
    /// Those there are now; a copy, so that a loop may destroy and move them.
    std::vector<Ref<SceneObject>> Children() const;
    int ChildCount() const { return static_cast<int>(children.size()); }
    Ref<SceneObject> Child(int index) const;
    Ref<SceneObject> Child(std::string_view childName) const;
    /// Level by level, so the nearest object of that name wins; "a/b" is b below a.
    Ref<SceneObject> Find(std::string_view path) const;
    /// Its place among its siblings; later ones are drawn in front.
    int Index() const;
    void SetIndex(int to);
    void ToFront() { SetIndex(-1); }
    void ToBack() { SetIndex(0); }
    bool IsBelow(const SceneObject& other) const;

    // Shown and hidden
    bool IsActive() const { return active; }  ///< its own flag
    bool IsShown() const { return shown; }    ///< and all parents'
    void SetActive(bool on);

    // Components
    template <class T>
    Ref<T> Get() const {
        for (const auto& component : components)
            if (T* found = dynamic_cast<T*>(component.get())) return found;
        return {};
    }
    template <class T>
    Ref<T> Add() {
        return static_cast<T*>(&Attach(ComponentType::Of<T>()));
    }
    /// The object's own or the nearest below it, level by level, hidden ones too.
    template <class T>
    Ref<T> GetBelow() const;
    template <class T>
    std::vector<Ref<T>> AllBelow() const;
    /// The object's own or the nearest one above it.
    template <class T>
    Ref<T> GetAbove() const {
        for (const SceneObject* at = this; at; at = at->parent)
            if (Ref<T> found = at->Get<T>()) return found;
        return {};
    }
    void Remove(Component& component);

    // The rectangle as it is stored
    Vec2 AnchorMin() const { return anchorMin; }
    Vec2 AnchorMax() const { return anchorMax; }
    Vec2 Pivot() const { return pivot; }
    Vec2 AnchoredPosition() const { return anchoredPosition; }
    Vec2 SizeDelta() const { return sizeDelta; }
    Vec2 Scale() const { return scale; }
    float Rotation() const { return rotation; }  ///< degrees, against the clock
    void SetAnchors(Vec2 min, Vec2 max) {
        const bool changed = Place(anchorMin, min) | Place(anchorMax, max);
        if (changed) SizeChanged();
    }
    void SetPivot(Vec2 to) { Place(pivot, to); }
    void SetAnchoredPosition(Vec2 to) { Place(anchoredPosition, to); }
    void SetSizeDelta(Vec2 to) {
        if (Place(sizeDelta, to)) SizeChanged();
    }
    void SetScale(Vec2 to) { Place(scale, to); }
    void SetScale(float to) { SetScale({to, to}); }
    void SetRotation(float degrees) { Place(rotation, degrees); }

    /// Whether its rectangle stops taps. Not set, it does if a component of it handles them.
    std::optional<bool> Taps() const { return taps; }
    void SetTaps(std::optional<bool> on) { taps = on; }
    /// Whether nothing below it is seen or tapped outside its rectangle.
    bool Clips() const { return clips; }
    void SetClips(bool on) { clips = on; }

    // What follows from it; writing changes the stored values to match
    Vec2 Size() const { return Placed().size; }
    void SetSize(Vec2 to);
    Vec2 LocalPosition() const { return Placed().localPosition; }  ///< from the parent's pivot to its own
    void SetLocalPosition(Vec2 to);
    Vec2 Position() const;
    void SetPosition(Vec2 to);
    std::array<Vec2, 4> Corners() const;  ///< lower left, upper left, upper right, lower right
    /// Its rectangle around its own pivot.
    Rect LocalRect() const;
    /// From its own canvas units, counted from its pivot, to world units.
    const Matrix& ToWorld() const { return Placed().toWorld; }

    // For those who build and walk trees
    explicit SceneObject(std::string objectName);
    ~SceneObject() override;
    /// Takes a tree under construction in; nothing of it lives before `World::Plant`.
    SceneObject& Own(std::unique_ptr<SceneObject> child);
    Component& Attach(const ComponentType& type);
    /// Rectangles, own flags and members of the whole tree, without life.
    std::unique_ptr<SceneObject> Copy() const;
    const std::vector<std::unique_ptr<SceneObject>>& OwnChildren() const { return children; }
    const std::vector<std::unique_ptr<Component>>& Components() const { return components; }
    /// Said by a canvas: with none above it, it fills the screen.
    void SetCanvas() { isCanvas = true, Unplace(); }
    bool IsUnderCanvas() const { return Placed().underCanvas; }
    /// The derived values must be worked out anew, here and below.
    void Unplace() const;

private:
    friend class World;

    struct Derived {
        Matrix toWorld;
        Vec2 size, localPosition;
        bool underCanvas = false;
    };

    template <class T>
    bool Place(T& value, const T& to) {
        if (value == to) return false;
        value = to;
        Unplace();
        return true;
    }
    const Derived& Placed() const;
    void WorkOut() const;
    void ChildrenChanged();
    /// Boxes on it and around it go by its size.
    void SizeChanged();
    /// Takes it out of its parent's children, or out of the roots.
    std::unique_ptr<SceneObject> Release();
    std::vector<std::unique_ptr<SceneObject>>& Siblings() const;

    std::string name;
    SceneObject* parent = nullptr;
    std::vector<std::unique_ptr<SceneObject>> children;
    std::vector<std::unique_ptr<Component>> components;

    Vec2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f}, pivot{0.5f, 0.5f};
    Vec2 anchoredPosition, sizeDelta{100, 100}, scale{1, 1};
    float rotation = 0;

    mutable Derived derived;
    mutable bool placed = false;  // `derived` holds; then it holds for all above, too
    bool isCanvas = false, hasArranger = false;
    bool planted = false;  // part of the scene, no longer under construction
    bool active = true, shown = false;
    bool persistent = false;
    bool clips = false;
    std::optional<bool> taps;
};

/// Walks a tree level by level, the object itself first, until `visit` answers true.
template <class Visit>
bool LevelByLevel(const SceneObject& root, Visit visit) {
    std::vector<const SceneObject*> level{&root}, next;
    while (!level.empty()) {
        for (const SceneObject* object : level) {
            if (visit(*object)) return true;
            for (const auto& child : object->OwnChildren()) next.push_back(child.get());
        }
        level.swap(next);
        next.clear();
    }
    return false;
}

template <class T>
Ref<T> SceneObject::GetBelow() const {
    Ref<T> found;
    LevelByLevel(*this, [&](const SceneObject& object) { return bool(found = object.Get<T>()); });
    return found;
}

template <class T>
std::vector<Ref<T>> SceneObject::AllBelow() const {
    std::vector<Ref<T>> all;
    const auto collect = [&all](const auto& self, const SceneObject& object) -> void {
        for (const auto& component : object.components)
            if (T* found = dynamic_cast<T*>(component.get())) all.push_back(found);
        for (const auto& child : object.children) self(self, *child);
    };
    collect(collect, *this);
    return all;
}

}  // namespace engine
