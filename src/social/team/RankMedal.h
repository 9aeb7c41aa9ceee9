#pragma once

#include <algorithm>

#include "engine/ui/Text.h"

/// Of a rank, which counts from 1: its place in the list, which counts from 0; -1 for none.
inline int PlaceOf(int rank) { return std::max(rank, 0) - 1; }

/// A place in a ranking: a medal for the first three, a number for all.
class RankMedal final : public Component {
public:
    /// `position` counts from 0.
    void Show(int position);

private:
    Children<SceneObject> medals{this, "medals"};
    Child<Text> txtRankTop{this, "txtRankTop"}, txtRankNormal{this, "txtRankNormal"};
};
