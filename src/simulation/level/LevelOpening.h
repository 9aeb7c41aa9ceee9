#pragma once

#include "engine/scene/Routine.h"

class HierachyItem;

/// How the kitchen greets the player when a level begins.
namespace LevelOpening {

/// The item that comes with this level, if no tutorial shows it and it was not celebrated before.
HierachyItem* ItemToUnlock();
void MarkUnlocked(const HierachyItem& item);

/// Some things of the kitchen move, one after the other. The screen takes no taps meanwhile.
Routine PlayLaunchEffect_CRT();

}  // namespace LevelOpening
