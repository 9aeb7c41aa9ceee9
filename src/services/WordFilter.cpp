/*
 * Rewrites a text in a fixed order of steps, each working on the result of the one before:
 * capitals, punctuation, listed words, domain names. The categories are bits, so any mix of steps
 * can be asked for. The word lists become regular expressions once, when the filter is made, and
 * later changes to the words don't reach an existing filter.
 */
#include "services/WordFilter.h"

#include <unicode/uchar.h>

#include <algorithm>
#include <map>

#include "engine/base/Records.h"
#include "engine/base/Text.h"
#include "services/StandInFiles.h"

namespace services {

namespace {

// One or more labels with a dot, then a listed ending; a scheme before and a path after are
// swallowed too. The \b behind the ending keeps "word.comes" from matching through "com".
constexpr const char* domainName =
    R"((?i)\b(?:https?://)?(?:[\p{L}\p{N}-]+\.)+)"
    R"((?:com|net|org|info|biz|io|gg|me|tv|app|shop|site|online|store|club|xyz|link|ru|de|fr|es|it|uk|br|vn|cn)\b(?:/\S*)?)";

/// Text that is mostly capitals is written small.
std::string Calm(const std::string& text) {
    constexpr auto fewest = 8;  // leaves "OK" and "BBQ!" alone
    std::u32string letters = engine::ToCodePoints(text);
    const auto capitals = std::ranges::count_if(letters, [](char32_t c) { return u_isupper(static_cast<UChar32>(c)); });
    const auto all = std::ranges::count_if(letters, [](char32_t c) { return u_isalpha(static_cast<UChar32>(c)); });
    // Capitals must be more than half of the letters. "HELLO THERE ok" has 10 of 12, and 20 > 12,
    // so it is lowered; 8 of 16 stays as it is.
    if (capitals < fewest || capitals * 2 <= all) return text;
    for (char32_t& letter : letters) letter = static_cast<char32_t>(u_tolower(static_cast<UChar32>(letter)));
    return engine::ToUtf8(letters);
}

/// Looks for the whole words of lists that the content brings: {"English": ["…"], …}.
class LocalWordFilter final : public WordFilter {
public:
    std::vector<std::string> Sources() const override {
        std::vector<std::string> names;
        for (const auto& [name, words] : lists) names.push_back(name);
        return names;
    }

    std::string Replace(const std::string& text, int categories,
                        const std::vector<std::string>& sources) const override {
        std::string clean = text;
        if (categories & ExcessiveCapitals) clean = Calm(clean);
        // The first three marks of a run stay and the rest goes: "!!!!!" becomes "!!!". A run of
        // exactly three has no fourth mark to match and is left alone.
        if (categories & ExcessivePunctuation) clean = engine::Replace(clean, R"((\p{P}{3})\p{P}+)", "$1");
        if (categories & BadWords) {
            for (const auto& [name, words] : lists)
                if (std::ranges::count(sources, name)) clean = engine::Replace(clean, words, "***");
        }
        if (categories & DomainNames) clean = engine::Replace(clean, domainName, "***");
        return clean;
    }

private:
    /// One expression for each list, by its name.
    static std::map<std::string, std::string> Expressions() {
        std::map<std::string, std::string> made;
        for (const auto& [name, words] :
             engine::FromJson<std::map<std::string, std::vector<std::string>>>(StandInFiles::Read("words"))) {
            std::string any;
            // \Q and \E make the regex take the word literally, so a dot or a star in a listed
            // word has no special meaning.
            for (const std::string& word : words) any += (any.empty() ? "\\Q" : "|\\Q") + word + "\\E";
            // A letter or digit on either side prevents a match, so "cat" is found in "a cat!" but
            // not in "category" or "cat9".
            made[name] = "(?i)(?<![\\p{L}\\p{N}])(?:" + any + ")(?![\\p{L}\\p{N}])";
        }
        return made;
    }

    std::map<std::string, std::string> lists = Expressions();
};

}  // namespace

std::unique_ptr<WordFilter> WordFilter::StandIn() { return std::make_unique<LocalWordFilter>(); }

}  // namespace services
