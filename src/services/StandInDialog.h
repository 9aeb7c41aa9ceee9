#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <vector>

namespace services {

/// The window in which a stand-in asks the player, in place of the platform's own. It lies on the top layer.
///
///     StandInDialog{.title = "Buy it?", .buttons = {"Buy", "Close"}}.Ask([](int button) { … });
///
/// The last button is the refusal. A program without output chooses it by itself.
struct StandInDialog {
    std::string title{}, text{};
    std::filesystem::path picture{};  ///< a file, shown beside the text
    std::vector<std::string> buttons{};
    double wait = 0;          ///< seconds until the other buttons than the last can be chosen
    bool cancelable = false;  ///< a tap beside the window closes it without an answer

    /// Answers with the number of the button.
    void Ask(std::function<void(int button)> chosen) const;

    /// Whether one is on the screen. Like the platform's own, it takes all taps and keys.
    static bool IsOpen();

    /// The next dialogs choose these buttons by themselves, one each.
    static void Script(std::vector<std::string> choices);
};

}  // namespace services
