#pragma once

#include "data/tables/GameRewards.h"
#include "framework/ui/ActionButton.h"

/// Tries out how a reward flies to the top bar, in a scene for developers. It sits on a button.
class TestAddCoinEffect final : public Component {
public:
    void OnClickTestEffect();

private:
    ActionButton button{this, ".", &TestAddCoinEffect::OnClickTestEffect};
    Field<REWARD_TYPE> rewardType{this, "rewardType"};
    Field<int> RestID{this, "RestID", 1};
    Field<std::string> target{this, "target"};  ///< without one, the coins of the top bar
    Field<Vec2> deltaP{this, "deltaP"};
    Field<float> scaleFrom{this, "scaleFrom", 0.2f}, scaleTo{this, "scaleTo", 1.1f};
};
