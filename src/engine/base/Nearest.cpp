/*
 * Finds names regardless of capitals and suggests a similar one when there is no match. FindName
 * compares directly first; only when that fails does it throw, with the suggestion that DidYouMean
 * picks by the smallest Distance.
 */
#include "base/Nearest.h"

#include <algorithm>
#include <cctype>
#include <numeric>
#include <utility>

#include "base/Error.h"

namespace engine {

/// How many letters must be added, dropped or changed to turn one name into the other; capitals don't count.
static std::size_t Distance(std::string_view a, std::string_view b) {
    const auto lower = [](char letter) { return std::tolower(static_cast<unsigned char>(letter)); };
    // One row of the edit distance table is enough: after round i, row[j] is the distance between
    // the first i letters of `a` and the first j of `b`. It starts with i = 0, where j letters
    // must be added.
    std::vector<std::size_t> row(b.size() + 1);
    std::iota(row.begin(), row.end(), std::size_t{0});
    for (std::size_t i = 1; i <= a.size(); ++i) {
        std::size_t diagonal = std::exchange(row[0], i);
        for (std::size_t j = 1; j <= b.size(); ++j) {
            const std::size_t changed = diagonal + (lower(a[i - 1]) != lower(b[j - 1]));
            // `diagonal` keeps the old row[j], which the next column needs after it is
            // overwritten.
            diagonal = std::exchange(row[j], std::min({row[j] + 1, row[j - 1] + 1, changed}));
        }
    }
    return row.back();
}

std::string DidYouMean(std::string_view wrong, const std::vector<std::string_view>& known) {
    constexpr std::size_t longest = 64;  // what is longer is no slip of the hand
    std::string_view nearest;
    // At most half of the letters may differ: for "gren" this is 3, so distances up to 2 pass, and
    // "green" with 1 is suggested. Among equally near names the first one stays.
    std::size_t least = wrong.size() / 2 + 1;
    for (const std::string_view name : known) {
        if (std::max(name.size(), wrong.size()) > longest) continue;
        const std::size_t distance = Distance(wrong, name);
        if (distance < least) least = distance, nearest = name;
    }
    return nearest.empty() ? "" : "; did you mean \"" + std::string(nearest) + "\"?";
}

std::size_t FindName(std::string_view text, const std::vector<std::string_view>& names) {
    const auto same = [](unsigned char a, unsigned char b) { return std::tolower(a) == std::tolower(b); };
    const auto found = std::find_if(names.begin(), names.end(),
                                    [&](std::string_view name) { return std::ranges::equal(name, text, same); });
    if (found == names.end()) throw Error("\"" + std::string(text) + "\" is unknown" + DidYouMean(text, names));
    return static_cast<std::size_t>(found - names.begin());
}

}  // namespace engine
