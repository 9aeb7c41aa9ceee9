#pragma once

#include <algorithm>
#include <vector>

namespace engine {

/// Which tags are paused at the moment. Things that run over time carry a tag, so that all of one kind can be paused
/// together; one that takes a paused tag starts paused. Tweens have such a set, countdowns another.
class PausedTags {
public:
    bool Has(int tag) const { return std::ranges::find(tags, tag) != tags.end(); }
    /// Both say whether that changed anything.
    bool Add(int tag) {
        if (Has(tag)) return false;
        tags.push_back(tag);
        return true;
    }
    bool Remove(int tag) { return std::erase(tags, tag) > 0; }
    void Clear() { tags.clear(); }

private:
    std::vector<int> tags;
};

}  // namespace engine
