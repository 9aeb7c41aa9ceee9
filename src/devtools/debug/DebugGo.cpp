#include "devtools/debug/DebugGo.h"

#include <algorithm>

#include "content/bundles/AssetBundleLoader.h"
#include "data/config/GameConfigManager.h"
#include "engine/scene/Scenes.h"
#include "framework/core/SceneName.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/restaurant/LoadRestaurantManager.h"

ENGINE_COMPONENT(DebugGo);

void DebugGo::OnStart() {
    // A level that can't be built ends on the map.
    Scenes::Loaded->Add(this, [this](const std::string& name) {
        if (name == SceneName::SCENE_MAP && tmpCanvas) tmpCanvas->Destroy();
    });
    Run(ReadContent());
}

/// What the start of the game reads, without its downloads.
Routine DebugGo::ReadContent() {
    co_await NextFrame();  // all managers of the scene have begun
    GameConfigManager::Instance()->Init();
    AssetBundleLoader::Instance()->OnGetAllAssetBundle([this] {
        if (!notAutoLoadRest) LoadRest();
    });
}

void DebugGo::LoadRest() {
    if (btnStart) btnStart->Owner().Destroy();
    const LoadRestaurantManager::Entry entry{
        .rest = RestCheat(), .level = std::max(*levelCheat, 1), .stage = std::max(*classCheat, 1), .onFinish = [this] {
            OnLoaded();
        }};
    if (endlessMode)
        LoadRestaurantManager::LoadGameplayEndless(entry);
    else
        LoadRestaurantManager::LoadGameplay(entry);
}

void DebugGo::OnLoaded() {
    if (tmpCanvas) tmpCanvas->Destroy();
    if (!endlessMode) FindLevelMode();
}

void DebugGo::FindLevelMode() {
    if (*findModeGameplay == MODE_GAMEPLAY::NONE || *findModeGameplay == MODE_GAMEPLAY::MODE_GAMEPLAY_COUNT) return;
    Gameplay::GameplayDataManager::Instance().FindLevelMode(RestCheat(), *findModeGameplay);
}
