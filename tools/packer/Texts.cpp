#include "packer/Texts.h"

#include <algorithm>

#include "engine/base/Records.h"
#include "packer/SourceObject.h"

namespace packer {

Texts::Texts(const engine::JsonValue& terms) { engine::FromJson(terms, texts); }

void Texts::Expect(const std::string& term, const Place& place, const std::vector<std::string_view>& given) const {
    const auto found = texts.find(term);
    if (found == texts.end()) {
        std::vector<std::string_view> terms;
        for (const auto& entry : texts) terms.push_back(entry.first);
        return place.ExpectOneOf(terms, term, "text for the term");
    }
    const std::string_view text = found->second;
    constexpr std::string_view begin = "{[", end = "]}";
    for (std::size_t at = text.find(begin); at != text.npos; at = text.find(begin, at + 1)) {
        const std::size_t from = at + begin.size();
        const std::string_view name = text.substr(from, text.find(end, from) - from);
        if (std::ranges::find(given, name) == given.end())
            place.Fault("nobody fills {[" + std::string(name) + "]} in the text of \"" + term + "\"");
    }
}

}  // namespace packer
