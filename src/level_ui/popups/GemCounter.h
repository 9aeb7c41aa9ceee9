#pragma once

#include "engine/ui/Text.h"

/// Shows how many gems the player has, for popups that sell something.
class GemCounter final : public Component {
public:
    void OnCreate() override;

private:
    void Show();

    Child<Text> value{this, "value"};
};
