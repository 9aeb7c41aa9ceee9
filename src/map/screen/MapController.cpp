#include "map/screen/MapController.h"

#include "content/bundles/AssetBundleLoader.h"
#include "engine/base/Static.h"
#include "engine/scene/Template.h"
#include "framework/ui/Notices.h"
#include "framework/ui/UIConstants.h"
#include "level_ui/map_tutorial/TutorialMapManager.h"
#include "map/rules/APIItemMapSupport.h"
#include "map/rules/APILevelSupport.h"
#include "map/rules/RestaurantUnlock.h"
#include "simulation/level/LevelState.h"
#include "store/analytics/GameAnalyticManager.h"

ENGINE_COMPONENT(MapController);

static Static<bool> firstTimeOpen{true};  // since the program was started

void MapController::OnEnable() {
    APILevelSupport::GetListLevelRecoment();
    // The map opens on the last restaurant that can be played, and later on the one that was left.
    const int last = APIItemMapSupport::GetMapToScroll();
    int& shown = levelState->CurrentRestaurant;
    if (std::exchange(*firstTimeOpen, false) || last == 0)
        shown = last != 0 ? last : APIItemMapSupport::GetFirstRestTaurant();

    const auto canvas = AssetBundleLoader::Instance()->LoadUIBundleRuntime(UIConstants::UICanvasMap);
    if (canvas)
        canvas->Make(CanvasMap);
    else
        UIUtils::UnexpectErrorNotice();
}

void MapController::OnStart() {
    GameAnalyticManager::ResetSessionGameplay();
    CanAutoPopLists();
}

void MapController::ShowNext() {
    if (const auto map = Instance()) map->CanAutoPopLists();
}

void MapController::CanAutoPopLists() {
    TutorialMapManager& tours = *TutorialMapManager::Instance();
    if (tours.CheckHasTutorialByLevel(LocationTutorial::Map)) tours.ActiveTutorial();
}
