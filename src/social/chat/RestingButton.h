#pragma once

#include "engine/time/DateTime.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

/// A button that is off for a while after it did its work, and meanwhile counts down on its label.
class RestingButton final : public Component {
public:
    Child<Button> button{this, "."};

    /// By the server's clock.
    void RestUntil(DateTime time);

    void OnEnable() override { RestUntil(end); }

private:
    void Count();

    Child<Text> label{this, "label"};
    /// What it says when it can be pressed, and while it rests; that one gets the time that is left as TIME.
    Field<std::string> term{this, "term"}, restingTerm{this, "restingTerm"};
    /// Of that time; without one the two largest units show.
    Field<std::string> format{this, "format"};
    DateTime end;
    RoutineHandle counting;
};
