#pragma once

#include <vector>

#include "data/tables/GoalTables.h"

/// The rules of the lollipop machine. It makes one batch of boosters after the other; each waits until it is collected.
/// A better machine makes more or is quicker.
namespace APILollipopSupport {

void GetConfigureLollipop(std::vector<LollipopConfigure> data);
/// Its levels, from the first.
const std::vector<LollipopConfigure>& ArrayLollipop();
/// 6 until the table is loaded.
int MaxLevelLollipop();

/// As it is stored, which may be beyond the best one.
int GetLevelLollipop();
void AddLevelLollipop();
/// The machine that the player has, and the one that can be bought; none after the best one.
LollipopConfigure Machine();
const LollipopConfigure* BetterMachine();

// The time at which the running batch was begun; none when one waits to be collected
bool HasTimeLollipop();
std::string GetTimeLollipop();
void SetTimeLollipop();
void DeleteKeyCountTime();
/// Until the batch is ready; 0 when it is. That is noted, so that a change of the clock doesn't take it away again.
int SecondsLeft();

/// Takes the batch and begins the next one. Gives how many there were, 0 when they weren't ready.
int Collect();
/// Pays for the better machine, which has a batch ready at once. False when the gems don't suffice.
bool Upgrade();

}  // namespace APILollipopSupport
