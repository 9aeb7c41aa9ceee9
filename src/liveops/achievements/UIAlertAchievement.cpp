#include "liveops/achievements/UIAlertAchievement.h"

#include "data/tables/GoalTables.h"
#include "engine/base/FirstWhere.h"
#include "liveops/achievements/AchievementManager.h"
#include "liveops/achievements/UIAchievement.h"

ENGINE_COMPONENT(UIAlertAchievement);

void UIAlertAchievement::OnSetUI() {
    using namespace AchievementManager;
    const auto* achievement = FirstWhere(ListAchievement(), &AchievementModel::idAchi, *idRecoment);
    if (!achievement) return;
    SetRecomentAchievement(*achievement);
    txtContent->SetTerm("Achievement/title_" + std::to_string(achievement->idAchi));
}

void UIAlertAchievement::SetAllTold() { AchievementManager::SetRecomentForList(); }

void UIAlertAchievement::OpenClaims() { UIAchievement::Open(TabAchievementOpen::TabAchievement); }
