#pragma once

#include <cstdint>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

namespace detail {

/// The compiler spells out all the values: "… Values = {Side::Left, Side::Right, (Side)2}".
template <class E, E... Values>
constexpr std::string_view Spelled() {
    return __PRETTY_FUNCTION__;
}

/// From -1 to 126.
template <class E, int... I>
constexpr std::string_view SpelledOut(std::integer_sequence<int, I...>) {
    return Spelled<E, static_cast<E>(I - 1)...>();
}

/// Enumerators as numbers, with their names: one type for all enumerations, which the compiler makes once.
using NamedNumbers = std::vector<std::pair<std::int64_t, std::string_view>>;
NamedNumbers NamesIn(std::string_view spelled);
std::string_view NameOf(std::int64_t number, const NamedNumbers& all);
std::int64_t NumberOf(std::string_view name, const NamedNumbers& all);

template <class E>
const NamedNumbers& NumbersOf() {
    static const NamedNumbers all = NamesIn(SpelledOut<E>(std::make_integer_sequence<int, 128>()));
    return all;
}

}  // namespace detail

/// All enumerators between -1 and 126 with their names, in ascending order: `for (auto [value, name] :
/// EnumNames<Side>())`.
template <class E>
const std::vector<std::pair<E, std::string_view>>& EnumNames() {
    static const auto all = [] {
        std::vector<std::pair<E, std::string_view>> typed;
        for (const auto& [number, name] : detail::NumbersOf<E>()) typed.emplace_back(static_cast<E>(number), name);
        return typed;
    }();
    return all;
}

/// The name that an enumerator has in the source, empty for a value that none has.
template <class E>
std::string_view NameOf(E value) {
    return detail::NameOf(static_cast<std::int64_t>(value), detail::NumbersOf<E>());
}

/// The enumerator of that name; capitals don't count. Throws when there is none.
template <class E>
E EnumeratorOf(std::string_view name) {
    return static_cast<E>(detail::NumberOf(name, detail::NumbersOf<E>()));
}

}  // namespace engine
