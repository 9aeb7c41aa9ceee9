#pragma once

#include "framework/ui/UIPopWindows.h"
#include "map/keys/KeyCount.h"

/// A gate among the levels is closed. The player can be led to a level that still holds a key.
class UIRequireKeyLevel final : public UIPopWindows {
public:
    void OnShow() override;

private:
    void OnClickBtnFind();

    Child<KeyCount> keys{this, "keys"};
    ActionButton btnFind{this, "btnFind", &UIRequireKeyLevel::OnClickBtnFind};
};

/// Keys are missing for the next restaurant.
class UIRequireKeyRestaurant final : public UIPopWindows {
public:
    void OnShow() override;

private:
    Child<KeyCount> keys{this, "keys"};
};

/// A level waits for the one before it.
class UILevelLock final : public UIPopWindows {};
