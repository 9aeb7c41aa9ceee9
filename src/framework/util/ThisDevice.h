#pragma once

#include <string>

#include "engine/input/Device.h"

namespace Korvane::Utilities {

inline std::string Clipboard() { return Device::Clipboard(); }
inline void SetClipboard(const std::string& text) { Device::SetClipboard(text); }

/// Whether it is one of those that the build names for the developer's tools.
bool IsDebugDevice();
/// For this run it counts as one of them.
void BecomeDebugDevice();

/// Width by height, or the longer side by the shorter one.
float ScreenRatio(bool ignorePortrait);

}  // namespace Korvane::Utilities
