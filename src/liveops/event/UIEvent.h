#pragma once

#include "framework/ui/UIPopWindows.h"
#include "liveops/event/ItemRestaurant.h"

/// The weekly event: its restaurants, of which the player chooses one for the next run.
class UIEvent final : public UIPopWindows {
public:
    /// Takes the event as it is now.
    void InitUIData();

protected:
    void UpdateUI() override { InitUIData(); }

private:
    void OnClickButtonRes(int indexRes);
    void Choose(int place);
    void OnClickButtonPlay();
    void OnClickButtonLeader();
    void OnCountTime();

    Children<ItemRestaurant> listRestaurant{this, "listRestaurant"};
    ActionButton btnPlay{this, "btnPlay", &UIEvent::OnClickButtonPlay};
    ActionButton btnLeader{this, "btnLeader", &UIEvent::OnClickButtonLeader};
    Child<Text> txtTime{this, "txtTime"};

    ModelEvent event;  // as it was when this opened
    int indexResChoose = 0;
    RoutineHandle clock;
};
