/*
 * Looks for the longest frame, not the average one, while the game is played from its first start.
 * Follow plays a part of the way and stores its longest frame as a counter; Conclude makes the
 * largest counter the time of the iteration. Road goes through levels and map, with or without a
 * window, and OpenPopups clicks through the buttons of the map with a local server behind them.
 * Both are registered for one iteration, because the way begins with a new player and the counters
 * only grow.
 */
#include <benchmark/benchmark.h>

#include <algorithm>

#include "backend/account/APIServerManager.h"
#include "backend/client/APIConstants.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Clock.h"
#include "engine/time/MachineTime.h"
#include "engine/ui/Button.h"
#include "Player.h"
#include "server/BackendServer.h"
#include "server/rules/Backend.h"
#include "server/SocketIoServer.h"
#include "simulation/level/GameplayManager.h"

namespace {

/// Goes on until it is so and notes the longest frame on the way.
void Follow(Player& player, benchmark::State& state, const char* part, const auto& isOver) {
    const auto [length, at] = player.LongestUntil(isOver);
    char name[80];
    // Counters are sorted by name, so the number in front keeps them in the order of play. It
    // needs two digits, as "10" would come before "2": Road makes 11 of them, one for the first
    // start, six in the first round and four in the second.
    std::snprintf(name, sizeof name, "%02zu %s, after %.2f s", state.counters.size() + 1, part, at);
    state.counters[name] = length;
}

/// The longest frame of all is the figure.
void Conclude(benchmark::State& state) {
    double longest = 0;
    for (const auto& [part, length] : state.counters) longest = std::max(longest, length.value);
    state.SetIterationTime(longest / 1000);
}

/// From the first start through two levels and back to the map.
template <AppConfig::Output output>
void Road(benchmark::State& state) {
    if (output == AppConfig::Output::Window && !HasDisplay()) return state.SkipWithError("there is no display");
    Player player(output);
    player.isPatient = true;  // so that what other threads prepare gets its time
    const auto follow = [&](const char* part, const auto& isOver) { Follow(player, state, part, isOver); };
    const auto rest = [&](const char* part, double seconds) {
        // The end is fixed when the closure is made, so a long frame uses up part of the rest and
        // does not prolong it.
        follow(part, [until = Clock::Real() + seconds] { return Clock::Real() > until; });
    };
    const auto click = [](const char* button) { Scenes::FindObject(button)->Get<Button>()->Clicked.Raise(); };
    const auto isStarted = [] { return levelState->LevelStarted; };

    for (auto _ : state) {
        follow("first start", isStarted);
        // The first round goes on to the next level, the second ends on the map.
        for (const bool isLast : {false, true}) {
            rest("level", 3);
            GameplayManager::Instance()->OnBreak(true, true);
            rest("its result", 3);
            click("btnGreat");
            follow("way to the map", [] { return Scenes::Active() == SceneName::SCENE_MAP; });
            rest("map", 2);
            if (isLast) break;
            click("btnPlay");
            rest("goal of the next level", 1);
            click("root/btnPlay");
            follow("way to the level", isStarted);
        }
        Conclude(state);
    }
    state.SetLabel("none over 16 ms");
}

/// The game's server with its other people. Most windows show little without them.
struct Online {
    // Members are destroyed in reverse order: the server goes first, then the sockets and the
    // backend, and the folder is removed only when nothing here uses it any more.
    const Folder state{"game-bench-server"};
    Backend backend{state.path, ServerContent::Read(Content()), MachineTime};
    SocketIoServer sockets{backend};
    // The handler keeps `this`, so the object has to stay where it was made.
    const WebServer server{[this](const WebServer::Request& request) { return AnswerOperation(backend, request); }, 0,
                           sockets.Opener()};

    void Welcome(Player& player) {
        // The addresses have to be in place before the login. The network is forced as well, since
        // the constructor of Player has set it to offline.
        APIConstants::API_URL_CONFIG = server.Url(backendPath);
        APIConstants::API_SOCKET_URL = server.Url();
        Reachability::Force(NetworkState::Verified);
        APIServerManager::Instance()->DoLogin();
        player.Play(5);
        PopupManager::Instance()->ClearAllPopWindows();
    }
};

/// Each of them for the first time since the start.
void OpenPopups(benchmark::State& state) {
    if (!HasDisplay()) return state.SkipWithError("there is no display");
    Player player(AppConfig::Output::Window);
    player.isPatient = true;
    Online online;
    std::string missed;
    for (auto _ : state) {
        player.GoToMap(17);
        online.Welcome(player);
        for (const char* button :
             {"btnPlay", "btnShop", "btnUpgrade", "btnLollipop", "btnDecorate", "btnHappiness", "btnAchievement",
              "btnSocial", "btnEvent", "btnMenu", "btnSetting", "btnEmail", "btnProfile"}) {
            const auto found = Scenes::FindObject(button);
            // A button that is absent or cannot be pressed gets no counter, but its name goes into
            // the label, so that a short list of figures is not taken for a full one.
            if (!found || !found->Get<Button>()->interactable) {
                // Two misses make the label "none over 16 ms; not pressed: btnShop, btnEvent".
                missed += std::string(missed.empty() ? "; not pressed: " : ", ") + button;
                continue;
            }
            found->Get<Button>()->Clicked.Raise();
            Follow(player, state, button, [until = Clock::Real() + 1] { return Clock::Real() > until; });
            PopupManager::Instance()->ClearAllPopWindows();
        }
        Conclude(state);
    }
    state.SetLabel("none over 16 ms" + missed);
}

BENCHMARK(Road<AppConfig::Output::None>)
    ->Name("two levels from the first start on; longest frames in ms")
    ->Iterations(1)
    ->UseManualTime()
    ->Unit(benchmark::kMillisecond);
BENCHMARK(Road<AppConfig::Output::Window>)
    ->Name("the same in a window")
    ->Iterations(1)
    ->UseManualTime()
    ->Unit(benchmark::kMillisecond);
BENCHMARK(OpenPopups)
    ->Name("first openings of popups; longest frames in ms")
    ->Iterations(1)
    ->UseManualTime()
    ->Unit(benchmark::kMillisecond);

}  // namespace
