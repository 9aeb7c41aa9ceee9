#pragma once

#include <functional>
#include <memory>

#include "engine/base/Ref.h"

namespace engine {
class SceneObject;
class Texture;
}  // namespace engine

/// Pictures of a part of the interface, to be shared or kept.
namespace ScreenShotUtility {

using OnPicture = std::function<void(const std::shared_ptr<engine::Texture>&)>;

/// What the screen shows where that object is, with all that lies over it. What is off the screen stays empty.
void GetScreenShot(const engine::Ref<engine::SceneObject>& rect, OnPicture callback);
/// The object alone, on a transparent ground. A hidden one is shown, and stays so.
void GetScreenShotEx(const engine::Ref<engine::SceneObject>& rect, OnPicture callback);

}  // namespace ScreenShotUtility
