#pragma once

#include <functional>
#include <string>

#include "engine/audio/AudioClip.h"
#include "engine/scene/Routine.h"
#include "framework/util/Pictures.h"

namespace engine {
class HttpCall;
}

// Routines that fetch one thing from the web. They end with the component that runs them; callbacks may be left out.
namespace Korvane::Utilities {

Routine DownloadFile_CRT(std::string url, std::function<void(const HttpCall&)> successCallback,
                         std::function<void(const std::string& error)> failCallback);
/// The callback gets none when it fails.
Routine DownloadAudioClip_CRT(std::string url, std::function<void(AudioClipPtr)> onDone);
Routine DownloadTextureCoroutine(std::string url, std::function<void(TexturePtr)> callback);

/// Whether a failure means that there is no such thing, by what it says.
bool IsDownloadFailFailBecauseOf404(const std::string& error);

}  // namespace Korvane::Utilities
