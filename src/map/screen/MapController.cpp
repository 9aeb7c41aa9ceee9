/*
 * Builds the map's canvas when enabled, and on start prepares the pager, runs the popup chain and
 * begins to read the other screens' bundles in the background. A turn to another restaurant starts
 * the reading again, since the upgrade sprites belong to the current one, and can run the chain
 * once more. The steps themselves live in PopupChain; a popup or tour that is over comes back to
 * them through ShowNext.
 */
#include "map/screen/MapController.h"

#include "content/bundles/AssetBundleLoader.h"
#include "data/level/LevelState.h"
#include "engine/scene/Template.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/ui/Notices.h"
#include "framework/ui/UIConstants.h"
#include "map/levels/UISelectLevel.h"
#include "map/pager/WorldMapController.h"
#include "map/screen/PopupChain.h"
#include "simulation/progress/LevelKeys.h"
#include "simulation/progress/MapPrompts.h"
#include "simulation/restaurant/LoadRestaurantManager.h"

ENGINE_COMPONENT(MapController);

void MapController::OnEnable() {
    const auto canvas = AssetBundleLoader::Instance()->LoadUIBundleRuntime(UIConstants::UICanvasMap);
    if (canvas)
        canvas->Make(CanvasMap);
    else
        UIUtils::UnexpectErrorNotice();
}

void MapController::OnStart() {
    if (const auto pager = WorldMapController::Instance()) pager->Init();
    GameAnalyticManager::ResetSessionGameplay();
    if (!UISelectLevel::Instance()) APIItemMapSupport::ClearLastLevelPlay();  // nobody shows the key
    CanAutoPopLists();
    Run(readingAhead, ReadAhead());
    WorldMapController::onMapChangeEvent->Add(this, &MapController::OnMapChangeEvent);
}

Routine MapController::ReadAhead() {
    using namespace UIConstants;
    for (const char* screen : {UILevelGoal, UIStore, UIUpgrade, UILollipop, UIHappiness, UIAchievement, UISocial,
                               UIEvent, UIDecorate, UISetting, UIEmailBox, UIUserProfile, UINavigation}) {
        // With thirteen screens the pauses alone put the upgrade sprites 1.4 seconds after the
        // start, so the reading is spread out and not done in one go.
        co_await RealSeconds(0.1);
        if (AssetBundleSupport::HasScreen(screen)) AssetBundleLoader::Instance()->LoadUIBundle(screen, {});
    }
    co_await RealSeconds(0.1);
    try {
        upgrades = LoadRestaurantManager::UpgradeSprites_Load(levelState->CurrentRestaurant);
    } catch (const std::exception&) {
        upgrades = nullptr;  // whoever opens them is told why
    }
}

void MapController::OnMapChangeEvent(int) {
    Run(readingAhead, ReadAhead());
    // The flag is tested first and stays set, so at most one turn of the pages runs the chain from
    // here.
    if (autoPopupListCalled || !APIItemMapSupport::CheckShowStarterPack()) return;
    autoPopupListCalled = true;
    CanAutoPopLists();
}

void MapController::ShowNext() {
    if (const auto map = Instance()) map->CanAutoPopLists();
}

void MapController::CanAutoPopLists() { PopupChain::Run(); }
