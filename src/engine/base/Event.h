#pragma once

#include <algorithm>
#include <array>
#include <cstdint>
#include <cstring>
#include <functional>
#include <memory>
#include <vector>

#include "base/Ref.h"

namespace engine {

/// A list of handlers that `Raise` calls in the order of adding.
///
/// A handler that belongs to an owner is dropped when the owner is destroyed. `Raise` calls those that were there when
/// it began, so handlers may add and remove at will. What a handler throws stops the rest and reaches the raiser.
template <class... Args>
class Event {
public:
    using Id = std::uint64_t;

    template <class Owner, class Class, class Result, class... Params>
    Id Add(Owner* owner, Result (Class::*method)(Params...)) {
        return Insert(owner, KeyOf(method), [owner, method](Args... args) { (owner->*method)(args...); });
    }
    template <class Owner, class F>
    requires std::is_invocable_v<F&, Args...> Id Add(Owner* owner, F handler) {
        return Insert(owner, {}, std::move(handler));
    }
    /// For handlers that stay as long as the event does.
    template <class F>
    requires std::is_invocable_v<F&, Args...> Id Add(F handler) { return Insert(nullptr, {}, std::move(handler)); }

    /// The same arguments as `Add`. From now on nothing else is called: for what is wired again and again.
    template <class... Handler>
    Id Set(Handler... handler) {
        Clear();
        return Add(std::move(handler)...);
    }

    /// Takes the newest matching one away; removing an unknown one does nothing.
    template <class Owner, class Class, class Result, class... Params>
    void Remove(Owner* owner, Result (Class::*method)(Params...)) {
        const Referable* ownerPart = owner;
        EraseLast([&, key = KeyOf(method)](const Handler& h) { return h.owner == ownerPart && h.key == key; });
    }
    void Remove(Id id) {
        EraseLast([id](const Handler& h) { return h.id == id; });
    }
    void Clear() { handlers.reset(); }

    bool Empty() const {
        return !handlers ||
               std::none_of(handlers->begin(), handlers->end(), [](const Handler& h) { return h.IsLive(); });
    }

    void Raise(Args... args) {
        const std::shared_ptr<List> now = handlers;
        if (!now) return;
        for (const Handler& handler : *now)
            if (handler.IsLive()) handler.call(args...);
    }

private:
    using Key = std::array<char, 2 * sizeof(void*)>;  // the bytes of a method pointer
    struct Handler {
        Id id;
        const Referable* owner;
        LifePtr life;
        Key key;
        std::function<void(Args...)> call;

        bool IsLive() const { return !life || life.Is(Life::State::Live); }
    };
    using List = std::vector<Handler>;

    template <class Method>
    static Key KeyOf(Method method) {
        static_assert(sizeof method == sizeof(Key));
        Key key;
        std::memcpy(key.data(), &method, sizeof method);
        return key;
    }

    Id Insert(const Referable* owner, Key key, std::function<void(Args...)> call) {
        List& list = Writable();
        // Those whose owners went make room for new ones.
        if (list.size() == list.capacity()) std::erase_if(list, [](const Handler& h) { return !h.IsLive(); });
        list.push_back({++lastId, owner, owner ? owner->GetLife() : LifePtr(), key, std::move(call)});
        return lastId;
    }

    template <class Match>
    void EraseLast(Match match) {
        if (!handlers) return;
        const auto found = std::find_if(handlers->rbegin(), handlers->rend(), match);
        if (found == handlers->rend()) return;
        const auto index = handlers->rend() - found - 1;
        List& list = Writable();
        list.erase(list.begin() + index);
    }

    /// The list to change: a copy while a `Raise` still walks the old one.
    List& Writable() {
        if (!handlers)
            handlers = std::make_shared<List>();
        else if (handlers.use_count() > 1)
            handlers = std::make_shared<List>(*handlers);
        return *handlers;
    }

    std::shared_ptr<List> handlers;
    Id lastId = 0;
};

}  // namespace engine
