#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Color.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Tween.h"

// Small movements and changes of colour that many screens use. Tweens of them carry no tag until the caller gives one.
namespace Korvane::Utilities {

inline Color SetAlpha(Color color, float value) { return color.WithAlpha(value); }
/// Lets a picture, text or skeleton be seen through.
template <class Graphic>
void SetAlpha(const Ref<Graphic>& item, float value) {
    item->color = SetAlpha(item->color, value);
}

/// Springs to so many times its size and back.
Tween LeanPunch(const Ref<SceneObject>& go, float multi, float time);
/// As if the object gave way to a finger: to so many per cent of its size and back. With `checkLeaning` not while
/// another tween of it runs.
void PressEffect(const Ref<SceneObject>& go, bool checkLeaning, int scalePercent, float time);
/// From the present alpha on when `from` is below 0. Throws without an image or time.
Tween LeanAlpla(const Ref<Image>& image, float from, float to, float time);
/// Grows out of nothing to `activeScale`, or to its present scale when that is 0, or shrinks to nothing; then it is
/// still active.
Tween ActiveAnimation(const Ref<SceneObject>& go, bool active, std::function<void()> onComplete, Vec2 activeScale,
                      float time);

// Routines. Times are game time; without a time they take a step a frame.

inline const Wait WAIT_FOR_ONE_SECOND = Seconds(1);

/// Hides and shows the object so many times. Run it on another one: hiding ends an object's own routines.
Routine Twinkle_CRT(Ref<SceneObject> go, float interval, int times);
/// Goes through the colours again and again until it is stopped.
Routine LerpColors_CRT(std::vector<Color> colors, float lerpStep, float stepTime, std::function<void(Color)> callback);
/// Letter by letter.
Routine WriteText_CRT(std::string content, float stepTime, std::function<void(const std::string&)> onUpdate);
/// Turns by `step` degrees a frame until it stands at `to`, which the steps must meet.
Routine RotateToZ_CRT(Ref<SceneObject> transform, int to, int step, std::function<void()> done);
/// Swings to both sides, each time `dec` degrees less, and comes to rest upright.
Routine RotateNewsEffect_CRT(Ref<SceneObject> transform, int startAngle, int step, int dec, std::function<void()> done);
/// Flies in an arc that leans towards `mid`, in world units, in 1 / `speedScale` seconds.
Routine ArcWorldMove_CRT(Ref<SceneObject> go, Vec2 mid, Vec2 end, float speedScale, std::function<void()> onFinish);

}  // namespace Korvane::Utilities
