#include "base/EnumNames.h"

#include <algorithm>

namespace engine {

std::vector<std::pair<int, std::string_view>> detail::NamesIn(std::string_view spelled) {
    constexpr std::string_view start = "Values = {";
    spelled.remove_prefix(spelled.find(start) + start.size());
    spelled = spelled.substr(0, spelled.find('}'));
    std::vector<std::pair<int, std::string_view>> names;
    for (int place = 0; !spelled.empty(); ++place) {
        const std::string_view value = spelled.substr(0, spelled.find(','));
        if (value.front() != '(') names.emplace_back(place, value.substr(value.rfind(':') + 1));
        spelled.remove_prefix(std::min(value.size() + 2, spelled.size()));
    }
    return names;
}

}  // namespace engine
