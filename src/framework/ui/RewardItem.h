#pragma once

#include <string>

#include "data/tables/GameRewards.h"
#include "engine/scene/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

/// Shows one reward: its picture and how much of it there is.
class RewardItem final : public Component {
public:
    /// The picture is one of the common atlas.
    void Show(const std::string& sprite, const std::string& amount);

private:
    Child<Text> txtRewards{this, "txtRewards"};
    Child<Image> imgIcon{this, "imgIcon"};
};

/// "x3", or "2h" of free lives.
std::string AmountOf(const GameRewardItem& reward);

/// Puts a cell for each reward into `parent`, and one for the keys that come with it. What there is nothing of gets
/// none.
void MakeRewardCells(const GameRewards& rewards, const Template& cell, const Ref<SceneObject>& parent);
