#include "map/screen/MapController.h"

#include "backend/account/UIRecomentLogin.h"
#include "content/bundles/AssetBundleLoader.h"
#include "data/app/GameManager.h"
#include "engine/scene/Template.h"
#include "framework/ui/Notices.h"
#include "framework/ui/UIConstants.h"
#include "map/pager/WorldMapController.h"
#include "map/rules/MapPrompts.h"
#include "map/screen/PopupChain.h"
#include "store/analytics/GameAnalyticManager.h"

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
    CanAutoPopLists();
    WorldMapController::onMapChangeEvent->Add(this, &MapController::OnMapChangeEvent);
}

void MapController::OnMapChangeEvent(int) {
    if (autoPopupListCalled || !APIItemMapSupport::CheckShowStarterPack()) return;
    autoPopupListCalled = true;
    CanAutoPopLists();
}

void MapController::ShowNext() {
    if (const auto map = Instance()) map->CanAutoPopLists();
}

void MapController::CanAutoPopLists() {
    if (present.IsRunning()) return;
    if (GameManager::Instance()->NeedMigrateData()) return Run(present, CheckNeedMigrateData());
    PopupChain::Run();
}

Routine MapController::CheckNeedMigrateData() {
    co_await GameManager::Instance()->OfferMigration();
    PopupChain::Run();
}
