#pragma once

#include <filesystem>
#include <functional>
#include <string>

namespace engine {

/// What the program runs on.
namespace Device {

/// The same for every start of this application on this machine, also after its settings were wiped.
std::string Id();
std::string Name();      ///< of the application
std::string Version();   ///< of the application
std::string Platform();  ///< as the configuration says, "Linux" by default
std::string Model();
std::string MachineName();  ///< that its owner gave it
std::string Os();
std::string Language();      ///< its English name: "German"
std::string LanguageCode();  ///< "de"
int Memory();                ///< in megabytes
int GraphicsMemory();        ///< the same of the graphics card, 0 when it has none of its own or doesn't tell

std::string Clipboard();
void SetClipboard(const std::string& text);

/// Hands a web or mail address to the system; others are refused. `onFailed` hears when it has no program for that.
/// Without a window it is only logged.
void OpenUrl(const std::string& url, std::function<void()> onFailed = {});
/// Hands a file to the program that the system has for it.
void OpenFile(const std::filesystem::path& file);

/// Called by the App: hears of what couldn't be opened.
void Poll();

}  // namespace Device

}  // namespace engine
