#pragma once

#include <cstddef>
#include <cstdint>
#include <type_traits>
#include <typeinfo>
#include <utility>

namespace engine {

/// What all references to one target share; it stays for as long as one of them is held.
class Life {
public:
    enum class State : std::uint8_t {
        Live,
        Destroyed,  // reads as absent, though the memory lives to the end of the frame
        Gone
    };

    State state = State::Live;

    void Hold() { ++holders; }
    void Release() {
        if (--holders == 0) Free();
    }

private:
    void Free();  // apart, so that the compiler doesn't suspect each place that lets go of one

    std::uint32_t holders = 0;
};

/// A counted pointer to a Life. One thread only, like everything in the game.
class LifePtr {
public:
    LifePtr() = default;
    explicit LifePtr(Life* held) : life(held) {
        if (life) life->Hold();
    }
    LifePtr(const LifePtr& other) : LifePtr(other.life) {}
    LifePtr(LifePtr&& other) noexcept : life(std::exchange(other.life, nullptr)) {}
    LifePtr& operator=(LifePtr other) noexcept {
        std::swap(life, other.life);
        return *this;
    }
    ~LifePtr() {
        if (life) life->Release();
    }

    bool Is(Life::State state) const { return life && life->state == state; }
    explicit operator bool() const { return life != nullptr; }
    Life* operator->() const { return life; }

private:
    Life* life = nullptr;
};

/// Something that a Ref can point to. Scene objects and components are; a plain manager that subscribes to events
/// derives from it too, so that its subscriptions end with it.
class Referable {
public:
    Referable() : life(new Life) {}
    Referable(const Referable&) : Referable() {}
    Referable& operator=(const Referable&) { return *this; }
    virtual ~Referable() { life->state = Life::State::Gone; }

    const LifePtr& GetLife() const { return life; }
    bool IsDestroyed() const { return !life.Is(Life::State::Live); }

protected:
    /// From now on every Ref reads as absent.
    void MarkDestroyed() { life->state = Life::State::Destroyed; }

private:
    LifePtr life;
};

[[noreturn]] void ThrowAbsent(const char* typeName);

/// A weak reference: `if (r) r->Close();`. It reads as absent from the moment its target is destroyed, and using an
/// absent one throws instead of crashing.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* to) : target(to), life(to ? to->GetLife() : LifePtr()) {}
    template <class U>
        requires(!std::is_same_v<U, T> && std::is_convertible_v<U*, T*>)
    Ref(const Ref<U>& other) : Ref(static_cast<T*>(other.Get())) {}

    T* Get() const { return life.Is(Life::State::Live) ? target : nullptr; }
    explicit operator bool() const { return Get() != nullptr; }
    T& operator*() const { return *Checked(); }
    T* operator->() const { return Checked(); }

    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }

private:
    T* Checked() const {
        if (!*this) ThrowAbsent(typeid(T).name());
        return target;
    }

    T* target = nullptr;
    LifePtr life;
};

}  // namespace engine
