#include "support/LevelApp.h"

#include "backend/client/APIHandler.h"
#include "data/config/GameConfigManager.h"
#include "engine/assets/Resources.h"
#include "engine/storage/Files.h"
#include "engine/ui/Canvas.h"
#include "framework/core/MonoManager.h"
#include "level_ui/hud/UIManager.h"
#include "level_ui/map_tutorial/TutorialMapManager.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/level/GameplayHierachyManager.h"
#include "simulation/restaurant/GeneralResourcesManager.h"
#include "simulation/restaurant/MorvikUtilities.h"
#include "store/ads/IronSourceController.h"

LevelApp::LevelApp(const std::string& wholeConfigs) : level(*Add<GameplayManager>()), hud(*Add<UIManager>()) {
    GameConfigManager::Instance()->LoadLocalCfg();
    Write(0, "WholeConfigs", wholeConfigs);
    Write(1, "GameplayConfigs", "{}");
    Write(1, "DataFile", "{}");
    Add<Korvane::MonoManager>();
    Add<CustomersManager>();
    Add<TutorialMapManager>();
    Add<APIHandler>();
    Add<IronSourceController>();

    const Ref<SceneObject> restaurant = SceneObject::Make("Restaurant");
    restaurant->Add<Canvas>();
    SceneObject::Make("Screen Scaler", restaurant);
    restaurant->Add<GameplayHierachyManager>();
    const std::string bundles = "RuntimeData/Downloaded/General/Bundles/";
    Files::WriteBytes(MorvikUtilities::GetGeneralBundleFolderPathWS() + "GameplayGeneral",
                      *Resources::Load<Bytes>(bundles + "GameplayGeneral-bundle"));
    GeneralResourcesManager::Load();
    SetUpLevel({.isFinish = 1, .winScore = 100});
}

void LevelApp::SetUpLevel(const GameplayDataRow& row) {
    Gameplay::GameplayDataManager::Instance().CurrentGameplayDataRow = row;
    hud.OnSetupLevel();
}
