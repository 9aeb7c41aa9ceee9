#include "support/InstalledGame.h"

#include "engine/base/Error.h"
#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "framework/core/SceneName.h"
#include "simulation/level/GameplayManager.h"

static AppConfig Screen(int width) {
    AppConfig config = TestApp::DefaultConfig();
    config.width = width;
    return config;
}

InstalledGame::InstalledGame(int width) : TestApp(Screen(width)), level(*levelState) {
    Reachability::Force(NetworkState::Offline);
    Scenes::Load(SceneName::SCENE_DOWNLOAD_DATA);
    AwaitLevel();
    TakeErrors();  // there is no server
}

void InstalledGame::AwaitLevel() {
    for (int second = 0; second < 30 && !level.LevelStarted; ++second) Run(1);
    if (!level.LevelStarted) throw Error("No level has begun");
}

void InstalledGame::GoToMap() {
    GameplayManager::Instance()->OnQuitGameplay();
    Run(5);
}
