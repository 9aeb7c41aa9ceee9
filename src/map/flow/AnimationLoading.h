#pragma once

#include "engine/time/Tween.h"
#include "engine/ui/Image.h"

/// A ring that fills again and again while something is awaited.
class AnimationLoading final : public Component {
public:
    Field<float> timeLoad{this, "timeLoad", 2.0f};  ///< seconds for one turn

    /// One turn; the next one follows by itself.
    void StartingAnimation();

    void OnEnable() override { StartingAnimation(); }
    void OnDisable() override { turn.Cancel(); }

private:
    Child<Image> iconLoading{this, "iconLoading"};
    Tween turn;
};
