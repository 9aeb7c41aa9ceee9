#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "base/Ref.h"
#include "base/TypeName.h"
#include "scene/Routine.h"

namespace engine {

class Binding;
class Drawable;
class SceneObject;
struct ComponentType;

/// A piece of behaviour on a scene object. Derive from it, override the hooks that are needed (as public members) and
/// name the class once in its .cpp with ENGINE_COMPONENT, so that layouts know it.
///
/// Hooks run in this order: OnCreate and OnEnable when the object is first shown, OnStart before the first update,
/// then the updates, OnDisable and OnEnable as it is hidden and shown, OnDisable and OnDestroy in the end.
class Component : public Referable {
public:
    Component() = default;
    Component(const Component&) = delete;
    Component& operator=(const Component&) = delete;

    /// The object it sits on. Not yet there in the constructor.
    SceneObject& Owner() const { return *owner; }
    const ComponentType& Type() const { return *type; }

    /// Its own switch. Without it no updates, no drawing and no taps; its routines go on.
    bool IsEnabled() const { return enabled; }
    void SetEnabled(bool on);
    /// Enabled, on an object that is shown.
    bool IsAwake() const { return awake; }

    /// Starts a routine and runs its first step. It ends with this component and when the object is hidden.
    RoutineHandle Run(Routine routine);
    /// The same, with the handle filled before the first step, so that code which the step calls can stop it.
    void Run(RoutineHandle& handle, Routine routine);
    void Stop(RoutineHandle& handle);
    void StopRoutines();

    /// As soon as it sits on its object, which may be long before it is created: only for what layout and drawing must
    /// know of its object.
    virtual void OnAttach() {}
    virtual void OnCreate() {}
    virtual void OnEnable() {}
    virtual void OnStart() {}
    virtual void OnFixedUpdate() {}
    virtual void OnUpdate() {}
    /// For what moves by itself, like skeletons and particles: after the game's updates, routines and tweens.
    virtual void OnAnimate() {}
    virtual void OnLateUpdate() {}
    virtual void OnDisable() {}
    virtual void OnDestroy() {}

    /// The members that a layout fills, in the order of declaration.
    const std::vector<Binding*>& Bindings() const { return bindings; }

private:
    friend class Binding;
    friend class SceneObject;
    friend class World;

    SceneObject* owner = nullptr;
    const ComponentType* type = nullptr;
    std::vector<Binding*> bindings;
    bool enabled = true;
    bool created = false, started = false, awake = false;
    bool hasRun = false;  // it has started a routine
};

/// What is known of a component class: its name, how to make one, and which per-frame hooks it has. A class without
/// OnUpdate costs nothing per frame.
struct ComponentType {
    std::string name;
    std::unique_ptr<Component> (*make)();
    bool starts, updates, animates, lateUpdates, fixedUpdates;
    Drawable* (*drawable)(Component&);  // none for a class that draws nothing

    template <class T>
    static const ComponentType& Of() {
        using Hook = void (Component::*)();  // what a hook that nobody overrides has as its type
        static const ComponentType type{TypeName<T>(),
                                        []() -> std::unique_ptr<Component> {
                                            if constexpr (std::is_default_constructible_v<T>)
                                                return std::make_unique<T>();
                                            else
                                                return nullptr;
                                        },
                                        !std::is_same_v<decltype(&T::OnStart), Hook>,
                                        !std::is_same_v<decltype(&T::OnUpdate), Hook>,
                                        !std::is_same_v<decltype(&T::OnAnimate), Hook>,
                                        !std::is_same_v<decltype(&T::OnLateUpdate), Hook>,
                                        !std::is_same_v<decltype(&T::OnFixedUpdate), Hook>,
                                        AsDrawable<T>()};
        return type;
    }

    /// By the name that layouts use, which is without its namespace; none when unknown.
    static const ComponentType* Named(std::string_view name);
    static std::vector<std::string_view> Names();
    static bool Register(const char* name, const ComponentType& type);

private:
    template <class T>
    static constexpr auto AsDrawable() -> Drawable* (*)(Component&) {
        if constexpr (std::is_base_of_v<Drawable, T>)
            return [](Component& component) -> Drawable* { return static_cast<T*>(&component); };
        else
            return nullptr;
    }
};

#define ENGINE_COMPONENT_JOIN(a, b) a##b
#define ENGINE_COMPONENT_AT(Class, place)                                         \
    [[maybe_unused]] static const bool ENGINE_COMPONENT_JOIN(registered, place) = \
        ::engine::ComponentType::Register(#Class, ::engine::ComponentType::Of<Class>())
/// Makes a component class known to layouts. Stands in its .cpp, once.
#define ENGINE_COMPONENT(Class) ENGINE_COMPONENT_AT(Class, __COUNTER__)

}  // namespace engine
