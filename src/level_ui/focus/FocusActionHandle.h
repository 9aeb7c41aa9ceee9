#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Binding.h"
#include "engine/ui/Touchable.h"

/// Tells single from double taps on the frame of a hole. A single one acts at once, unless a double one is asked for:
/// then it counts only when no other has followed.
class FocusActionHandle final : public Touchable {
public:
    /// Seconds of real time, as many as in the kitchen.
    Field<float> timeBetweenTaps{this, "timeBetweenTaps", 0.5f};

    /// A tap that counts, before its action.
    Event<> Tapped;
    std::function<void()> onClick, onDoubleClick, onSkipAll;
    bool isInKitchen = false;

    void OnPress() override;

private:
    Routine WaitForAnother();
    void Run(std::function<void()> action);

    RoutineHandle waiting;
};
