#pragma once

#include "engine/ui/Text.h"

/// Tells on the map's store button that another booster is on sale: a note slides out once, and a gift stays behind.
class StoreBtnController final : public Component {
public:
    void OnEnable() override;

private:
    void Refresh();
    Routine PlayAnimation();
    void HideNote();

    Field<float> slideDefaultPosX{this, "slideDefaultPosX", -270.0f}, slidePosX{this, "slidePosX", -45.0f};
    Child<SceneObject> rectSlider{this, "rectSlider"}, imgGift{this, "imgGift"};
    Child<Text> txtNote{this, "txtNote"};
    bool playAnimation = true;
};
