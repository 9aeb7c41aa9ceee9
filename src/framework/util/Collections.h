#pragma once

#include <algorithm>
#include <iterator>
#include <vector>

#include "engine/base/Random.h"
#include "framework/util/LogText.h"

namespace Korvane::Utilities {

/// For texts and lists.
bool IsValid(const auto& items) { return !std::empty(items); }
bool IsNullOrEmpty(const auto& items) { return std::empty(items); }

/// The element, or `defaultValue` when the index lies outside of the list.
template <class List, class T = typename List::value_type>
T Get(const List& items, int index, T defaultValue = {}) {
    return index >= 0 && index < std::ssize(items) ? items[static_cast<std::size_t>(index)] : defaultValue;
}

void ShuffleList(auto& list) { Random::Shuffle(list); }

/// Pages count from 0; beyond the last one there is nothing.
template <class T>
std::vector<T> GetElementsOfPage(const std::vector<T>& list, int pageIndex, int maxElementPerPage) {
    if (pageIndex < 0 || maxElementPerPage <= 0) {
        Log::Error(CreateLogContent({"Params invalid!", list.size(), pageIndex, maxElementPerPage}));
        return {};
    }
    const auto start = std::min(std::ssize(list), std::ptrdiff_t{pageIndex} * maxElementPerPage);
    const auto end = std::min(std::ssize(list), start + maxElementPerPage);
    return {list.begin() + start, list.begin() + end};
}

}  // namespace Korvane::Utilities
