#pragma once

#include <algorithm>
#include <functional>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/base/Error.h"
#include "framework/util/Objects.h"

namespace Korvane {

/// Things that are used again and again, such as the coins that fly in a level: `Pick` hands out an idle one, `Return`
/// takes it back. The pool grows when it knows how to make more.
template <class T>
class Pool {
public:
    /// Makes a new item that is like the given one.
    using CreateIdleItemMethod = std::function<T(const T& busyingItem)>;

    /// Never grows.
    explicit Pool(std::vector<T> items) : Pool(std::move(items), nullptr) {}
    /// New items are like the first busy one, or, when it is no single type, like each of the given ones in turn.
    /// `preCloneCount` says how many there are of each from the start.
    Pool(std::vector<T> items, CreateIdleItemMethod clone, bool isSingleType = true, int preCloneCount = 1)
        : cloneMethod(std::move(clone)), idle(std::move(items)) {
        if (idle.empty()) throw Error("Not has any items!");
        const std::vector<T> given = idle;
        for (int round = 1; round < preCloneCount; ++round)
            for (const T& item : given) idle.push_back(cloneMethod(item));
        if (!isSingleType) originItems = given;
    }

    /// Grows by copies of the objects if it is to.
    Pool(bool isUseDefaultCreateMethod, std::vector<T> items)
        : Pool(std::move(items), isUseDefaultCreateMethod ? CreateIdlePoolItemMethodDefault : nullptr) {}

    bool IsAvailable() const { return !idle.empty(); }

    /// An empty value when all are busy and the pool can't grow.
    T Pick() {
        if (idle.empty()) {
            if (!cloneMethod) return T();
            idle.push_back(
                cloneMethod(originItems.empty() ? busy.front() : originItems[busy.size() % originItems.size()]));
        }
        busy.push_back(std::move(idle.front()));
        idle.erase(idle.begin());
        return busy.back();
    }

    void Return(T item) {
        const auto found = std::ranges::find(busy, item);
        if (found != busy.end()) busy.erase(found);
        idle.push_back(std::move(item));
    }
    void ReturnAll() {
        idle.insert(idle.end(), busy.begin(), busy.end());
        busy.clear();
    }

    /// For scene objects and components: a copy of the object, in the same place and hidden.
    static T CreateIdlePoolItemMethodDefault(const T& busying) {
        if constexpr (std::is_same_v<T, Ref<SceneObject>>) {
            const Ref<SceneObject> copy = Utilities::InstantiateFarFromHome(busying);
            copy->SetActive(false);
            copy->SetPosition(busying->Position());
            return copy;
        } else {
            using Part = std::remove_reference_t<decltype(*busying)>;
            return Pool<Ref<SceneObject>>::CreateIdlePoolItemMethodDefault(&busying->Owner())->template Get<Part>();
        }
    }

private:
    CreateIdleItemMethod cloneMethod;
    std::vector<T> originItems, idle, busy;
};

}  // namespace Korvane
