#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

/// A restaurant on the player's card, whose trophies can be looked at.
class TrophyRestItem final : public Component {
public:
    void InitData(int restaurant);

private:
    Child<Button> btnRest{this, "btnRest"};
    Child<Image> iconRest{this, "iconRest"};
    Child<SceneObject> imgBg{this, "imgBg"};
    Child<Text> txtRestName{this, "txtRestName"};
    Field<Color> chosenColor{this, "chosenColor"}, otherColor{this, "otherColor"};
};
