#pragma once

#include "data/tables/StoreTables.h"
#include "engine/time/DateTime.h"

/// The rules of the starter packs. Each restaurant has one for its new players, which one restaurant offers for a day,
/// and one for those who keep losing there.
namespace StarterPackManager {

/// None when the tables have no such pack.
const StarterPackItemCfg* FindPack(int resId, StarterPackType type);

// For new players

bool IsBuyStarterPack(int resId);
void SetBuyStarterPack(int resId);
/// The player has seen the offer, which ends in a day from now.
void SetCountDown(int resId);
/// When it ends; the latest date for one that wasn't seen yet.
DateTime GetCounDown(int resId);
/// It can still be bought.
bool IsAvailable(int resId);
/// The same, and the player has seen it.
bool IsRunning(int resId);
/// Which of the three occasions to show it has come: after the first level, the fifth or the tenth. -1 for none.
int CanAutoPopBeginner(int resId);
void SetShownBeginner(int resId, int step);
/// The offer starts over.
void ResetStarterPack(int resId);

// For those who lose

void IncreaseLevelFailCount(int resId);
int GetLeveFailCount(int resId);
/// How often the pack was shown.
int GetStarterPackFailureCount(int resId);
/// The number of the showing that is due, -1 for none. Each one takes more lost levels than the one before.
int CanAutoPopFailure(int resId);
void UpdateStarterPackFailureCount(int resId);

}  // namespace StarterPackManager
