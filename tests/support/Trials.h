#pragma once

#include "packer/restaurants/Upgrades.h"
#include "support/Cook.h"
#include "support/InstalledGame.h"

/// The installed game, in which any level of a restaurant can be tried at any time.
class Trials : public InstalledGame {
public:
    explicit Trials(int restaurant);

    /// Begins a level, whatever went on before, with each upgrade that was due by then or none.
    void Enter(packer::Play play, bool improves = true);
    /// Plays it to its end. Says whether the goal was reached.
    bool Try(packer::Play play, Pace pace, bool improves = true);

    const int id;
    const packer::Upgrades upgrades;
};
