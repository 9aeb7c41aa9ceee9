#pragma once

#include <functional>
#include <string>

#include "data/level/BoostType.h"
#include "data/level/LevelState.h"
#include "data/level/ModeGameplay.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Text.h"

// With which pictures and words all screens show what a level asks for.

/// A goal or a condition, by its mode.
struct ModeLook {
    MODE_GAMEPLAY mode;
    const char* sprite;
    const char* term;                 ///< what to do, with {[GOAL]}, or what to take care of
    bool hasOwnPictures = false;      ///< one for each restaurant, "dish1" and so on
    const char* continueReason = "";  ///< term of the offer to go on after it has happened
    const char* lostReason = "";      ///< term of the end of an endless run

    SpritePtr Picture(int restaurant = levelState->CurrentRestaurant) const;

    static const ModeLook& Of(MODE_GAMEPLAY mode);
};

/// What must not happen, each with picture and words: the line below a goal.
void ShowConditions(const Children<SceneObject>& line, const std::function<bool(MODE_GAMEPLAY)>& has);

/// Money, boosters and other things that the whole game shares.
SpritePtr CommonPicture(const std::string& name);
/// None for what the store doesn't sell.
SpritePtr BoosterPicture(BOOST_TYPE type);
/// The coin that the restaurant mints.
SpritePtr CoinPicture(int restaurant);

/// "Level 7 · Stage 2"
void SetLevelName(Text& label, int level, int stage);
