#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

#include "base/Event.h"
#include "base/Static.h"

namespace engine {

/// What an App is started with. All of it has a default that suits a test.
struct AppConfig {
    std::string id = "panderly", name = "Panderly", version = "1.0.0", platform = "Linux";
    std::filesystem::path content{}, data{};  ///< packaged content, and where the player's files lie
    /// Back to front.
    std::vector<std::string> layers{"Default", "UIGameplay", "UIManager", "UITutorial", "UITop"};
    std::string culture = "en-US";
    std::uint64_t seed = 1;
    enum class Output { Window, Software, None } output = Output::None;
    bool draws = true;  ///< otherwise only captures show something, and frames pass several times as fast
    int width = 1280, height = 720;
    bool fullScreen = false;
};

/// The running program: one frame loop, in which everything of the game happens.
///
/// Starting one puts all `Static`s back to their first values, so a test gets a fresh game in the same process.
class App {
public:
    explicit App(AppConfig config = {});
    ~App();
    App(const App&) = delete;
    App& operator=(const App&) = delete;

    static const AppConfig& Config();
    /// Raised in each frame after the clock went on and before anything updates: the moment at which results from
    /// outside reach the game.
    static Static<Event<>> Inputs;
    /// True when the window was minimised, false when it is back.
    static Static<Event<bool>> Paused;
    /// False when another window took the focus, true when it is back.
    static Static<Event<bool>> Focused;
    /// The last moment to store anything.
    static Static<Event<>> Quitting;
    /// Raises `Quitting` and ends `Run` after the current frame.
    static void Quit();

    /// Asks for the scene and does the change.
    void LoadScene(const std::string& name);
    /// Frame after frame, as the machine's clock goes, until `Quit`.
    void Run();
    /// One frame of so many seconds.
    void Step(double seconds);

private:
    double fixedRest = 0;  // game time for which no fixed step was made yet
};

}  // namespace engine
