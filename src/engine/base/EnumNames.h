#pragma once

#include <array>
#include <cstddef>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "base/Nearest.h"

namespace engine {

/// The name that an enumerator has in the source, empty for a value that none has.
template <auto Value>
constexpr std::string_view EnumeratorName() {
    std::string_view text = __PRETTY_FUNCTION__;
    text.remove_prefix(text.find("Value = ") + 8);
    text = text.substr(0, text.find_first_of(";]"));
    if (text.front() == '(') return {};  // the compiler writes "(Side)7" then
    return text.substr(text.rfind(':') + 1);
}

/// All enumerators between -1 and 126 with their names, in ascending order: `for (auto [value, name] :
/// EnumNames<Side>)`.
template <class E>
inline constexpr auto EnumNames = []<int... I>(std::integer_sequence<int, I...>) {
    constexpr std::array<std::pair<E, std::string_view>, sizeof...(I)> all{
        std::pair{static_cast<E>(I - 1), EnumeratorName<static_cast<E>(I - 1)>()}...};
    constexpr std::size_t count = (std::size_t{!EnumeratorName<static_cast<E>(I - 1)>().empty()} + ...);
    std::array<std::pair<E, std::string_view>, count> named{};
    std::size_t at = 0;
    for (const auto& entry : all)
        if (!entry.second.empty()) named[at++] = entry;
    return named;
}
(std::make_integer_sequence<int, 128>());

template <class E>
constexpr std::string_view NameOf(E value) {
    for (const auto& [known, name] : EnumNames<E>)
        if (known == value) return name;
    return {};
}

/// The enumerator of that name; capitals don't count. Throws when there is none.
template <class E>
E EnumeratorOf(std::string_view name) {
    std::vector<std::string_view> names;
    for (const auto& entry : EnumNames<E>) names.push_back(entry.second);
    return EnumNames<E>[FindName(name, names)].first;
}

}  // namespace engine
