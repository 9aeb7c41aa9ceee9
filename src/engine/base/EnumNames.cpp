/*
 * Cuts the names of enumerators out of the compiler's spelling of them and searches the resulting
 * list both ways. The names are views into the spelled text, which must outlive the list.
 */
#include "base/EnumNames.h"

#include <algorithm>

#include "base/Nearest.h"

namespace engine::detail {

NamedNumbers NamesIn(std::string_view spelled) {
    constexpr std::string_view start = "Values = {";
    spelled.remove_prefix(spelled.find(start) + start.size());
    spelled = spelled.substr(0, spelled.find('}'));
    NamedNumbers all;
    for (int number = -1; !spelled.empty(); ++number) {
        const std::string_view value = spelled.substr(0, spelled.find(','));
        // "(Side)2" is a number without an enumerator: it is skipped but still counted.
        // "Side::Left" leaves "Left".
        if (value.front() != '(') all.emplace_back(number, value.substr(value.rfind(':') + 1));
        spelled.remove_prefix(std::min(value.size() + 2, spelled.size()));
    }
    return all;
}

std::string_view NameOf(std::int64_t number, const NamedNumbers& all) {
    const auto found = std::ranges::find(all, number, &NamedNumbers::value_type::first);
    return found == all.end() ? std::string_view() : found->second;
}

std::int64_t NumberOf(std::string_view name, const NamedNumbers& all) {
    std::vector<std::string_view> names;
    for (const auto& entry : all) names.push_back(entry.second);
    // `names` has the order of `all`, so an index into one serves the other.
    return all[FindName(name, names)].first;
}

}  // namespace engine::detail
