#pragma once

#include <string>

#include "engine/draw/Sprite.h"
#include "engine/ui/Text.h"
#include "simulation/level/BoostType.h"
#include "simulation/level/LevelState.h"
#include "simulation/level/ModeGameplay.h"

// With which pictures and words all screens show what a level asks for.

/// What the player collects in a level.
struct LevelGoal {
    MODE_GAMEPLAY mode;
    const char* sprite;
    bool hasOwnPictures;       ///< one for each restaurant, "dish1" and so on
    int LevelState::*counter;  ///< of what there is so far
    const char* term;          ///< what to do, with {[GOAL]}
    PREVIOUS_GAMEPLAY_STATE missed;

    SpritePtr Picture() const;
    int Reached() const;

    static const LevelGoal& Of(int isFinish);
    /// That of the level which is set up.
    static const LevelGoal& Current();
};

/// What must not happen in a level.
struct LevelCondition {
    MODE_GAMEPLAY mode;
    PREVIOUS_GAMEPLAY_STATE failure;
    const char* sprite;
    const char* term;            ///< what to take care of
    const char* continueReason;  ///< term of the offer to go on after it has happened
    const char* lostReason;      ///< term of the end of an endless run

    SpritePtr Picture() const;

    /// In the order in which they are shown.
    static const LevelCondition all[3];
    // None for other failures and modes
    static const LevelCondition* Of(PREVIOUS_GAMEPLAY_STATE failure);
    static const LevelCondition* Of(MODE_GAMEPLAY mode);
};

/// Money, boosters and other things that the whole game shares.
SpritePtr CommonPicture(const std::string& name);
/// None for what the store doesn't sell.
SpritePtr BoosterPicture(BOOST_TYPE type);
/// The coin that the restaurant mints.
SpritePtr CoinPicture(int restaurant);

/// "Level 7 · Stage 2"
void SetLevelName(Text& label, int level, int stage);
