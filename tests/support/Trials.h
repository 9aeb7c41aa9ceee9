#pragma once

#include "packer/restaurants/Upgrades.h"
#include "support/Cook.h"
#include "support/InstalledGame.h"

/// The installed game, in which any level of a restaurant can be tried at any time.
class Trials : public InstalledGame {
public:
    explicit Trials(int restaurant);

    /// By somebody who has bought each upgrade when it was due, or none. Says whether the goal was reached.
    bool Try(packer::Play play, Pace pace, bool improves = true);

    const int id;
    const packer::Upgrades upgrades;
};
