/*
 * Starts the whole game from its download scene without a network and waits until a level is
 * running. A listener stays along through all scenes and fails the test when two tunes play at
 * once.
 */
#include "support/InstalledGame.h"

#include <gtest/gtest.h>

#include <limits>

#include "content/audio/AudioManager.h"
#include "engine/audio/AudioSource.h"
#include "engine/base/Error.h"
#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Clock.h"
#include "framework/core/SceneName.h"
#include "simulation/level/GameplayManager.h"

namespace {

/// As nobody listens to the tests: of the tunes, only one plays at a time.
class Listener final : public Component {
public:
    void OnLateUpdate() override {
        if (Clock::Real() < next) return;
        // Listens ten times a second at most.
        next = Clock::Real() + 0.1;
        std::string tunes;
        for (const auto& source : Scenes::FindAll<AudioSource>()) {
            const std::string name = (*source->clip)->Name();
            const bool isTune = AudioManager::AudioIsMusic(name) && AudioManager::AudioIsLoop(name);
            if (isTune && name != "RestAmbience" && source->IsPlaying()) tunes += " " + name;
        }
        // The same list has to be heard twice running, so a short overlap at a change of tune
        // passes.
        const bool lasts = std::exchange(heard, tunes) == tunes;  // not just as one follows the other
        // Each name has a space before it, so a space after the first character means a second
        // tune.
        if (lasts && tunes.find(' ', 1) != tunes.npos) {
            // One report is enough, so it never listens again.
            next = std::numeric_limits<double>::infinity();
            ADD_FAILURE() << "At once:" << tunes;
        }
    }

private:
    std::string heard;
    double next = 0;
};

}  // namespace

static AppConfig Screen(int width, bool draws) {
    AppConfig config = TestApp::DefaultConfig();
    config.width = width;
    config.draws = draws;
    return config;
}

InstalledGame::InstalledGame(int width, bool draws) : TestApp(Screen(width, draws)), level(*levelState) {
    const auto ear = SceneObject::Make("ear");
    // Otherwise the listener would go with the first scene change.
    ear->SetPersistent();
    ear->Add<Listener>();
    Reachability::Force(NetworkState::Offline);
    Scenes::Load(SceneName::SCENE_DOWNLOAD_DATA);
    AwaitLevel();
    TakeErrors();  // there is no server
}

void InstalledGame::AwaitLevel() {
    // Waits up to 30 seconds of game time, one at a time.
    for (int second = 0; second < 30 && !level.LevelStarted; ++second) Run(1);
    if (!level.LevelStarted) throw Error("No level has begun");
}

void InstalledGame::GoToMap() {
    GameplayManager::Instance()->OnQuitGameplay();
    Run(5);
}
