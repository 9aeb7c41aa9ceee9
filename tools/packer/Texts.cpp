/*
 * Checks terms and their placeholders against the English texts, which are kept in a map by term.
 * Expect looks at what the code fills in, CheckTranslation at another language; both get the
 * English text through Find, which has already reported a missing term when it returns null, so
 * they just skip it.
 */
#include "packer/Texts.h"

#include <algorithm>

#include "engine/base/Nearest.h"
#include "engine/base/Records.h"
#include "packer/SourceObject.h"

namespace packer {

Texts::Texts(const engine::JsonValue& terms) { engine::FromJson(terms, texts); }

/// "Level {[LEVEL]}" has one.
static std::vector<std::string_view> PlaceholdersIn(std::string_view text) {
    // For "Level {[LEVEL]}" the beginning is at 6, the name starts at 8 and the end is found at
    // 13, which leaves five letters. Without an end the name is the rest of the text. The views
    // point into the text, which must outlive them.
    constexpr std::string_view begin = "{[", end = "]}";
    std::vector<std::string_view> names;
    for (std::size_t at = text.find(begin); at != text.npos; at = text.find(begin, at + 1)) {
        const std::size_t from = at + begin.size();
        names.push_back(text.substr(from, text.find(end, from) - from));
    }
    return names;
}

const std::string* Texts::Find(const std::string& term, const Place& place) const {
    const auto found = texts.find(term);
    // Points into the map, so it holds as long as this object does. The list of terms for the
    // suggestion is built only on failure.
    if (found != texts.end()) return &found->second;
    std::vector<std::string_view> terms;
    for (const auto& entry : texts) terms.push_back(entry.first);
    place.ExpectOneOf(terms, term, "text for the term");
    return nullptr;
}

void Texts::Expect(const std::string& term, const Place& place, const std::vector<std::string_view>& given) const {
    const std::string* text = Find(term, place);
    if (!text) return;
    // Checks one way only: a given name that the text doesn't use is no fault.
    for (const std::string_view name : PlaceholdersIn(*text))
        if (std::ranges::find(given, name) == given.end())
            place.Fault("nobody fills {[" + std::string(name) + "]} in the text of \"" + term + "\"");
}

void Texts::CheckTranslation(const engine::JsonValue& terms, const std::string& file, Faults& faults) const {
    for (const auto& [term, value] : terms.Members()) {
        const Place place{file, term, &faults};
        const std::string* english = Find(term, place);
        if (!english) continue;
        const std::string text = value.Text();
        // The views point into the local copy of the translation, which is why it has a name. How
        // often a placeholder occurs isn't compared.
        const std::vector<std::string_view> wanted = PlaceholdersIn(*english), own = PlaceholdersIn(text);
        const auto differs = [&](const std::vector<std::string_view>& names,
                                 const std::vector<std::string_view>& others, const std::string& what) {
            for (const std::string_view name : names) {
                if (std::ranges::find(others, name) != others.end()) continue;
                place.Fault("{[" + std::string(name) + "]} " + what + engine::DidYouMean(name, others));
                return true;
            }
            return false;
        };
        // One fault for each term at most. With {[LEVLE]} instead of {[LEVEL]} the first check
        // reports the unknown name, and the second, which would report the same slip as a missing
        // one, is skipped.
        differs(own, wanted, "is not in the English text") || differs(wanted, own, "of the English text is missing");
    }
}

}  // namespace packer
