#pragma once

#include <functional>

#include "engine/base/Geometry.h"

namespace UIUtils {

/// Something turns for so many seconds of real time and takes all taps; then `onHideCallBack` runs. At a `worldPos`
/// other than zero, otherwise in the middle.
void ShowLoadIndicator(double time, std::function<void()> onHideCallBack = {}, Vec2 worldPos = {},
                       std::function<void()> onShowCallBack = {});
/// At once, and without the action given above.
void HideLoadIndicator(const std::function<void()>& onHidden = {});

}  // namespace UIUtils
