#pragma once

#include <string>
#include <string_view>

#include "level_ui/tutorial/TutorialEvent.h"

/// The level's way to the rest of the game.
namespace APIManager {

/// The tutorial that this event sets going is over for good.
void SetFinishedTutorial(TutorialEvent trigger);
/// So are all tutorials of the restaurant up to this level.
void SetReachedTutorial(int rest, int level, int stage);

/// The text of a data file of the level.
std::string DecryptString(std::string_view text);

}  // namespace APIManager
