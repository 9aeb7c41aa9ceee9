#pragma once

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <thread>

#include "app/DataListeners.h"
#include "engine/base/Log.h"
#include "engine/net/Reachability.h"
#include "engine/scene/App.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Clock.h"
#include "framework/core/SceneName.h"
#include "framework/ui/PopupManager.h"
#include "simulation/level/GameplayManager.h"
#include "social/mail/ForcedData.h"

inline bool HasDisplay() { return std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY"); }

/// In the machine's place for such things, as long as it lives.
struct Folder {
    explicit Folder(const char* name) : path(std::filesystem::temp_directory_path() / name) {}
    ~Folder() { std::filesystem::remove_all(path); }
    const std::filesystem::path path;
};

inline std::filesystem::path Content() {
    return std::filesystem::read_symlink("/proc/self/exe").parent_path() / "content";
}

/// A new player, whose frames last as long as they take, but no less than on a screen.
class Player {
public:
    explicit Player(AppConfig::Output output = AppConfig::Output::None) : app(Config(output)) {
        Log::SetEcho(false);
        AddDataListeners();
        Reachability::Force(NetworkState::Offline);
        app.LoadScene(SceneName::SCENE_DOWNLOAD_DATA);
    }
    ~Player() { Log::SetEcho(true); }

    void Step() { app.Step(1.0 / 60); }
    /// Gives the seconds until it is so. `measure` is called for each frame and has to make it.
    double PlayUntil(const auto& happened, const auto& measure) {
        double seconds = 0;
        for (; !happened() && seconds < 60; seconds += frame) {
            const auto begin = std::chrono::steady_clock::now();
            measure([this] { app.Step(frame); });
            if (isPatient) std::this_thread::sleep_until(begin + std::chrono::duration<double>(1.0 / 60));
            const std::chrono::duration<double> taken = std::chrono::steady_clock::now() - begin;
            frame = std::max(taken.count(), 1.0 / 60);
        }
        return seconds;
    }
    double PlayUntil(const auto& happened) {
        return PlayUntil(happened, [](const auto& step) { step(); });
    }

    struct Longest {
        double length = 0, at = 0;  ///< milliseconds, and the seconds after which it came
    };
    /// The longest frame until it is so.
    Longest LongestUntil(const auto& happened) {
        Longest longest;
        const double begin = Clock::Real();
        PlayUntil(happened, [&](const auto& step) {
            const double before = OwnTime();
            step();
            const double length = OwnTime() - before;
            if (length > longest.length) longest = {length, Clock::Real() - begin};
        });
        return longest;
    }
    void Play(double seconds) {
        PlayUntil([until = Clock::Real() + seconds] { return Clock::Real() > until; });
    }
    /// Out of the first level and to the map, as somebody who has won so many levels and knows the lessons.
    void GoToMap(int levels) {
        PlayUntil([] { return levelState->LevelStarted; });
        GameUtils::SaveForceData({}, {{.id = 1, .level = levels, .lvl_stage = 1, .unlock_state = 1}});
        GameplayManager::Instance()->OnQuitGameplay();
        PlayUntil([] { return Scenes::Active() == SceneName::SCENE_MAP; });
        Play(3);
        PopupManager::Instance()->ClearAllPopWindows();
    }

    /// Waits for the next picture, as on a screen; otherwise frames follow each other at once.
    bool isPatient = false;

private:
    /// Milliseconds, less those in which this thread could have gone on but another program had the processor.
    static double OwnTime() {
        const std::chrono::duration<double, std::milli> now = std::chrono::steady_clock::now().time_since_epoch();
        double run = 0, waited = 0;  // nanoseconds
        std::ifstream("/proc/thread-self/schedstat") >> run >> waited;
        return now.count() - waited / 1e6;
    }

    AppConfig Config(AppConfig::Output output) const {
        AppConfig config;
        config.output = output;
        config.content = Content();
        config.data = folder.path;
        return config;
    }
    double frame = 1.0 / 60;
    Folder folder{"game-bench"};  // outlives the app, which writes to it until the end
    App app;
};
