#pragma once

#include "engine/ui/Text.h"

/// A place in a ranking: a medal for the first three, a number for all.
class RankMedal final : public Component {
public:
    /// `position` counts from 0.
    void Show(int position);

private:
    Children<SceneObject> medals{this, "medals"};
    Child<Text> txtRankTop{this, "txtRankTop"}, txtRankNormal{this, "txtRankNormal"};
};
