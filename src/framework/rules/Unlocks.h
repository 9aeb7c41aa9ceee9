#pragma once

#include <string>

#include "data/level/BoostType.h"
#include "engine/ui/Terms.h"

struct BoosterItemCfg;
struct LevelConfigure;

// What the player has reached already, and what still waits.
namespace GameUtils {

/// A feature without a level comes with its restaurant, others once the level before theirs is won.
bool IsFeatureUnlocked(const LevelConfigure& cfg);

bool IsBoostUnlocked(BOOST_TYPE type);
/// The booster's row in the table, none when there is none. Before the table was loaded it is one with the usual
/// prices.
const BoosterItemCfg* GetBoosterItemCfg(BOOST_TYPE type);
/// From where on there is that booster.
LevelConfigure GetBoosterUnlockLevel(BOOST_TYPE type);

/// The line that tells the player so.
struct BoosterUnlockLine {
    std::string term;
    Terms::Params params;
};
BoosterUnlockLine WhenBoosterUnlocks(BOOST_TYPE type);

}  // namespace GameUtils
