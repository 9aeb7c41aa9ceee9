/*
 * Shows a clock that fills over a food, in the colours and with the picture of its kind. Run
 * starts a tween that moves the fill to 1, and while the kind is COOKED the last stretch also
 * makes the clock beat. Hide stops both and forgets the picture, by which the change to boosted
 * time knows that there is nothing to change.
 */
#include "simulation/kitchen/FoodTimer.h"

#include "devtools/debug/Hero.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "framework/core/ExceptionMan.h"
#include "framework/time/CallInterval.h"
#include "simulation/restaurant/ConfigsManager.h"

using namespace GlobalKorvanes;

// The scale is taken here, before a beat can alter it, and EndTimeUpEffect goes back to it.
FoodTimer::FoodTimer(Ref<SceneObject> clock) : father_s(std::move(clock)), originScale(father_s->Scale()) {
    if (father_s->ChildCount() < 3) throw ExceptionMan::GetException({"A cooking clock needs three children"});
    bgImage = father_s->Child(0)->Get<Image>();
    barImage = father_s->Child(1)->Get<Image>();
    clockImagesFather = father_s->Child(2);
    father_s->SetActive(false);
}

// The tweens call back into this object, so they must not outlive it.
FoodTimer::~FoodTimer() {
    filling.Cancel();
    timeUpEffectLean.Cancel();
}

void FoodTimer::Run(FOOD_TIMER_TYPE theType, float time, bool offWhenCompleted, float runAtPercent) {
    if (Hero::LogTimer()) Log::Info("timer " + std::string(NameOf(theType)) + ": " + std::to_string(time) + " s");
    const int type = static_cast<int>(theType);
    const auto& configs = Gameplay::ConfigsManager::Instance();
    current = theType;
    barImage->fill = runAtPercent;
    barImage->color = configs.GetFoodTimerColor(type, false);
    bgImage->color = configs.GetFoodTimerColor(type, true);

    if (currentClockImageGo) currentClockImageGo->SetActive(false);
    currentClockImageGo = clockImagesFather->Child(type);
    if (currentClockImageGo) currentClockImageGo->SetActive(true);
    father_s->SetActive(true);
    EndTimeUpEffect();

    filling.Cancel();
    const float start = runAtPercent > 1 ? 0 : runAtPercent;
    // The time is cut by the part already filled: 10 seconds from 0.25 on take 7.5.
    filling = Value(this, start, 1, (1 - runAtPercent) * time, [this](float fill) {
                  barImage->fill = fill;
                  if (current == FOOD_TIMER_TYPE::COOKED) TimeUpEffect(fill);
              }).Tag(TWEEN_TAG::GAMEPLAY);
    if (offWhenCompleted) filling.OnDone([this] { Hide(); });
}

// Called as the fill moves, so a beat that runs is left alone. Of 10 seconds, the last 2 beat.
void FoodTimer::TimeUpEffect(float fill) {
    constexpr float from = 0.8f, scale = 1.2f, seconds = 0.2f;
    if (fill <= from || timeUpEffectLean.IsRunning()) return;
    timeUpEffectLean = ScaleTo(father_s, originScale * scale, seconds).PingPong(Forever);
}

void FoodTimer::EndTimeUpEffect() {
    if (!timeUpEffectLean.IsRunning()) return;
    timeUpEffectLean.Cancel();
    // A cancelled beat stops at any size between the two.
    father_s->SetScale(originScale);
}

void FoodTimer::Hide() {
    if (!IsShowing()) return;
    filling.Cancel();
    father_s->SetActive(false);
    if (currentClockImageGo) currentClockImageGo->SetActive(false);
    currentClockImageGo = {};
    EndTimeUpEffect();
}

// The fill is read before Hide and Run replace it. At 0.5, a boost time of 4 leaves 2 seconds.
// Pausing comes last, because Run makes a new tween.
void FoodTimer::ConvertToBoostTimeAndPause(float boostTime, bool offWhenCompleted) {
    if (!currentClockImageGo || current != FOOD_TIMER_TYPE::COOKING) return;
    const float fill = barImage->fill;
    Hide();
    Run(FOOD_TIMER_TYPE::BOOST_TIME, boostTime, offWhenCompleted, fill);
    filling.Pause();
}

bool FoodTimer::Equals(FOOD_TIMER_TYPE type) const {
    switch (type) {
        case FOOD_TIMER_TYPE::HIDING:
            return !IsShowing();
        case FOOD_TIMER_TYPE::COOKING_OR_BOOST_TIME:
            return Equals(FOOD_TIMER_TYPE::COOKING) || Equals(FOOD_TIMER_TYPE::BOOST_TIME);
        case FOOD_TIMER_TYPE::FOOD_TIMER_TYPE_COUNT:
            return false;
        default:
            // `current` keeps its kind after Hide, so it counts only while the clock shows.
            return IsShowing() && current == type;
    }
}
