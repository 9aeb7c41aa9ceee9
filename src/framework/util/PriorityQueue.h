#pragma once

#include <algorithm>
#include <functional>
#include <map>
#include <ranges>
#include <utility>

#include "engine/base/Error.h"

/// Gives values back by their priority, the smallest first, however they came.
template <class TPriority, class TValue, class Compare = std::less<TPriority>>
class PriorityQueue {
public:
    using Item = std::pair<const TPriority, TValue>;

    explicit PriorityQueue(Compare priorityComparer = {}) : items(std::move(priorityComparer)) {}

    void Push(const TPriority& priority, TValue value) { items.emplace(priority, std::move(value)); }
    /// These throw when there is none.
    const Item& Top() const {
        if (items.empty()) throw Error("The queue is empty");
        return *items.begin();
    }
    Item Pop() {
        Item top = Top();
        items.erase(items.begin());
        return top;
    }

    int Count() const { return static_cast<int>(items.size()); }
    void Clear() { items.clear(); }
    bool Contains(const TValue& value) const { return std::ranges::find(items, value, &Item::second) != items.end(); }
    /// One that equals the value. Says whether there was any, as the next one does.
    bool Remove(const TValue& value) {
        const auto found = std::ranges::find(items, value, &Item::second);
        if (found == items.end()) return false;
        items.erase(found);
        return true;
    }
    bool RemoveAtPriority(
        const TPriority& priority,
        const std::function<bool(const TValue&)>& shouldRemove = [](const TValue&) { return true; }) {
        return std::erase_if(items,
                             [&](const Item& item) { return item.first == priority && shouldRemove(item.second); }) > 0;
    }

    /// Without their priorities.
    auto Values() const { return std::views::values(items); }
    auto begin() const { return items.begin(); }
    auto end() const { return items.end(); }

private:
    std::multimap<TPriority, TValue, Compare> items;
};
