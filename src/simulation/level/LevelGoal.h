#pragma once

#include "data/level/LevelState.h"
#include "data/level/ModeGameplay.h"

// What a level asks for and when it is won. The popup before it, the level itself and its results all ask here.

/// Whether levels of this goal code, the `isFinish` of their data row, have the mode.
bool HasMode(int isFinish, MODE_GAMEPLAY mode);
/// The same for the level that is set up; the endless run has modes of its own.
bool CurrentHasMode(MODE_GAMEPLAY mode);

/// What the player collects in a level.
struct LevelGoal {
    MODE_GAMEPLAY mode;
    int LevelState::*counter;  ///< of what there is so far
    PREVIOUS_GAMEPLAY_STATE missed;

    int Reached() const { return *levelState.*counter; }

    static const LevelGoal& Of(int isFinish);
    /// That of the level which is set up.
    static const LevelGoal& Current();
    /// Of the level's own goal, which the endless run has not.
    static bool IsReached();
};

/// What must not happen in a level.
struct LevelCondition {
    MODE_GAMEPLAY mode;
    PREVIOUS_GAMEPLAY_STATE failure;

    /// In the order in which they are shown.
    static const LevelCondition all[3];
    // None for other failures and modes
    static const LevelCondition* Of(PREVIOUS_GAMEPLAY_STATE failure);
    static const LevelCondition* Of(MODE_GAMEPLAY mode);
};
