/*
 * Keeps a list of tags without duplicates: Add looks first, so Remove finds one entry at most.
 */
#include "time/PausedTags.h"

#include <algorithm>

namespace engine {

bool PausedTags::Has(PauseTag tag) const { return std::ranges::find(tags, tag) != tags.end(); }

bool PausedTags::Add(PauseTag tag) {
    if (Has(tag)) return false;
    tags.push_back(tag);
    return true;
}

bool PausedTags::Remove(PauseTag tag) { return std::erase(tags, tag) > 0; }
void PausedTags::Clear() { tags.clear(); }

}  // namespace engine
