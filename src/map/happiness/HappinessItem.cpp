/*
 * Shows one task and turns a press into a claim. A normal task opens the timer popup, which calls
 * OnClaim when the time is up, while the special one claims at once. OnClaim lets HappinessManager
 * record and pay, then shows the reward and tells the controller.
 */
#include "map/happiness/HappinessItem.h"

#include "content/audio/AudioManager.h"
#include "framework/rules/Rewards.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/TopbarMap.h"
#include "framework/ui/UIConstants.h"
#include "level_ui/goal/LevelLooks.h"
#include "map/happiness/HappinessController.h"
#include "map/happiness/HappinessManager.h"
#include "map/happiness/HappinessTimerController.h"

ENGINE_COMPONENT(HappinessItem);

void HappinessItem::Init(const Ref<HappinessController>& itsController, const HappinessData& data) {
    controller = itsController;
    happinessData = data;
    txtContent->SetTerm("Happiness/content_" + std::to_string(data.id));
    // Only the first reward counts, here as in OnClaim. A task without any shows a default one.
    const GameRewardItem reward = data.rewards.config.empty() ? GameRewardItem() : data.rewards.config.front();
    iconRewards->sprite = CommonPicture(reward.type == REWARD_TYPE::GEM ? "Gem" : "coin1");
    txtRewards->SetText("x" + std::to_string(reward.quantity));
}

void HappinessItem::UpdateState() {
    const bool isClaimed = HappinessManager::IsClaimed(happinessData.id);
    done->SetActive(isClaimed);
    txtClaim->SetTerm(isClaimed ? "Happiness/Done" : IsSpecial() ? "Collect" : "btn_start");
    // The special task asks the controller, so Init must come before this. With three of four
    // normal tasks claimed its button stays disabled.
    btnClaim->interactable = !isClaimed && (!IsSpecial() || controller->ClaimedAllHappiness());
}

void HappinessItem::OnClickBtnClaim() {
    AudioManager::PlaySoundBtn();
    if (IsSpecial()) return OnClaim();
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIHappinessTimer,
                                               {.onLoaded = [self = Ref(this)](const Ref<UIPopWindows>& popup) {
                                                   static_cast<HappinessTimerController&>(*popup).Init(self);
                                               }});
}

void HappinessItem::OnClaim() {
    // False means it was claimed already, and then neither the reward nor the controller's
    // celebration is shown again.
    if (!HappinessManager::Instance().Claim(happinessData)) return;
    TopbarMap::Instance()->CollectGems(&txtRewards->Owner(), happinessData.rewards.config.empty()
                                                                 ? GameRewardItem()
                                                                 : happinessData.rewards.config.front());
    if (controller) controller->OnClaimed(*this);
}
