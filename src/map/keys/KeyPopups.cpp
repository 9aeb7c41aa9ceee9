/*
 * Fills the popups that turn the player away for want of keys, and leads from the level gate to a
 * level worth playing. Both counters read the current restaurant as they are shown.
 */
#include "map/keys/KeyPopups.h"

#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "map/levels/UISelectLevel.h"
#include "simulation/progress/KeyGates.h"
#include "simulation/progress/LevelKeys.h"

ENGINE_COMPONENT(UIRequireKeyLevel);
ENGINE_COMPONENT(UIRequireKeyRestaurant);
ENGINE_COMPONENT(UILevelLock);

using namespace APIItemMapSupport;

void UIRequireKeyLevel::OnShow() {
    UIPopWindows::OnShow();
    const int restaurant = levelState->CurrentRestaurant;
    keys->Show(restaurant, GetNumKeyRequireLevel(GetLevelShowByKey(restaurant), restaurant));
}

void UIRequireKeyRestaurant::OnShow() {
    UIPopWindows::OnShow();
    const int restaurant = levelState->CurrentRestaurant;
    // The need of the restaurant's last level stands for the way to the next restaurant.
    keys->Show(restaurant, GetNumKeyRequireLevel(GetMaxLevelRestaurant(restaurant), restaurant));
}

void UIRequireKeyLevel::OnClickBtnFind() {
    const int restaurant = levelState->CurrentRestaurant, last = GetMaxLevelRestaurant(restaurant);
    const int passed = DataManager::Instance()->GetRestaurantLevels(restaurant);
    // With 10 levels and all 10 passed, this stays at 10 instead of 11.
    const int next = std::min(passed + 1, last);
    const auto withKey = GetMaxLevelHasKey(restaurant, next);
    const auto panel = UISelectLevel::Instance();
    // The locals are captured by reference, so this relies on CloseAfter running it before the
    // method returns.
    CloseAfter([&] {
        // With all levels passed and no key left there is nothing to find.
        if (panel && (withKey || passed < last)) panel->ScrollToIndexAndOpenGoal(withKey ? withKey->NumLevel : next);
    });
}
