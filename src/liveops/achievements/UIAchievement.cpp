/*
 * Shows the window with the two tabs and switches between them. The chosen tab lives in
 * AchievementSupport::TabOpen, not in the window, so it can be set before the window exists and
 * outlasts it.
 */
#include "liveops/achievements/UIAchievement.h"

#include "content/audio/AudioManager.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "liveops/achievements/AchievementManager.h"

ENGINE_COMPONENT(UIAchievement);

void UIAchievement::Open(TabAchievementOpen tab) {
    // Has to come before the popup opens, because OnShow draws whichever tab is set by then.
    AchievementSupport::OpenTab(tab);
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIAchievement);
}

void UIAchievement::OnShow() {
    UIPopWindows::OnShow();
    ActiveViewer();
}

void UIAchievement::ActiveViewer() {
    const bool isDaily = AchievementSupport::TabOpen == TabAchievementOpen::TabDaily;
    tabDaily->SetActive(isDaily);
    chosenDaily->SetActive(isDaily);
    tabAchi->SetActive(!isDaily);
    chosenAchi->SetActive(!isDaily);
}

void UIAchievement::OnClickTab(TabAchievementOpen tab, const char* position) {
    AchievementSupport::OpenTab(tab);
    ActiveViewer();
    AudioManager::PlaySoundBtn();
    GameAnalyticManager::TrackPosition(position);
}

/// The map's badge follows what was claimed.
void UIAchievement::Hide() {
    // Sorting also renews idRecoment and raises onClaims.
    AchievementManager::SortListAchievement();
    UIPopWindows::Hide();
}
