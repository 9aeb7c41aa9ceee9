#pragma once

#include "level_ui/tutorial/TutorialEvent.h"

/// The level's way to the rest of the game.
namespace APIManager {

/// The tutorial that this event sets going is over for good.
void SetFinishedTutorial(TutorialEvent trigger);
/// So are all tutorials of the restaurant up to this level.
void SetReachedTutorial(int rest, int level, int stage);

}  // namespace APIManager
