/*
 * Passes chat text through the word filter with four kinds of checks joined as flags. `Init`
 * collects the filter's sources in a set, so it has to run before `Replace`, which otherwise hands
 * over an empty list.
 */
#include "social/chat/WordFilterManager.h"

#include <set>

#include "engine/base/Static.h"
#include "services/WordFilter.h"

namespace WordFilterManager {

using services::WordFilter;

static Static<std::set<std::string>> sources;

void Init() {
    for (const std::string& source : WordFilter::Instance().Sources()) sources->insert(source);
}

std::string Replace(const std::string& text) {
    constexpr int all = WordFilter::BadWords | WordFilter::DomainNames | WordFilter::ExcessiveCapitals |
                        WordFilter::ExcessivePunctuation;
    return WordFilter::Instance().Replace(text, all, {sources->begin(), sources->end()});
}

}  // namespace WordFilterManager
