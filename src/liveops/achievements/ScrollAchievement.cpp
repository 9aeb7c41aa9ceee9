/*
 * Fills the achievements' list with rows and lets the player claim from them. Each row works out
 * its progress from the save when it is drawn and again when its button is clicked. A claim
 * redraws just that row; the order changes only with the next SortListAchievement.
 */
#include "liveops/achievements/ScrollAchievement.h"

#include "framework/rules/Rewards.h"
#include "framework/ui/Rows.h"
#include "framework/util/Collections.h"
#include "liveops/achievements/AchievementManager.h"
#include "liveops/achievements/AchievementProgress.h"

ENGINE_COMPONENT(ScrollAchievement);
ENGINE_COMPONENT(AchievementItem);

void ScrollAchievement::OnEnable() {
    ShowRows<AchievementItem>(*scrollAchievement, "AchievementItem", AchievementManager::ListAchievement(),
                              [](auto& item, const AchievementModel& achievement, int) { item.InitData(achievement); });
}

void AchievementItem::InitData(const AchievementModel& achievement) {
    // A copy of its own, so a later sort of the list can't put another achievement under this row.
    modelItem = achievement;
    row->btnClaim->Clicked.Set(this, &AchievementItem::OnClickButtonClaim);
    SetDataItem();
}

void AchievementItem::SetDataItem() {
    const AchievementProgress progress = AchievementProgress::Of(modelItem);
    const std::string id = std::to_string(modelItem.idAchi);
    // With 5 steps all claimed, step 5 becomes 4, and the text still has a goal to name.
    const int step = std::min(progress.step, progress.steps - 1);  // the last one when all are claimed
    txtAchiName->SetTerm("Achievement/title_" + id);
    txtContent->SetTerm("Achievement/content_" + id,
                        {{"GOAL", std::to_string(Korvane::Utilities::Get(modelItem.goal, step))}});
    if (progress.IsFinished())
        row->ShowCompleted();
    else
        row->ShowProgress(progress.done, progress.needed, modelItem.rewards[static_cast<std::size_t>(step)]);
    for (int i = 0; i < iconStarYellow.Count(); ++i) {
        iconStarYellow[i]->SetActive(i < progress.steps);
        iconStarYellow[i]->Child("won")->SetActive(i < progress.step);
    }
}

void AchievementItem::OnClickButtonClaim() {
    // Taken before the claim, which moves the step on: the reward has to be that of the step just
    // reached. A click on an unreached step ends below without effect.
    const AchievementProgress progress = AchievementProgress::Of(modelItem);
    if (!progress.IsReached()) return;
    GameUtils::SaveGameRewards(modelItem.rewards[static_cast<std::size_t>(progress.step)], true,
                               {.reason = EVENT_NAME::ACHIEVEMENT, .detail = modelItem.title});
    AchievementManager::ClaimAchievementEvent(modelItem.idAchi);
    row->ShowPaid();
    SetDataItem();
}
