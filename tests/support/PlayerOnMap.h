#pragma once

#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "map/flow/SceneName.h"
#include "simulation/level/GameplayManager.h"
#include "support/Lessons.h"

/// The installed game with a player who has come to the map, on a screen of some width.
struct PlayerOnMap : TestApp {
    explicit PlayerOnMap(int width = 1920) : TestApp(Screen(width)) {
        Reachability::Force(NetworkState::Offline);
        Scenes::Load(SceneName::SCENE_DOWNLOAD_DATA);
        AwaitLevel();
        SkipLessons();
        GameplayManager::Instance()->OnQuitGameplay();
        Run(3);
    }
    static AppConfig Screen(int width) {
        AppConfig config = DefaultConfig();
        config.width = width;
        return config;
    }
    void AwaitLevel() {
        for (int second = 0; second < 30 && !GameplayManager::Level->LevelStarted; ++second) Run(1);
        TakeErrors();  // there is no server
    }
};
