#pragma once

#include <string>
#include <vector>

#include "engine/base/Static.h"

/// What a tutorial changes in the level while it explains something. The level reads it without knowing who set it.
struct TutorialSwitches {
    bool FoodNotBurnt = false;
    bool PauseGame = false;  ///< the whole level stands still
    bool PauseClock = false, PauseHappyHour = false, PauseCombo = false, PauseFoodBubbleAfterActive = false;
    bool FastCustomersGoTime = false, NotCallNewCustomer = false, AngryFoodBar = false;
    int StartWithOneCustomerNumber = -1;                     ///< how many come at first; -1: as many as there are seats
    std::vector<std::vector<std::string>> OverrideOrders{};  ///< in place of the level's own
};
inline Static<TutorialSwitches> tutorialSwitches;
