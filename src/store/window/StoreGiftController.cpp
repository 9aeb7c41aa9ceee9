/*
 * Asks StoreGiftManager at a fixed interval whether a gift is ready and shows the answer on the
 * button, light, box and text. A claim gives the reward, records it there and redraws at once.
 */
#include "store/window/StoreGiftController.h"

#include "data/config/GameConfigManager.h"
#include "framework/core/MonoExtensions.h"
#include "framework/rules/Rewards.h"
#include "framework/ui/GiftBox.h"
#include "store/offers/StoreGiftManager.h"

ENGINE_COMPONENT(StoreGiftController);

void StoreGiftController::OnEnable() { MonoExtensions::Every(this, 1, &StoreGiftController::UpdateStoreGift); }

void StoreGiftController::UpdateStoreGift() {
    const bool hasReward = StoreGiftManager::HasReward();
    btnClaim->interactable = hasReward;
    light->SetActive(hasReward);
    animationBox->SetBool("waits", hasReward);
    txtHow->SetTerm(hasReward                        ? "StoreGift/ready"
                    : StoreGiftManager::IsPassDays() ? "StoreGift/how"
                                                     : "StoreGift/tomorrow");
}

void StoreGiftController::Claim() {
    // Asks again, because the button shows only what the last update found.
    if (!StoreGiftManager::HasReward()) return;
    UIUtils::CreateGiftBox(
        GameUtils::RandomByWeight(GameConfigManager::Instance()->tableStoreCommon.dailyGiftRewards),
        {.addImmediately = true,
         .updateImmediately = false,
         .cause = {.reason = EVENT_NAME::DAILY_FREE_GIFT, .location = CURRENCY_CHANGE_LOCATION::MAP}});
    // Handing out the box comes first; these calls then use up the claim, so the update below no
    // longer finds this reward.
    StoreGiftManager::SaveTimeRewards();
    StoreGiftManager::ResetLevel();
    StoreGiftManager::SaveTimeReset();
    UpdateStoreGift();
}
