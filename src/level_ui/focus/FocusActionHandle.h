#pragma once

#include "engine/scene/Binding.h"
#include "engine/ui/Touchable.h"

/// Tells single from double taps on the frame of a hole. So where a double one is asked for, a single one counts only
/// when no other has followed.
class FocusActionHandle final : public Touchable {
public:
    /// Seconds of real time.
    Field<float> timeBetweenTaps{this, "timeBetweenTaps", 0.25f};

    std::function<void()> onClick, onDoubleClick, onSkipAll;

    void OnPress() override;

private:
    Routine WaitForAnother();
    static void Run(std::function<void()> action);

    RoutineHandle waiting;
};
