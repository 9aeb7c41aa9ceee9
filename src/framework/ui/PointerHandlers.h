#pragma once

#include <functional>
#include <map>

#include "engine/base/Event.h"
#include "engine/scene/Binding.h"
#include "engine/ui/Touchable.h"
#include "framework/ui/Swipe.h"

namespace Korvane {

/// Tells single, double and further taps on its object apart: a run of taps ends when no other follows for a moment.
class PointerDownHandler final : public Touchable {
public:
    /// How long that moment is, in seconds of real time.
    static constexpr double DISTANCE = 0.15;

    /// For a run of so many taps; 0 is for every single press, at once. Several actions for one number all run.
    void AddAction(int clickNumber_s, std::function<void()> action_s);
    /// All actions for that number; none when there is none.
    Event<>* GetAction(int clickNumber_s);

    void OnPress() override;
    void OnUpdate() override;
    /// What was tapped is gone, and so is the run of taps.
    void OnDisable() override { count = 0; }

private:
    void Run(int clickNumber) { onClicks[clickNumber].Raise(); }

    std::map<int, Event<>> onClicks;
    int count = 0;
    double lastClickTick = 0;
};

/// Tells when the finger goes down on its object and up again, and which way it went in between.
class PointerHoverHandler final : public Touchable {
public:
    Event<> DoOnPointerDown, DoOnPointerUp;
    /// Called at each release, also when it hardly moved.
    std::function<void(Direction)> OnSwipe;
    Field<float> limit{this, "limit", 20.0f};

    void OnPress() override;
    void OnRelease(bool isClick) override;

private:
    Vec2 downPos;
};

}  // namespace Korvane
