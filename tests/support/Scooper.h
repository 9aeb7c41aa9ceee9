#pragma once

#include "support/Cook.h"

/// The same player in the third restaurant, who makes one ice cream after the other, just as they are ordered.
class Scooper : public Cook {
public:
    using Cook::Cook;

private:
    bool TapOnce() override { return Tap("shaker", "ready") || Serve() || StartMachines() || Build(); }
    bool Serve();
    bool StartMachines();
    bool Build();
};
