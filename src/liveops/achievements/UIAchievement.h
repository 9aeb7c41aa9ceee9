/*
 * Declares the window for daily tasks and achievements, whose tab buttons both lead to OnClickTab.
 */
#pragma once

#include "framework/ui/UIPopWindows.h"
#include "liveops/achievements/AchievementSupport.h"

/// Two tabs of things to claim: the tasks of the day, and the achievements.
class UIAchievement final : public UIPopWindows {
public:
    static void Open(TabAchievementOpen tab);

    void OnShow() override;

protected:
    void Hide() override;

private:
    // Draws the tab that AchievementSupport holds, so whoever changes it has to call this
    // afterwards.
    void ActiveViewer();
    void OnClickTab(TabAchievementOpen tab, const char* position);

    Child<SceneObject> tabAchi{this, "tabAchi"}, tabDaily{this, "tabDaily"};
    Child<SceneObject> chosenAchi{this, "btnAchievement/chosen"}, chosenDaily{this, "btnDailyTask/chosen"};
    // The short code is passed on to analytics as the position.
    ActionButton btnAchievement{this, "btnAchievement",
                                [this] { OnClickTab(TabAchievementOpen::TabAchievement, "TD"); }};
    ActionButton btnDailyTask{this, "btnDailyTask", [this] { OnClickTab(TabAchievementOpen::TabDaily, "TE"); }};
};
