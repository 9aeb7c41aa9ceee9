#pragma once

#include "engine/ui/Text.h"

/// The map's button to the starter pack of the current restaurant. It tells how long the offer still runs.
class StarterPackBtn final : public Component {
public:
    void OnEnable() override;

private:
    void CountDown();

    Child<Text> txtCountDown{this, "txtCountDown"};
};
