#pragma once

#include <memory>
#include <string>

#include "base/Log.h"
#include "base/Static.h"
#include "base/TypeName.h"
#include "scene/Binding.h"

namespace engine {

// Every manager of the game is one of these, reached through `X::Instance()`. A manager that overrides OnCreate or
// OnDestroy calls that of its base first.

/// A manager that lives with its scene. The last one made wins, unless the layout marks it persistent: then the first
/// one stays and later ones go. A popup is one too: `class StoreController final : public Singleton<StoreController,
/// UIPopWindows>`.
template <class T, class Base = Component>
class Singleton : public Base {
public:
    Field<bool> IsPersistence{this, "IsPersistence", false};

    /// Absent between the end of one scene's manager and the next one.
    static Ref<T> Instance() { return m_Instance.Get(); }

    void OnCreate() override {
        if (IsPersistence && Instance()) {
            if (Instance().Get() != this) this->Owner().Destroy();
            return;
        }
        m_Instance = Ref<T>(static_cast<T*>(this));
        if (IsPersistence && !this->Owner().Parent()) this->Owner().SetPersistent();
    }
    void OnDestroy() override {}  // a Ref to the destroyed one reads as absent by itself

private:
    inline static Static<Ref<T>> m_Instance;
};

/// A manager that the first scene brings and that stays for the whole run. Later ones are refused.
template <class T>
class SingletonPersistent : public Component {
public:
    static Ref<T> Instance() { return instance.Get(); }
    static bool IsInstanced() { return bool(Instance()); }

    void OnCreate() override {
        if (!IsInstanced()) {
            instance = Ref<T>(static_cast<T*>(this));
        } else if (Instance().Get() != this) {
            Log::Error("Duplicate SingletonPersistent " + TypeName<T>() + " at go: " + Owner().Name() +
                       ". Origin go: " + Instance()->Owner().Name());
            Owner().Destroy();
            return;
        }
        // One below a parent lives only as long as its scene.
        if (!Owner().Parent()) Owner().SetPersistent();
    }

private:
    inline static Static<Ref<T>> instance;
};

/// A plain object, made at first use.
template <class T>
class SingletonTiny : public Referable {
public:
    static T& Instance() {
        if (!*instance) *instance = std::make_unique<T>();
        return **instance;
    }

private:
    inline static Static<std::unique_ptr<T>> instance;
};

}  // namespace engine
