#include "support/InstalledGame.h"

#include "engine/base/Error.h"
#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "framework/core/SceneName.h"
#include "simulation/level/GameplayManager.h"

static AppConfig Screen(int width, bool draws) {
    AppConfig config = TestApp::DefaultConfig();
    config.width = width;
    config.draws = draws;
    return config;
}

InstalledGame::InstalledGame(int width, bool draws) : TestApp(Screen(width, draws)), level(*levelState) {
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
