#pragma once

#include "engine/ui/Button.h"

/// Lies beside a button that nobody shall hit by accident: `<TapGuard pays="yes"/>` in the layout of everything that
/// takes coins or gems. It lets a tap count only when the player has had the time to see what it does.
///
/// It asks nothing of who raises `Clicked`, as lessons do. All times are real.
class TapGuard final : public Component {
public:
    /// For so long the button has to be there, with nothing over it.
    Field<float> seconds{this, "seconds", 0.5f};
    /// Nor may anything have been paid in the last half second, with whatever button. Who goes on tapping goes on
    /// waiting, so that a burst of taps buys once.
    Field<bool> pays{this, "pays"};

    /// What lay over popups and their buttons, or over a kitchen, has gone.
    static void Uncovered();
    static double LastUncovered();
    /// The player has bought something, even if it was free, or is asked for money while still tapping on something
    /// else.
    static void Paid();

    void OnCreate() override;
    void OnEnable() override;

private:
    bool Counts() const;

    Child<Button> button{this, "."};
    double shownAt = 0;
};
