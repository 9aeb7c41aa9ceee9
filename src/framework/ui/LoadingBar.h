#pragma once

#include <functional>

#include "engine/scene/Scenes.h"
#include "engine/time/Tween.h"

/// The bar of the start screen and of the loading screen.
namespace LoadingBar {

using Show = std::function<void(float share)>;

/// From empty to full in 2 s of real time. Done at once without a screen; on the same screen it begins anew.
Tween Fill(const Ref<Component>& screen, Show show);
/// The same as soon as the scene behind it is ready.
Routine FillOnceReady(SceneLoad scene, Ref<Component> screen, Show show);

}  // namespace LoadingBar
