#pragma once

#include <string>
#include <vector>

#include "data/tables/LevelConfigure.h"
#include "engine/base/Static.h"

/// Which level comes next, and what is known of the one that the map has opened last.
namespace APILevelSupport {

/// All its stages were won before it began.
inline Static<bool> IsReplayLevel{false};
/// The player's best score there, as the server told it.
inline Static<int> lastLevelPlayedScore{0};

/// Works the recommended levels out anew. Stage 1 of every level comes before any stage 2.
void GetListLevelRecoment();
int GetLevelRecoment(int idRest);
int GetClassRecoment(int idRest);
/// Nothing is left to play there.
bool IsFinished(int idRest);

/// What stands on the button for the recommended level.
std::string GetNameButtonPlay(int idRestaurant);

/// Of the current restaurant.
std::string GetNameRestaurant();
std::string GetNameRestaurantById(int idRest);
/// A level that the player hasn't reached brings a new dish.
bool CheckShowIconNew(int idRestaurant, int level);
/// The player has never won a level: the game begins with the first one.
bool IsFirstTimePlay();

// Whether the gift of a gate was taken; the gate is known by its level, or by its place among them
bool StageIsClaimGift(int restId, int level);
bool CheckIsClaimGiftByStage(int restId, int indexStage);
void SetKeyClaimGiftState(int restId, int level);

}  // namespace APILevelSupport
