#pragma once

#include <string_view>
#include <utility>
#include <vector>

#include "base/Nearest.h"

namespace engine {

namespace detail {

/// The compiler spells out all the values: "… Values = {Side::Left, Side::Right, (Side)2}".
template <class E, E... Values>
constexpr std::string_view Spelled() {
    return __PRETTY_FUNCTION__;
}

/// The place of each value that has a name, with this name.
std::vector<std::pair<int, std::string_view>> NamesIn(std::string_view spelled);

/// -1 to 126
template <class E, int... I>
std::vector<std::pair<E, std::string_view>> ReadEnumNames(std::integer_sequence<int, I...>) {
    std::vector<std::pair<E, std::string_view>> all;
    for (const auto& [place, name] : NamesIn(Spelled<E, static_cast<E>(I - 1)...>()))
        all.emplace_back(static_cast<E>(place - 1), name);
    return all;
}

}  // namespace detail

/// All enumerators between -1 and 126 with their names, in ascending order: `for (auto [value, name] :
/// EnumNames<Side>())`.
template <class E>
const std::vector<std::pair<E, std::string_view>>& EnumNames() {
    static const auto all = detail::ReadEnumNames<E>(std::make_integer_sequence<int, 128>());
    return all;
}

/// The name that an enumerator has in the source, empty for a value that none has.
template <class E>
std::string_view NameOf(E value) {
    for (const auto& [known, name] : EnumNames<E>())
        if (known == value) return name;
    return {};
}

/// The enumerator of that name; capitals don't count. Throws when there is none.
template <class E>
E EnumeratorOf(std::string_view name) {
    std::vector<std::string_view> names;
    for (const auto& entry : EnumNames<E>()) names.push_back(entry.second);
    return EnumNames<E>()[FindName(name, names)].first;
}

}  // namespace engine
