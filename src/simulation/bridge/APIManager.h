#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "content/audio/TypeAudio.h"
#include "level_ui/tutorial/TutorialEvent.h"

struct UpgradeData;

/// The level's way to the rest of the game.
namespace APIManager {

/// The tutorial that this event sets going is over for good.
void SetFinishedTutorial(TutorialEvent trigger);
/// So are all tutorials of the restaurant up to this level.
void SetReachedTutorial(int rest, int level, int stage);

/// The text of a data file of the level.
std::string DecryptString(std::string_view text);

/// The upgrades of the current restaurant; empty without tables.
const std::vector<UpgradeData>& GetUpgradeDatas();
/// The player's level of an upgrade there, counted from 0.
int GetUpgradeIndex(const std::string& upgradeName);

// Sounds of the level are silent before it starts and after it has ended.

void PlaySound(TypeAudio type, bool force = false);
/// With a `playTime` it is a sound of cooking, which ends after so many seconds.
void PlaySound(const std::string& name, float playTime, float delay);
void PlaySound_TapFood(const std::string& code, float delay = 0);

/// General tutorials are finished by their event. In the endless run all count as finished.
bool IsFinishedTutorial(TutorialEvent trigger);

}  // namespace APIManager
