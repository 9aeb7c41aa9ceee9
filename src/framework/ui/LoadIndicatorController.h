#pragma once

#include "engine/time/Tween.h"
#include "engine/ui/Image.h"

/// A ring that fills and begins anew, once a second, for as long as it is shown.
class LoadIndicatorController final : public Component {
public:
    void OnEnable() override;
    void OnDisable() override { turning.Cancel(); }

private:
    Child<Image> imgProgress{this, "imgProgress"};
    Tween turning;
};
