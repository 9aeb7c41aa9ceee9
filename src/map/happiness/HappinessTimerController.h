#pragma once

#include "engine/time/DateTime.h"
#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"
#include "map/happiness/HappinessItem.h"

/// Gives the player the time that a task takes, and then pays it. Who closes it before can begin again.
class HappinessTimerController final : public UIPopWindows {
public:
    void Init(const Ref<HappinessItem>& item);

private:
    void CountDown();

    Child<Text> txtTimer{this, "txtTimer"}, txtContent{this, "txtContent"};
    DateTime countDown;
    Ref<HappinessItem> happinessItem;
};
