#pragma once

#include "engine/scene/Component.h"

/// Every popup's window gets this: where the screen is too low for it, it is drawn smaller. Windows that stretch with
/// the screen, or lie in a group that is fitted, stay as they are.
class FitWindow final : public Component {
public:
    void OnCreate() override;

private:
    void Fit();
};
