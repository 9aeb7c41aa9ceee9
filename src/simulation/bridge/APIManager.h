#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "content/audio/TypeAudio.h"
#include "data/level/BoostType.h"
#include "engine/base/Static.h"
#include "engine/scene/SceneObject.h"
#include "simulation/level/TutorialEvent.h"

struct UpgradeData;

/// What a customer says.
enum class CustomerSound { happy, greeting, angry, anxious };

/// The level's way to the rest of the game. LevelSounds.cpp has its sounds and music, LevelAccount.cpp what the player
/// owns and its result, APIManager.cpp the rest.
namespace APIManager {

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
void PlaySoundcus(const std::string& cus, CustomerSound type);
/// In a voice that men or women share. Throws for a customer who is listed as neither.
void PlaySound(const std::string& cus, bool isHappy);
void StopSound(TypeAudio type);

/// Starts, pauses or resumes the music of the level; `onlyMusics` leaves other music alone.
void IsActiveBackgroudMusic(bool value, bool isResumePause, bool onlyMusics);
/// Ends all other sounds too, such as those of a lesson.
void StopBackgroudMusic();
/// A tutorial has its own music; it goes on when that of the level is paused.
void CheckAndUnpauseTutBackgroundMusic();
float SoundVolume();
void SetSoundVolume(float to);
float MusicVolume();
void SetMusicVolume(float to);

// What the player owns
bool IsUnlockedBoost(BOOST_TYPE type);
int GetBoost(BOOST_TYPE type);
void MinusBoost(BOOST_TYPE type);
int Gems();
/// False when there are too few.
bool CostGems(int value);
int Coins();
bool HasHearts();

/// Books the result of the level.
void OnLevelCompleted(bool isWin, int addedCoins);
/// The player gives the level up for a heart.
void OnLostHeartPopupButtonPressed_OK();
/// All stages of the level were won before, or that one.
bool IsReplay(int rest, int lv, int stage);
/// From this level of the first stage on, a video can double the coins.
int LevelToReachAdsButton();
void Track_SetLastLevelPlayed();

/// Parent of the dishes on their way.
inline Static<Ref<SceneObject>> ServeFoodParentTransform;

// Tutorials. The general ones are known by their event, the others by their level. In the endless run all are finished.

bool IsFinishedTutorial(TutorialEvent trigger);
bool IsFinishedTutorial(int rest, int lv, int stage);
/// Of the level at which the booster comes; the endless run counts like any other.
bool IsFinishedTutorialOfBoost(BOOST_TYPE boost);
void SetFinishedTutorial(TutorialEvent trigger);
void SetFinishedTutorial(int rest, int level, int stage);
/// So are all tutorials of the restaurant up to this level.
void SetReachedTutorial(int rest, int level, int stage);

}  // namespace APIManager
