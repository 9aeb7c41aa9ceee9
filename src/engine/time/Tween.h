#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "base/Color.h"
#include "base/Geometry.h"
#include "base/Ref.h"
#include "time/Ease.h"
#include "time/PausedTags.h"

namespace engine {

class Image;
class SceneObject;

inline constexpr int Forever = -1;

/// Something that goes on by itself: a value on its way, or a call that waits. It is made by the functions below and
/// refined in the same statement: `ScaleTo(icon, 1.2f, 0.2).Ease(Ease::OutBack).PingPong(1).OnDone(f);`.
///
/// It takes its first step, at the start value, in the tween phase of the frame, and moves from the next frame on. It
/// runs whether or not its object is shown, and ends silently with it. This is a handle: it may be dropped, kept,
/// copied or awaited, and calls on it are harmless once the tween is over.
class Tween {
public:
    struct Run;

    Tween() = default;
    /// Calls `step` with the share of the way, eased. With an owner it ends when that is destroyed.
    Tween(double seconds, std::function<void(float)> step);
    Tween(const Ref<Referable>& owner, double seconds, std::function<void(float)> step);

    Tween& Ease(engine::Ease ease);
    /// Real time in place of game time.
    Tween& Real();
    /// Begins so much later; the start value is read then.
    Tween& Wait(double seconds);
    Tween& Loop(int times);
    /// So many times there and back, the full duration each way.
    Tween& PingPong(int times);
    /// A tween that takes a paused tag is paused, otherwise it goes on.
    Tween& Tag(PauseTag tag);
    Tween& OnStep(std::function<void()> call);
    /// Called once, after the last step.
    Tween& OnDone(std::function<void()> call);

    void Pause();
    void Resume();
    /// Stops where it is, without `OnDone`.
    void Cancel();
    /// Not over yet; a paused one counts as running.
    bool IsRunning() const;
    bool IsDone() const { return !IsRunning(); }

private:
    template <class Change>
    Tween& With(Change change);

    std::weak_ptr<Run> run;
};

Tween ScaleTo(const Ref<SceneObject>& object, Vec2 scale, double seconds);
Tween ScaleTo(const Ref<SceneObject>& object, float scale, double seconds);
Tween RotateTo(const Ref<SceneObject>& object, float degrees, double seconds);
Tween MoveTo(const Ref<SceneObject>& object, Vec2 anchoredPosition, double seconds);
Tween MoveLocalTo(const Ref<SceneObject>& object, Vec2 localPosition, double seconds);
Tween MoveWorldTo(const Ref<SceneObject>& object, Vec2 position, double seconds);
Tween WidthTo(const Ref<SceneObject>& object, float width, double seconds);
/// Fades the object with all below it.
Tween AlphaTo(const Ref<SceneObject>& object, float alpha, double seconds);
/// The share of a picture that shows.
Tween FillTo(const Ref<Image>& image, float fill, double seconds);
/// Of a picture, a text, or whatever else has a colour.
template <class Colored>
Tween ColorTo(const Ref<Colored>& shown, Color color, double seconds) {
    const Ref<Referable> object = shown ? &shown->Owner() : nullptr;
    return {object, seconds, [shown, color, from = std::optional<Color>()](float share) mutable {
                if (!shown) return;
                if (!from) from = shown->color;
                shown->color = Color::Mix(*from, color, share);
            }};
}
/// Along a smooth curve through the points, in world units, from the first to the last.
Tween Path(const Ref<SceneObject>& object, std::vector<Vec2> points, double seconds);
Tween Value(const Ref<Referable>& owner, float from, float to, double seconds, std::function<void(float)> step);
/// A call that comes later; with an owner it is dropped when that is destroyed.
Tween Delay(double seconds, std::function<void()> call);
Tween Delay(const Ref<Referable>& owner, double seconds, std::function<void()> call);

/// All running tweens and delayed calls.
namespace Tweens {

/// Pauses those with the tag, and each that takes it until it is resumed.
void PauseAll(PauseTag tag);
void ResumeAll(PauseTag tag);
/// The same for those alone that take the tag from now on.
void AddPausingTag(PauseTag tag, bool isAdd);
/// Ends those with the tag without `OnDone`; no tag stays paused.
void CancelAll(PauseTag tag);

bool IsTweening(const Ref<Referable>& owner);
void Cancel(const Ref<Referable>& owner);

/// Called by the App, once a frame.
void Step();

}  // namespace Tweens

}  // namespace engine
