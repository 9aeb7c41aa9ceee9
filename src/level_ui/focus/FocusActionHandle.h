#pragma once

#include "engine/scene/Binding.h"
#include "engine/ui/Touchable.h"

/// Tells single from double taps on the frame of a hole. A single one acts at once, unless a double one is asked for:
/// then it counts only when no other has followed.
class FocusActionHandle final : public Touchable {
public:
    /// Seconds of real time, as many as in the kitchen.
    Field<float> timeBetweenTaps{this, "timeBetweenTaps", 0.5f};

    std::function<void()> onClick, onDoubleClick, onSkipAll;

    void OnPress() override;

private:
    Routine WaitForAnother();
    static void Run(std::function<void()> action);

    RoutineHandle waiting;
};
