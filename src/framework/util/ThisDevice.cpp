/*
 * Tells whether this device counts as a debug device, by a flag or by its id in the build
 * settings, and gives the screen's ratio.
 */
#include "framework/util/ThisDevice.h"

#include <algorithm>

#include "data/config/BuildSettings.h"
#include "engine/draw/Screen.h"

namespace Korvane::Utilities {

static Static<bool> isMadeOne;

bool IsDebugDevice() { return isMadeOne || std::ranges::count(BuildSettings::Get().debugDevices, Device::Id()) > 0; }
void BecomeDebugDevice() { isMadeOne = true; }

float ScreenRatio(bool ignorePortrait) {
    const float ratio = static_cast<float>(Screen::Width()) / static_cast<float>(Screen::Height());
    // 1080 x 1920 gives 0.5625, turned into about 1.78.
    return ignorePortrait ? std::max(ratio, 1 / ratio) : ratio;
}

}  // namespace Korvane::Utilities
