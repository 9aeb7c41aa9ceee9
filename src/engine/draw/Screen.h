#pragma once

#include <memory>

#include "base/Event.h"
#include "base/Geometry.h"
#include "base/Static.h"

namespace engine {

class SceneObject;
class Texture;

/// The picture that the game fills, in pixels, and how canvas units and world units lie on it.
///
/// The canvas is at most 1920 x 1080 units: a screen narrower than that shows less width, a wider one less height.
namespace Screen {

inline constexpr float UnitsPerWorldUnit = 108;
inline constexpr Vec2 FullCanvas{1920, 1080};

int Width();
int Height();
/// In pixels, y up; the whole screen unless a setting says otherwise.
Rect SafeArea();
Vec2 CanvasSize();
float PixelsPerUnit();
/// The point nearest to `middle` around which something of that size is seen whole, in canvas units from the middle of
/// the screen.
Vec2 KeepInside(Vec2 middle, Vec2 size);

/// Pixels count from the lower left corner, y up.
Vec2 ToPixels(Vec2 world);
Vec2 ToWorld(Vec2 pixels);
/// A point of the screen in an object's own canvas units, from its pivot.
Vec2 ToLocal(Vec2 pixels, const SceneObject& object);

/// Raised after the size has changed.
extern Static<Event<>> Resized;

/// What the player sees, drawn anew at another scale; for a routine that has waited for the end of the frame.
std::shared_ptr<Texture> Capture(float scale = 1);
/// The last frame as it was drawn, with the developer's tools; none unless the App draws into memory.
std::shared_ptr<Texture> LastFrame();
/// One object with all below it, alone on a transparent ground.
std::shared_ptr<Texture> Capture(SceneObject& object);

/// Called by the App, before the first object is made and whenever the window changes.
void SetSize(int width, int height);
void SetSafeArea(Rect pixels);

}  // namespace Screen

}  // namespace engine
