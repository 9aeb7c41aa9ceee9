#pragma once

#include "engine/ui/Button.h"

/// Lies beside a button that nobody shall hit by accident: `<TapGuard once="yes"/>` in the layout of everything that
/// takes coins or gems. It lets a tap count only when the player has had the time to see what it does.
///
/// What counts is when and where the finger came down; some rest for long on what they tap. It asks nothing of who
/// raises `Clicked`, as lessons do. All times are real.
class TapGuard final : public Component {
public:
    /// For so long the button has to be there, with nothing over it.
    Field<float> seconds{this, "seconds", 0.5f};
    /// Nor may the tap be one too many.
    Field<bool> once{this, "once"};
    /// Nor may another button lie so near, in canvas units: the finger has missed that one.
    Field<float> reach{this, "reach"};

    /// What lay over popups and their buttons, or over a kitchen, has gone.
    static void Uncovered();
    static double LastUncovered();

    /// A tap has done what it was for: it has bought something, even for free, followed a lesson, or led from one
    /// window of a level to the next. Those that follow on the same spot are too many.
    static void Answered();
    /// A window asks for money while the player still taps on other things. None of those taps is meant for it, until
    /// even who goes on tapping has seen it.
    static void Interrupted();
    /// Whether the tap is one of those: less than half a second after the last. Who goes on tapping goes on waiting, so
    /// that a burst buys once, and undoes nothing.
    static bool IsOneTooMany();

    void OnCreate() override;
    void OnEnable() override;

private:
    bool Counts() const;
    bool HasMissedAnother() const;

    Child<Button> button{this, "."};
    double shownAt = 0;
};
