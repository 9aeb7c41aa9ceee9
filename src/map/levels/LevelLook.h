#pragma once

/// How the button of a level looks. The layout has a branch for each, in this order.
enum class LevelLook {
    Passed,
    Next,       ///< the one to play, or the one just chosen
    Locked,     ///< an earlier one comes first
    BeyondGate  ///< only hinted at: the player lacks keys
};

/// What the list of a restaurant's levels knows of them all.
struct LevelsShown {
    int restaurant = 1;
    int upTo = 0;    ///< the last one that the player's keys show
    int chosen = 0;  ///< by the last tap, 0 for none
};

LevelLook LookOf(int level, const LevelsShown& shown);
