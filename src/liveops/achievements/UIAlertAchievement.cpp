/*
 * Fills the alert with the achievement that SortListAchievement left in idRecoment, and marks
 * steps as told. Telling one marks that row; telling all marks each row that can be claimed.
 */
#include "liveops/achievements/UIAlertAchievement.h"

#include "data/tables/GoalTables.h"
#include "engine/base/FirstWhere.h"
#include "liveops/achievements/AchievementManager.h"
#include "liveops/achievements/UIAchievement.h"

ENGINE_COMPONENT(UIAlertAchievement);

static const AchievementModel* Shown() {
    using namespace AchievementManager;
    // Null when no row has that id, as with -1, so both callers check.
    return FirstWhere(ListAchievement(), &AchievementModel::idAchi, *idRecoment);
}

void UIAlertAchievement::OnSetUI() {
    if (const auto* achievement = Shown())
        txtContent->SetTerm("Achievement/title_" + std::to_string(achievement->idAchi));
}

void UIAlertAchievement::SetTold() {
    if (const auto* achievement = Shown()) AchievementManager::SetRecomentAchievement(*achievement);
}

void UIAlertAchievement::SetAllTold() { AchievementManager::SetRecomentForList(); }

void UIAlertAchievement::OpenClaims() { UIAchievement::Open(TabAchievementOpen::TabAchievement); }
