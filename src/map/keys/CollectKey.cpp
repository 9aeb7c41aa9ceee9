/*
 * Moves a won key to its counter: a pulse, a flight, a flare, and then the object destroys itself.
 */
#include "map/keys/CollectKey.h"

#include "engine/time/Tween.h"

ENGINE_COMPONENT(CollectKey);

void CollectKey::StartEffect(const Ref<SceneObject>& endPoint, std::function<void()> onFinish) {
    ScaleTo(iconKey, 1.2f, 0.1).Real();
    ScaleTo(iconKey, 0.9f, 0.2).Wait(0.1).Real();
    ScaleTo(iconKey, 1, 0.1).Wait(0.3).Real();
    // The pulse ends at 0.4, so the key rests for 0.5 before it flies.
    Delay(this, 0.9, [=, this] { Fly(endPoint, onFinish); }).Real();
}

void CollectKey::Fly(const Ref<SceneObject>& endPoint, std::function<void()> onFinish) {
    // A popup may push the board aside meanwhile, and both with it.
    const Vec2 from = Owner().LocalPosition();
    const auto step = [this, endPoint, from, to = from](float share) mutable {
        // Moving there for a moment turns the end point into a local position. If the end point
        // vanishes, the flight goes on to its last known place.
        if (endPoint) Owner().SetPosition(endPoint->Position()), to = Owner().LocalPosition();
        Owner().SetLocalPosition(from + (to - from) * share);
    };
    Tween(this, 1.2, step).Ease(Ease::InOutQuart).Real().OnDone([=, this] {
        flare->SetActive(true);
        ScaleTo(iconKey, 1.2f, 0.2).Real();
        ScaleTo(iconKey, 0, 0.2).Wait(0.2).Real();
        Delay(this, 1, [this] { Owner().Destroy(); }).Real();
        onFinish();
    });
}
