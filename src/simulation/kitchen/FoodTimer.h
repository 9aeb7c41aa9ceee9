#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "simulation/kitchen/ItemEnums.h"

/// The round clock over a food: how far it is cooked, or how soon it burns.
///
/// Its object has three children: the ground, the part that fills, and the pictures, one for each kind of clock.
class FoodTimer final : public Referable {
public:
    explicit FoodTimer(Ref<SceneObject> clock);
    ~FoodTimer() override;

    /// Fills from `runAtPercent` on, so that the whole way would last `time` seconds.
    void Run(FOOD_TIMER_TYPE theType, float time, bool offWhenCompleted, float runAtPercent = 0);
    void Hide();
    bool IsShowing() const { return father_s && father_s->IsActive(); }
    /// A clock of cooking becomes one of boosted cooking, with the same fill. It waits until the level resumes.
    void ConvertToBoostTimeAndPause(float boostTime, bool offWhenCompleted);
    /// Whether it shows that kind, or none for `HIDING`.
    bool Equals(FOOD_TIMER_TYPE type) const;
    float Fill() const { return barImage->fill; }

    Vec2 WorldPosition() const { return father_s->Position(); }
    void SetWorldPosition(Vec2 to) { father_s->SetPosition(to); }

private:
    /// Soon it burns: the clock beats.
    void TimeUpEffect(float fill);
    void EndTimeUpEffect();

    Ref<SceneObject> father_s, clockImagesFather, currentClockImageGo;
    Vec2 originScale;
    Ref<Image> bgImage, barImage;
    FOOD_TIMER_TYPE current = FOOD_TIMER_TYPE::FOOD_TIMER_TYPE_COUNT;
    Tween filling, timeUpEffectLean;
};
