#pragma once

#include <type_traits>
#include <vector>

namespace engine {

/// Things that run over time carry a tag, so that all of one kind can be paused together. It is a number or an
/// enumerator of the game's own.
class PauseTag {
public:
    constexpr PauseTag(int tag) : number(tag) {}
    template <class E>
    requires std::is_enum_v<E>
    constexpr PauseTag(E tag) : number(static_cast<int>(tag)) {}
    bool operator==(const PauseTag&) const = default;

private:
    int number;
};

/// Which tags are paused at the moment: what takes one of them starts paused. Tweens have such a set, countdowns
/// another.
class PausedTags {
public:
    bool Has(PauseTag tag) const;
    /// Both say whether that changed anything.
    bool Add(PauseTag tag);
    bool Remove(PauseTag tag);
    void Clear();

private:
    std::vector<PauseTag> tags;
};

}  // namespace engine
