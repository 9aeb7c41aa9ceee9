/*
 * Holds the size of the picture and converts between pixels, canvas units and world units, with
 * the world's origin at the middle of the screen. The scale is worked out from the current size at
 * each call, so SetSize has no stored scale to renew.
 */
#include "draw/Screen.h"

#include <algorithm>

#include "scene/SceneObject.h"
#include "scene/World.h"

namespace engine::Screen {

namespace {
struct State {
    int width = 1920, height = 1080;
    Rect safeArea;  // empty: all of it
};
}  // namespace

static Static<State> screen;
Static<Event<>> Resized;

int Width() { return screen->width; }
int Height() { return screen->height; }

Rect SafeArea() {
    if (screen->safeArea.width > 0) return screen->safeArea;
    return {0, 0, static_cast<float>(Width()), static_cast<float>(Height())};
}

float PixelsPerUnit() {
    // The larger ratio wins: 1024 x 768 gives 0.711, hence a canvas of 1440 x 1080.
    return std::max(static_cast<float>(Width()) / FullCanvas.x, static_cast<float>(Height()) / FullCanvas.y);
}

Vec2 CanvasSize() { return Vec2{static_cast<float>(Width()), static_cast<float>(Height())} / PixelsPerUnit(); }

Vec2 KeepInside(Vec2 middle, Vec2 size) {
    const Vec2 free = (CanvasSize() - size) / 2;
    const Vec2 reach{std::max(free.x, 0.0f), std::max(free.y, 0.0f)};  // what is too large lies in the middle
    return {std::clamp(middle.x, -reach.x, reach.x), std::clamp(middle.y, -reach.y, reach.y)};
}

static Vec2 Middle() { return Vec2{static_cast<float>(Width()), static_cast<float>(Height())} / 2; }

Vec2 ToPixels(Vec2 world) { return world * (UnitsPerWorldUnit * PixelsPerUnit()) + Middle(); }
Vec2 ToWorld(Vec2 pixels) { return (pixels - Middle()) / (UnitsPerWorldUnit * PixelsPerUnit()); }
Vec2 ToLocal(Vec2 pixels, const SceneObject& object) { return object.ToWorld().Inverse().Apply(ToWorld(pixels)); }

void SetSize(int width, int height) {
    if (width == screen->width && height == screen->height) return;
    // At least 1, as ToWorld and CanvasSize divide by a scale made from these.
    screen->width = std::max(width, 1);
    screen->height = std::max(height, 1);
    // The new size is stored before the roots are unplaced and the listeners called, so both find
    // it.
    if (const World* world = World::IfAny())
        for (const auto& root : world->Roots()) root->Unplace();
    Resized->Raise();
}

void SetSafeArea(Rect pixels) { screen->safeArea = pixels; }

}  // namespace engine::Screen
