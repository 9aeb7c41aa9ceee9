#pragma once

#include "framework/ui/UIPopWindows.h"
#include "map/keys/KeyCount.h"

/// A gate among the levels is closed. The player can be led to a level that still holds a key.
class UIRequireKeyLevel final : public UIPopWindows {
public:
    void OnShow() override;
    void InitBtnEvents() override { btnFind->Clicked.Set(this, &UIRequireKeyLevel::OnClickBtnFind); }

private:
    void OnClickBtnFind();

    Child<KeyCount> keys{this, "keys"};
    Child<Button> btnFind{this, "btnFind"};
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
