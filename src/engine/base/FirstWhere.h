#pragma once

#include <algorithm>

namespace engine {

/// The first element for which it is so, or null: `FirstWhere(rows, [](const Row& row) { return row.cost > 5; })`.
template <class List, class Question>
auto* FirstWhere(List& list, Question isSo) {
    const auto found = std::ranges::find_if(list, isSo);
    return found == std::ranges::end(list) ? nullptr : &*found;
}

/// The first element with that value: `FirstWhere(rows, &Row::id, 7)`.
template <class List, class Member, class Value>
auto* FirstWhere(List& list, Member member, const Value& value) {
    const auto found = std::ranges::find(list, value, member);
    return found == std::ranges::end(list) ? nullptr : &*found;
}

}  // namespace engine
