#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Binding.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "framework/time/Countdown.h"
#include "simulation/customers/CustomerState.h"

/// The way of the bar, from an order to its end.
struct PatienceSpan {
    int steps = 0;
    float fillPerStep = 0;
    float Full() const { return static_cast<float>(steps) * fillPerStep; }
};

/// How long a customer still waits, and the bar that shows it. What is left of it is the customer's mood.
class Patience final : public Component {
public:
    /// The customer's mood: content when it begins, then sad and angry.
    Event<CUSTOMER_STATE> Reached;
    Event<> RanOut;

    /// How long customers wait who come from now on.
    static void OnSetupLevel();

    /// Runs down from its start value.
    void Begin();
    void End();
    /// Begins anew, also when it had run out.
    void Refill();
    /// In the happy hour it stands still. `fills` when that also fills it up.
    void BeginHappyHour(bool fills);
    void EndHappyHour();

    CUSTOMER_STATE Mood() const;
    bool HasRunOut() const { return !countdown.IsCountdowning(); }
    /// From 0 to 1.
    float Fill() const { return barImage->fill; }

    void OnCreate() override;

private:
    void ShowFull();
    void OnStep(int steps);
    void SetLook(CUSTOMER_STATE look);
    void Flash();

    Child<Image> barImage{this, "bar"};
    Child<SceneObject> flash{this, "flash"}, likeIcon{this, "Like Icon"};

    PatienceSpan span;  // of the level as it was when the customer came
    Korvane::Countdown countdown{this};
    CUSTOMER_STATE reached = CUSTOMER_STATE::IDLE;  // the worst mood since the bar was full
    RoutineHandle twinkling;
    Tween flashing, filling;
};
