#pragma once

#include <algorithm>
#include <iterator>
#include <memory>
#include <numeric>
#include <utility>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Random.h"
#include "engine/scene/Routine.h"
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

/// Where the item stands first, -1 when it doesn't.
int FindIndex(const auto& content, const auto& item) {
    const auto found = std::ranges::find(content, item);
    return found == std::end(content) ? -1 : static_cast<int>(std::distance(std::begin(content), found));
}

/// Nothing when one of the places doesn't exist.
void Swap(auto& list, int index1, int index2) {
    const auto exists = [&](int index) { return index >= 0 && index < std::ssize(list); };
    if (exists(index1) && exists(index2)) std::swap(*std::next(list.begin(), index1), *std::next(list.begin(), index2));
}

void ShuffleList(auto& list) { Random::Shuffle(list); }
/// The same, one exchange a frame.
template <class List>
Routine ShuffleList_CRT(std::shared_ptr<List> list) {
    for (int left = static_cast<int>(list->size()); left > 1; --left) {
        Swap(*list, left - 1, Random::Range(0, left - 1));
        co_await NextFrame();
    }
}

auto ToList(const auto& arr) { return std::vector(std::begin(arr), std::end(arr)); }

/// Whether both are as long and the first holds all that the second does, in any order. Empty ones equal only
/// themselves.
bool ListEquals(const auto& list, const auto& arr) {
    if (static_cast<const void*>(&list) == &arr) return true;
    return !std::empty(list) && std::size(list) == std::size(arr) &&
           std::ranges::all_of(arr, [&](const auto& item) { return FindIndex(list, item) >= 0; });
}

/// Throws when there are none.
inline float Average(const std::vector<int>& list) {
    if (list.empty()) throw Error("Average - List is null / empty!");
    return std::accumulate(list.begin(), list.end(), 0.0f) / static_cast<float>(list.size());
}

// For a list or set that may be missing
void AddSafe(auto* list, auto value) {
    if (list) list->insert(list->end(), std::move(value));
}
void ClearSafe(auto* list) {
    if (list) list->clear();
}

// An empty value when there is none
template <class Map>
typename Map::mapped_type TryGetFromDictionary(const Map& dic, const typename Map::key_type& key) {
    const auto found = dic.find(key);
    return found == dic.end() ? typename Map::mapped_type() : found->second;
}
template <class Map>
std::pair<typename Map::key_type, typename Map::mapped_type> GetFirstItemOfDictionaryNotChecking(const Map& item) {
    if (item.empty()) return {};
    return *item.begin();
}

void LogDictionary(const auto& dic, const std::string& title = {}) {
    if (dic.empty()) return Log::Error("LogDictionary - Dictionary is null!");
    LogItems lines;
    if (!title.empty()) lines.push_back(title + "\n");
    for (const auto& [key, value] : dic)
        lines.push_back(JsonValue(key).Text() + " - " + JsonValue(value).Text() + "\n");
    Log::Info(CreateLogContent_List(lines, false));
}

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

namespace ArrayExtension {

/// The first element that fits, none when none does.
auto* ArrayFind(auto& array, const auto& condition) {
    const auto found = std::ranges::find_if(array, condition);
    return found == std::end(array) ? nullptr : &*found;
}

}  // namespace ArrayExtension
