#pragma once

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Error.h"

/// The newest few of many: a stack that forgets its oldest element when it is full. A loop goes from the newest to the
/// oldest; indexes count from the oldest.
template <class T>
class LimitedStack {
public:
    explicit LimitedStack(int maxsize) : size(maxsize) {
        if (maxsize <= 0) throw Error("The MaxSize argument must be greater than 0");
    }

    int Count() const { return static_cast<int>(items.size()); }
    int MaxSize() const { return size; }
    /// An empty value where nothing was pushed yet.
    T operator[](int index) const {
        if (index < 0 || index >= size)
            throw Error("Index " + std::to_string(index) + " is out of range " + std::to_string(size - 1));
        return index < Count() ? items[static_cast<std::size_t>(index)] : T();
    }

    void Push(T item) {
        if (Count() == size) LeftShift();
        items.push_back(std::move(item));
    }
    /// Forgets the oldest.
    void LeftShift() {
        if (!items.empty()) items.erase(items.begin());
    }
    /// The newest; throws when there is none.
    const T& Peek() const {
        if (items.empty()) throw Error("The stack is empty");
        return items.back();
    }
    T Pop() {
        T newest = Peek();
        items.pop_back();
        return newest;
    }
    bool Contains(const T& item) const { return std::ranges::find(items, item) != items.end(); }
    void Clear() { items.clear(); }

    auto begin() const { return items.rbegin(); }
    auto end() const { return items.rend(); }

private:
    int size;
    std::vector<T> items;  // from the oldest
};
