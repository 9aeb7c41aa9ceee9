#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

/// Shows what something costs: coins of a restaurant, gems, or both.
class CostItem final : public Component {
public:
    void Show(int coins, int gems, int resId);

private:
    Child<Image> imgCoin{this, "imgCoin"}, imgGem{this, "imgGem"};
    Child<Text> txtCoin{this, "txtCoin"}, txtGem{this, "txtGem"};
};
