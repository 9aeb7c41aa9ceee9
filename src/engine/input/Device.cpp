/*
 * Answers what the machine and the application are called and can do, mostly from small system
 * files, `uname`, ICU and the application's configuration. The clipboard is SDL's while its video
 * part runs, and otherwise a string kept here. Addresses and files go to `xdg-open` in a process
 * of its own. `Open` only starts it and notes it in `openers`, and `Poll` must be called regularly
 * to learn how it ended.
 */
#include "input/Device.h"

#include <SDL2/SDL.h>
#include <spawn.h>
#include <sys/utsname.h>
#include <sys/wait.h>
#include <unicode/locid.h>
#include <unistd.h>

#include <fstream>

#include "base/Log.h"
#include "base/Static.h"
#include "crypto/Crypto.h"
#include "scene/App.h"
#include "time/Clock.h"

namespace engine::Device {

// A file that is absent or can't be read gives an empty line and no exception. The callers take
// that as not known and fall back.
static std::string FirstLine(const char* file) {
    std::string line;
    std::ifstream stream(file);
    std::getline(stream, line);
    return line;
}

static utsname System() {
    utsname system{};
    uname(&system);
    return system;
}

std::string Id() {
    // Hashed with the application's own id: the machine's is not to be handed out.
    std::string machine = FirstLine("/etc/machine-id");
    if (machine.empty()) machine = System().nodename;
    // The hash has 64 hex digits, of which the first 32 are kept.
    return Hex(Sha256(AsBytes(machine + '/' + App::Config().id))).substr(0, 32);
}

std::string Name() { return App::Config().name; }
std::string Version() { return App::Config().version; }
std::string Platform() { return App::Config().platform; }

std::string Model() {
    const std::string model = FirstLine("/sys/class/dmi/id/product_name");
    return model.empty() ? "PC" : model;
}

std::string MachineName() { return System().nodename; }

std::string Os() {
    const utsname system = System();
    return std::string(system.sysname) + ' ' + system.release;
}

std::string Language() {
    icu::UnicodeString name;
    std::string text;
    return icu::Locale::getDefault().getDisplayLanguage(icu::Locale::getEnglish(), name).toUTF8String(text);
}

std::string LanguageCode() { return icu::Locale::getDefault().getLanguage(); }

int Memory() { return SDL_GetSystemRAM(); }

int GraphicsMemory() {
    const std::string bytes = FirstLine("/sys/class/drm/card0/device/mem_info_vram_total");
    // Empty text is read as 0, so an absent file gives 0. The shift turns bytes into megabytes:
    // 8589934592 becomes 8192.
    return static_cast<int>(std::strtoll(bytes.c_str(), nullptr, 10) >> 20);
}

static bool HasWindow() { return SDL_WasInit(SDL_INIT_VIDEO) != 0; }

static Static<std::string> ownClipboard;  // without a window

std::string Clipboard() {
    if (!HasWindow()) return ownClipboard;
    // The library hands over memory that the caller has to free, so the text is copied first.
    char* held = SDL_GetClipboardText();
    const std::string text = held;
    SDL_free(held);
    return text;
}

void SetClipboard(const std::string& text) {
    if (HasWindow())
        SDL_SetClipboardText(text.c_str());
    else
        ownClipboard = text;
}

namespace {
/// The system's program that opens something.
struct Opener {
    pid_t process;
    double since;
    std::function<void()> onFailed;
};
}  // namespace

static Static<std::vector<Opener>> openers;

/// Unlike SDL's way, this one knows how it ends.
static void Open(std::string address, std::function<void()> onFailed = {}) {
    if (!HasWindow()) return Log::Info("Would open " + address);
    // The address comes in as `$0`, so the shell doesn't read characters like `&` or `;` in it as
    // commands. With `exec` the process becomes `xdg-open` itself, and its result is the one that
    // `Poll` gets.
    std::string shell = "sh", option = "-c", command = "exec xdg-open \"$0\"";
    char* const words[]{shell.data(), option.data(), command.data(), address.data(), nullptr};
    pid_t process = 0;
    if (posix_spawn(&process, "/bin/sh", nullptr, nullptr, words, environ) == 0)
        openers->push_back({process, Clock::Real(), std::move(onFailed)});
}

void Poll() {
    constexpr double seconds = 10;  // what ran for longer has opened it
    std::vector<Opener> failed;
    // Handlers wait until the list is cleaned up, because one that calls `OpenUrl` would add to
    // `openers` in the middle of the walk.
    std::erase_if(*openers, [&failed](const Opener& opener) {
        int result = 0;
        // 0 means that it still runs. Asking after it has ended also clears it from the system's
        // process table.
        if (waitpid(opener.process, &result, WNOHANG) == 0) return false;
        if (result != 0 && Clock::Real() - opener.since < seconds) failed.push_back(opener);
        return true;
    });
    for (const Opener& opener : failed) {
        Log::Warning("The system has no program for that");
        if (opener.onFailed) Fenced(opener.onFailed);
    }
}

void OpenUrl(const std::string& url, std::function<void()> onFailed) {
    const auto startsWith = [&](std::string_view scheme) {
        return SDL_strncasecmp(url.c_str(), scheme.data(), scheme.size()) == 0;
    };
    if (!startsWith("http://") && !startsWith("https://") && !startsWith("mailto:")) {
        Log::Warning("No web or mail address: " + url);
        return;
    }
    Open(url, std::move(onFailed));
}

void OpenFile(const std::filesystem::path& file) { Open(std::filesystem::absolute(file)); }

}  // namespace engine::Device
