/*
 * Leads the player from the map to a level's goal popup. Both the play button and a tap on a level
 * go through WithLife, which hands HeartController the action and, as the alternative, the popup
 * for buying lives. OpenLevelGoal does the opening itself without asking about lives, then sends
 * the tracking event.
 */
#include "map/levels/OpenLevelGoal.h"

#include "content/packs/RestaurantUnlock.h"
#include "data/tables/APIItemMapSupport.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/rules/HeartController.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "map/screen/WorldMapUIController.h"
#include "simulation/progress/APILevelSupport.h"

namespace APILevelSupport {

void WithLife(const std::function<void()>& action) {
    HeartController::IsHasHeartOrInfinityHeart(
        action, [] { PopupManager::Instance()->OpenPopupWindows(UIConstants::UIBuyHeart); });
}

void ClickButtonPlayMap(int idRestaurant) {
    WithLife([idRestaurant] {
        if (!APIItemMapSupport::Find(idRestaurant)) return;
        // A finished restaurant gets a message here, so no recommended level is looked up for it.
        if (IsFinished(idRestaurant))
            return APIItemMapSupport::ShowMessage("You are finished all levels in this restaurant!");
        OpenLevelGoal({idRestaurant, GetLevelRecoment(idRestaurant), GetClassRecoment(idRestaurant)});
    });
}

void OpenLevel(const LevelConfigure& level, int bestScore) {
    // The lambda holds references to both arguments, so it is valid only while this call lasts.
    WithLife([&] { OpenLevelGoal(level, bestScore); });
}

static void TrackingShowLevelGoal() {
    AnalyticDatas level;
    GameAnalyticManager::AddParamLevel(level);
    GameAnalyticManager::TrackEvent("MapShowLevelTarget", level);
}

void OpenLevelGoal(const LevelConfigure& level, int bestScore) {
    WorldMapUIController::Instance()->OnClickBtnLevel(level.RestID, level.NumLevel, level.Class, bestScore);
    TrackingShowLevelGoal();
}

}  // namespace APILevelSupport
