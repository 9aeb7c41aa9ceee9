#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

struct ModelTrophy;

/// A trophy on the player's card: how often it was won, or its shadow.
class TrophyItem final : public Component {
public:
    /// By its place in the table; beyond the end there is none.
    void InitUI(int index);

private:
    void SetUIData(const ModelTrophy& trophy);

    Child<Button> btnInfor{this, "btnInfor"};
    Child<Image> imgBg{this, "imgBg"}, imgCup{this, "imgCup"};
    Child<SceneObject> iconInfor{this, "iconInfor"};
    Child<Text> txtNumCup{this, "txtNumCup"};
};
