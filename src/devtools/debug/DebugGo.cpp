#include "devtools/debug/DebugGo.h"

#include <algorithm>

#include "content/bundles/AssetBundleLoader.h"
#include "content/download/AssetBundleDefine.h"
#include "content/download/DownloadDefine.h"
#include "content/packs/AssetBundleGamePlay.h"
#include "data/config/GameConfigManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/assets/Paths.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Files.h"
#include "framework/core/SceneName.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/restaurant/LoadRestaurantManager.h"
#include "simulation/restaurant/MorvikUtilities.h"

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

/// What players download lies beside the content that was built, and is taken from there as if it had come. False when
/// there is no such restaurant.
static bool TakePack(int restaurant) {
    const std::string key = AssetBundleDefine::KeyOfRestaurant(restaurant);
    const FileConfigure* pack = AssetBundleGamePlay::ListBundleGamePlay->Find(key);
    const auto built = Paths::Application().parent_path() / "packs" /
                       MorvikUtilities::GetRestaurantFolderPath(restaurant, false, true);
    if (!pack || !Files::Exists(built)) return false;
    Files::Copy(built, AssetBundleGamePlay::GetPathSaveRestaurant(restaurant));
    DownloadDefine::SetKeyDownloadFile(key, pack->version);
    return true;
}

void DebugGo::LoadRest() {
    if (btnStart) btnStart->Owner().Destroy();
    if (!LoadResourceFromLocal && !APIItemMapSupport::IsFirstRest(RestCheat())) {  // only that one is packaged
        LoadResourceFromLocal = TakePack(RestCheat());
        if (!LoadResourceFromLocal)
            return Log::Error("Restaurant " + std::to_string(RestCheat()) +
                              " is missing: assets/restaurants has none of that number, or it wasn't built");
    }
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
