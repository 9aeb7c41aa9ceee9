#pragma once

#include "support/TestApp.h"

struct LevelState;

/// The game as it is installed, without a network, and with a new player: the first level has just begun.
class InstalledGame : public TestApp {
public:
    explicit InstalledGame(int width = 1920, bool draws = true);

    /// Until a level that is being built begins. Throws when none does.
    void AwaitLevel();
    /// Out of the level, whatever its state.
    void GoToMap();

    const LevelState& level;
};
