#pragma once

#include <optional>

#include "data/tables/LevelConfigure.h"

/// Some stages bring a key when they are won first; the map shows where the last one came from.
namespace APIItemMapSupport {

/// Whether that stage of the level brings a key.
bool CheckLevelHasKey(int idRest, int level, int tier);
/// The last level up to that one whose next stage brings a key.
std::optional<LevelConfigure> GetMaxLevelHasKey(int idRest, int levelFindTo);
/// The level that was just won with a key, until the key has been shown.
const std::optional<LevelConfigure>& LastLvPlay();
/// Remembers the current level as that.
void CacheLastLevelPlay();
void ClearLastLevelPlay();

}  // namespace APIItemMapSupport
