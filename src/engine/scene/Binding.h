#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "base/Error.h"
#include "scene/Component.h"
#include "scene/FieldText.h"
#include "scene/SceneObject.h"

namespace engine {

class Template;

/// A member of a component that its layout fills: see Child, Children and Field.
class Binding {
public:
    Binding(Component* owner, const char* memberName);
    Binding(const Binding&) = delete;
    Binding& operator=(const Binding&) = delete;
    virtual ~Binding() = default;

    const char* Name() const { return name; }
    /// Takes the attribute of the layout. Throws when the text makes no sense.
    virtual void Read(std::string_view text) = 0;
    /// Takes over what `original` was given; both are the same member of the same class.
    virtual void CopyFrom(const Binding& original) = 0;
    /// Looks for what it stands for, once the whole tree is there.
    virtual void Resolve(const Component&) {}

private:
    const char* name;
};

/// Gives the member of that name its value, as a layout does. Says whether there is one; throws when the text makes no
/// sense.
bool ReadMember(Component& component, std::string_view name, std::string_view text);

enum Need { Required, Optional };

/// Finds `T` on an object of a tree: a component, the object itself, or (elsewhere) an item template of its layout.
template <class T>
struct Part {
    static T* On(const SceneObject& object) { return object.Get<T>().Get(); }
    /// The nearest object of that name that has it; "." is `from` itself.
    static T* Below(const SceneObject& from, const std::string& path);
};
template <>
struct Part<SceneObject> {
    static SceneObject* On(const SceneObject& object) { return const_cast<SceneObject*>(&object); }
    static SceneObject* Below(const SceneObject& from, const std::string& path) {
        return path == "." ? On(from) : from.Find(path).Get();
    }
};
/// An `item` of the layout, the nearest of that name.
template <>
struct Part<Template> {
    static Template* Below(const SceneObject& from, const std::string& path);
};
template <class T>
T* Part<T>::Below(const SceneObject& from, const std::string& path) {
    const SceneObject* object = Part<SceneObject>::Below(from, path);
    return object ? On(*object) : nullptr;
}

[[noreturn]] void ThrowMissingChild(const Component& owner, const std::string& path, const std::string& type);

/// A pointer to a part of the same tree. Unlike a Ref it still reaches its target after both were destroyed, to the end
/// of the frame, so that a popup may run its closing steps.
template <class T>
class PartPtr {
public:
    PartPtr() = default;
    explicit PartPtr(T* to) : target(to), life(to ? to->GetLife() : LifePtr()) {}

    T* Get() const { return life && !life.Is(Life::State::Gone) ? target : nullptr; }
    explicit operator bool() const { return Get() != nullptr; }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (T* found = Get()) return *found;
        ThrowAbsent(typeid(T).name());
    }
    operator Ref<T>() const { return Get(); }

private:
    T* target = nullptr;
    LifePtr life;
};

/// A widget or object below the component, by name: `Child<Button> btnYes{this, "btnYes"};`. The layout may give
/// another path for it. Without it the screen can't be made, unless it is Optional.
template <class T>
class Child final : public Binding, public PartPtr<T> {
public:
    Child(Component* owner, const char* childName, Need childNeed = Required)
        : Binding(owner, childName), path(childName), need(childNeed) {}

    void Read(std::string_view text) override { path = text; }
    void CopyFrom(const Binding& original) override { path = static_cast<const Child&>(original).path; }
    void Resolve(const Component& owner) override {
        T* found = Part<T>::Below(owner.Owner(), path);
        if (!found && need == Required) ThrowMissingChild(owner, path, TypeName<T>());
        static_cast<PartPtr<T>&>(*this) = PartPtr<T>(found);
    }

private:
    std::string path;
    Need need;
};

/// The direct children of a named object that have a `T`, or several named ones: "a b c" in the layout.
template <class T>
class Children final : public Binding {
public:
    Children(Component* owner, const char* parentName, Need childNeed = Required)
        : Binding(owner, parentName), paths(parentName), need(childNeed) {}

    void Read(std::string_view text) override { paths = text; }
    void CopyFrom(const Binding& original) override { paths = static_cast<const Children&>(original).paths; }
    void Resolve(const Component& owner) override {
        parts.clear();
        if (paths.find(' ') == std::string::npos) {
            const SceneObject* parent = Part<SceneObject>::Below(owner.Owner(), paths);
            if (!parent && need == Required) ThrowMissingChild(owner, paths, "parent of " + TypeName<T>());
            if (parent) {
                for (const auto& child : parent->OwnChildren())
                    if (T* found = Part<T>::On(*child)) parts.emplace_back(found);
            }
            return;
        }
        for (const std::string_view path : Words(paths)) {
            if (T* found = Part<T>::Below(owner.Owner(), std::string(path)))
                parts.emplace_back(found);
            else if (need == Required)
                ThrowMissingChild(owner, std::string(path), TypeName<T>());
        }
    }

    int Count() const { return static_cast<int>(parts.size()); }
    const PartPtr<T>& operator[](int index) const { return parts.at(static_cast<std::size_t>(index)); }
    auto begin() const { return parts.begin(); }
    auto end() const { return parts.end(); }

private:
    std::string paths;
    Need need;
    std::vector<PartPtr<T>> parts;
};

/// A value that the layout may set: `Field<float> timeTween{this, "timeTween", 1.0f};`. Copies of an object take it
/// over.
template <class T>
class Field final : public Binding {
public:
    Field(Component* owner, const char* fieldName, T initial = {})
        : Binding(owner, fieldName), value(std::move(initial)) {}

    void Read(std::string_view text) override { FieldText<T>::Read(text, value); }
    void CopyFrom(const Binding& original) override { value = static_cast<const Field&>(original).value; }

    const T& Get() const { return value; }
    T& Get() { return value; }
    operator const T&() const { return value; }
    T* operator->() { return &value; }
    const T* operator->() const { return &value; }
    T& operator*() { return value; }
    const T& operator*() const { return value; }
    Field& operator=(T to) {
        value = std::move(to);
        return *this;
    }

private:
    T value;
};

/// All attributes of the layout that name no other member: `FreeAttributes states{this};` for `hide="pop-out"`.
class FreeAttributes final : public Binding {
public:
    explicit FreeAttributes(Component* owner) : Binding(owner, "") {}

    void Read(std::string_view) override {}
    void Read(std::string_view attribute, std::string_view text);
    void CopyFrom(const Binding& original) override;

    auto begin() const { return all.begin(); }
    auto end() const { return all.end(); }

private:
    std::vector<std::pair<std::string, std::string>> all;  // in the order of the layout
};

}  // namespace engine
