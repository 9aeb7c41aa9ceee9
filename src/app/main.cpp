/*
 * Reads the command line, builds the App from it and runs the first scene, either until the game
 * ends or just long enough for one picture. Options gathers what Read finds, and main fills in the
 * defaults around it: seed and content folder before, the data folder after, since that depends on
 * the id. The listeners and the local backend are put in place between creating the App and
 * loading the scene. The exit code is 2 for words that make no sense, 1 for an error and 0
 * otherwise.
 */
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <random>
#include <string>
#include <string_view>

#include "app/DataListeners.h"
#include "backend/client/LocalBackend.h"
#include "data/Engine.h"
#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Texture.h"
#include "engine/net/Reachability.h"
#include "engine/scene/App.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Files.h"
#include "framework/util/ThisDevice.h"
#include "services/LocalServer.h"

namespace {

namespace fs = std::filesystem;

constexpr const char* help =
    "Panderly, a restaurant game\n\n"
    "  --size WxH      begin with a window of that size (1280x720)\n"
    "  --data FOLDER   keep the player's files there\n"
    "  --device NAME   be another phone, with a player of its own\n"
    "  --headless      run without a window\n"
    "  --debug-device  have the developer's tools\n"
    "  --scene NAME    on a debug device, begin with another scene: Developer goes straight into one level\n"
    "  --photo FILE    save a picture of the screen after three seconds and quit\n";

struct Options {
    engine::AppConfig app;
    fs::path photo;
    std::string scene = "DownloadData";
    bool isDebugDevice = false;
};

fs::path DataFolder(const std::string& id) {
    // A relative XDG_DATA_HOME is ignored, as the XDG rules ask. With /tmp/x the result is
    // /tmp/x/id, otherwise ~/.local/share/id, or the same path below the current folder if HOME
    // isn't set.
    if (const char* folder = std::getenv("XDG_DATA_HOME"); folder && *folder == '/') return fs::path(folder) / id;
    const char* home = std::getenv("HOME");
    return fs::path(home ? home : ".") / ".local/share" / id;
}

/// False when the words make no sense.
bool Read(int count, char** words, Options& options) {
    using Output = engine::AppConfig::Output;
    options.app.output = Output::Window;
    for (int i = 1; i < count; ++i) {
        const std::string_view word = words[i];
        const char* value = i + 1 < count ? words[i + 1] : nullptr;
        if (word == "--headless") {
            options.app.output = Output::None;
            continue;
        }
        if (word == "--debug-device") {
            options.isDebugDevice = true;
            continue;
        }
        // The words that stand alone are dealt with above, so whatever gets here needs a value. An
        // unknown word at the very end fails here too.
        if (!value) return false;
        ++i;
        if (word == "--size") {
            // Both numbers must be there: 800x600 gives 2, while 800 alone gives 1 and is refused.
            if (std::sscanf(value, "%dx%d", &options.app.width, &options.app.height) != 2) return false;
        } else if (word == "--data") {
            options.app.data = fs::absolute(value);
        } else if (word == "--device") {
            // The id also names the default data folder, so each device name gets its own files
            // unless --data says otherwise.
            options.app.id += std::string("-") + value;
        } else if (word == "--scene") {
            options.scene = value;
        } else if (word == "--photo") {
            options.photo = fs::absolute(value);
        } else {
            return false;
        }
    }
    // Decided after the loop, so that --photo wins over --headless whichever comes first.
    if (!options.photo.empty()) options.app.output = Output::Software;
    return options.app.width > 0 && options.app.height > 0;
}

void TakePhoto(engine::App& app, const fs::path& file) {
    // 180 steps of 1/60 make three seconds of game time, however long the computer takes for them.
    for (int frame = 0; frame < 180; ++frame) app.Step(1.0 / 60);
    engine::Files::WriteBytes(file, engine::Screen::LastFrame()->ToPng());
}

}  // namespace

int main(int count, char** words) {
    Options options;
    options.app.seed = std::random_device()();
    // Found from the program itself and not from the current folder, so the game can be started
    // from anywhere.
    options.app.content = fs::read_symlink("/proc/self/exe").parent_path() / "content";
    if (!Read(count, words, options)) {
        std::fputs(help, stderr);
        return 2;
    }
    if (options.app.data.empty()) options.app.data = DataFolder(options.app.id);
    try {
        engine::App app(options.app);
        engine::Reachability::Ask(services::LocalServer::Url("/reachable"));
        AddDataListeners();
        UseLocalBackend();
        // Has to come before LoadScene, whose argument asks IsDebugDevice. On other devices
        // --scene has no effect.
        if (options.isDebugDevice) Korvane::Utilities::BecomeDebugDevice();
        app.LoadScene(Korvane::Utilities::IsDebugDevice() ? options.scene : "DownloadData");
        // Without the first scene there is nothing that could tell the player.
        if (engine::Scenes::Active().empty()) throw engine::Error("The files of the game are damaged");
        if (options.photo.empty())
            app.Run();
        else
            TakePhoto(app, options.photo);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
    return 0;
}
