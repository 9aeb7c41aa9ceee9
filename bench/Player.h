#pragma once

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <thread>

#include "engine/base/Log.h"
#include "engine/net/Reachability.h"
#include "engine/scene/App.h"
#include "map/flow/SceneName.h"

inline std::filesystem::path Content() {
    return std::filesystem::read_symlink("/proc/self/exe").parent_path() / "content";
}

/// A new player, whose frames last as long as they take, but no less than on a screen.
class Player {
public:
    explicit Player(AppConfig::Output output = AppConfig::Output::None) : app(Config(output)) {
        Log::SetEcho(false);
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

    /// Waits for the next picture, as on a screen; otherwise frames follow each other at once.
    bool isPatient = false;

private:
    struct Folder {
        const std::filesystem::path path = std::filesystem::temp_directory_path() / "game-bench";
        ~Folder() { std::filesystem::remove_all(path); }
    };
    AppConfig Config(AppConfig::Output output) const {
        AppConfig config;
        config.output = output;
        config.content = Content();
        config.data = folder.path;
        return config;
    }
    double frame = 1.0 / 60;
    Folder folder;  // outlives the app, which writes to it until the end
    App app;
};
