/*
 * Takes pictures of interface objects at the end of a frame and hands them to a callback. Both
 * entry points start the same routine, `Take`. It either captures the object alone or captures the
 * whole screen and lets `CutOut` copy the object's rectangle from it.
 */
#include "framework/ui/ScreenShotUtility.h"

#include <cmath>

#include "engine/draw/Screen.h"
#include "engine/draw/Texture.h"
#include "framework/core/MonoManager.h"

namespace ScreenShotUtility {

namespace {

std::shared_ptr<Texture> CutOut(const Texture& screen, const SceneObject& object) {
    const Rect local = object.LocalRect();
    const Vec2 one = Screen::ToPixels(object.ToWorld().Apply(local.Min())),
               other = Screen::ToPixels(object.ToWorld().Apply(local.Max()));
    const auto whole = [](float pixels) { return static_cast<int>(std::lround(pixels)); };
    const int width = std::max(1, whole(std::abs(other.x - one.x))),
              height = std::max(1, whole(std::abs(other.y - one.y)));
    // Screen pixels count upwards but texture rows count from the top, so the higher corner gives
    // the first row: on a screen 1000 high, corners at 200 and 300 give 700.
    const int left = whole(std::min(one.x, other.x)), top = screen.Height() - whole(std::max(one.y, other.y));

    const int firstX = std::max(0, left), firstY = std::max(0, top);
    // Only the part on the screen is read. With `left` -20 and `width` 100, 80 columns are read
    // from 0 and written from column 20, so the picture keeps its full size.
    const int seenWidth = std::min(screen.Width(), left + width) - firstX,
              seenHeight = std::min(screen.Height(), top + height) - firstY;
    const std::vector<Color> nothing(static_cast<std::size_t>(width) * static_cast<std::size_t>(height), {0, 0, 0, 0});
    const auto picture = std::make_shared<Texture>(width, height, nothing);
    if (seenWidth > 0 && seenHeight > 0)
        picture->Write(firstX - left, firstY - top, seenWidth, seenHeight,
                       screen.Read(firstX, firstY, seenWidth, seenHeight));
    return picture;
}

Routine Take(Ref<SceneObject> object, bool isAlone, OnPicture callback) {
    co_await EndOfFrame();
    // The object may have gone during the wait; then the callback never runs.
    if (!object) co_return;
    const auto picture = isAlone ? Screen::Capture(*object) : CutOut(*Screen::Capture(), *object);
    if (callback) callback(picture);
}

}  // namespace

void GetScreenShot(const Ref<SceneObject>& rect, OnPicture callback) {
    Korvane::MonoManager::RunCoroutine(Take(rect, false, std::move(callback)));
}

void GetScreenShotEx(const Ref<SceneObject>& rect, OnPicture callback) {
    rect->SetActive(true);
    Korvane::MonoManager::RunCoroutine(Take(rect, true, std::move(callback)));
}

}  // namespace ScreenShotUtility
