#pragma once

#include <functional>

#include "data/tables/GameRewards.h"
#include "engine/ui/Canvas.h"
#include "framework/ui/RewardItem.h"

/// A single reward that pops up and flies to where it is counted, mostly the top bar. It goes by itself.
class OneItemReward final : public Component {
public:
    struct Flight {
        GameRewardItem rewardItem{};
        Ref<SceneObject> endPoint{};
        double timeDuration = 0.5;
        std::function<void()> onShow{}, onHide{};
        bool isAddReward = false;  ///< grants the reward when it arrives
    };
    void SetupToFly(Flight flight);

private:
    Routine Fly(Flight flight);

    Child<Canvas> canvas{this, "."}, objMove{this, "objMove"};
    Child<RewardItem> reward{this, "objMove"};
};
