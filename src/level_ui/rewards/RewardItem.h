#pragma once

#include <string>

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
