#pragma once

#include <type_traits>
#include <utility>

namespace engine {

class StaticBase {
public:
    StaticBase(const StaticBase&) = delete;
    StaticBase& operator=(const StaticBase&) = delete;

protected:
    StaticBase();
    virtual ~StaticBase();
    virtual void Reset() = 0;

private:
    friend void ResetStatics();
    StaticBase* next;
};

/// Puts every `Static` back to its first value. An `App` does it when it starts.
void ResetStatics();

/// A process-wide value that a fresh `App` finds as new: `Static<int> popupOrder{1};`. What can't be copied goes back
/// to its default. Declare it at namespace scope or as a static member, never inside a function.
template <class T>
class Static final : public StaticBase {
public:
    Static() = default;
    template <class... A>
        requires(sizeof...(A) > 0)
    explicit Static(A&&... args) : first(T(std::forward<A>(args)...)), value(first) {}

    T& Get() { return value; }
    T& operator*() { return value; }
    T* operator->() { return &value; }
    operator T&() { return value; }
    Static& operator=(T to) {
        value = std::move(to);
        return *this;
    }

private:
    static constexpr bool copies = std::is_copy_constructible_v<T> && std::is_copy_assignable_v<T>;
    struct Nothing {};

    void Reset() override {
        if constexpr (copies)
            value = first;
        else
            value = T();
    }

    [[no_unique_address]] std::conditional_t<copies, T, Nothing> first{};
    T value{};
};

}  // namespace engine
