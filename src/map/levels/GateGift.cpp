/*
 * Tells whether a gate's present is there and whether the keys suffice, and hands it out. Open
 * checks neither, so callers ask IsThere and CanOpen first, as LevelItem does.
 */
#include "map/levels/GateGift.h"

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "framework/rules/Rewards.h"
#include "framework/ui/GiftBox.h"
#include "simulation/progress/APILevelSupport.h"
#include "simulation/progress/KeyGates.h"

namespace GateGift {

bool IsThere(int restaurant, int level, int shownUpTo) {
    using namespace APIItemMapSupport;
    return level <= shownUpTo && GetIndexStageUnlockByLevel(restaurant, level) >= 0 && !IsFirstRest(restaurant) &&
           IsShowGiftBox(restaurant, level);
}

bool CanOpen(int restaurant, int level) {
    return DataManager::Instance()->GetRestaurantKeys(restaurant) >=
           APIItemMapSupport::GetNumKeyRequireLevel(level, restaurant);
}

void Open(int restaurant, int level, std::function<void()> onClaim) {
    // Stored before the box appears, so that LevelItem already finds the new state when it redraws
    // right after this call.
    APILevelSupport::SetKeyClaimGiftState(restaurant, level);
    // The content is drawn by weight only now, so nothing is decided while the present waits.
    UIUtils::CreateGiftBox(GameUtils::RandomByWeight(GameConfigManager::Instance()->tableGlobal.reward_unlock_level),
                           {.onClaimCb = std::move(onClaim),
                            .autoPlay = true,
                            .addImmediately = true,
                            .updateImmediately = false,
                            .cause = {EVENT_NAME::UNLOCK_LEVEL, CURRENCY_CHANGE_LOCATION::MAP}});
}

}  // namespace GateGift
