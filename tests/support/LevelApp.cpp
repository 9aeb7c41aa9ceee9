#include "support/LevelApp.h"

#include "backend/client/APIHandler.h"
#include "data/config/GameConfigManager.h"
#include "engine/assets/Resources.h"
#include "engine/scene/Template.h"
#include "engine/storage/Files.h"
#include "engine/ui/Canvas.h"
#include "framework/core/MonoManager.h"
#include "level_ui/focus/UIFocusHelper.h"
#include "level_ui/hud/UIManager.h"
#include "map/tours/TutorialMapManager.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/level/GameplayHierachyManager.h"
#include "simulation/restaurant/GeneralResourcesManager.h"
#include "simulation/restaurant/MorvikUtilities.h"
#include "social/profile/SocialResouces.h"
#include "social/team/SocialManager.h"
#include "store/ads/IronSourceController.h"
#include "support/TestZip.h"

LevelApp::LevelApp(const std::string& wholeConfigs) : level(*Add<GameplayManager>()), hud(*Add<UIManager>()) {
    GameConfigManager::Instance()->LoadLocalCfg();
    Write(0, "WholeConfigs", wholeConfigs);
    Write(1, "GameplayConfigs", "{}");
    Write(1, "DataFile", "{}");
    Add<Korvane::MonoManager>();
    Add<CustomersManager>();
    Add<TutorialMapManager>();
    const Ref<SceneObject> focus = SceneObject::Make("UIFocusHelper");
    Resources::Load<Template>("Prefabs/UI/Tutorial/FocusCover")->Make(focus);
    focus->Add<UIFocusHelper>();
    Add<SocialManager>();
    Add<SocialResouces>();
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

void LevelApp::WriteCustomers(const Customers& customers, int seats) {
    CustomerItemDataInRest file;
    file.validPositionCount = seats;
    for (const auto& [name, x] : customers) {
        const Vec2 middle{0.5f, 0.5f};
        file.customerItemDataList_s.push_back(
            {name, Korvane::RectTransformData{{x, 0, 0}, {200, 400}, {1, 1, 1}, {}, middle, middle, {0.5f, 0}}});

        const std::string bundle = MorvikUtilities::GetCustomerFolderPath(true) + "Bundles/" + name;
        Files::WriteText(bundle, "");  // and so its folder
        WriteZip(bundle,
                 {{"index.json", R"({"assets": [{"name": ")" + name + R"(", "kind": "skeleton", "file": "it.json"}]})"},
                  {"it.json", R"({"skins": {"skin1": {}, "skin2": {}, "skin3": {}},
                       "animations": {"walk": {"length": 1}, "walkAngry": {"length": 1}, "happy": {"length": 0.5},
                                      "idle": {"length": 1}, "sad": {"length": 1}, "angry": {"length": 1}}})"}});
    }
    Write(1, "Customers", ToJson(file));
}

void LevelApp::SetUpCustomers(const Customers& customers, int seats) {
    WriteCustomers(customers, seats);
    CustomersManager::Instance()->LoadCustomers(1);
    CustomersManager::Instance()->SetupCustomers(SceneObject::Make("Customers", Find("Screen Scaler")));
}
