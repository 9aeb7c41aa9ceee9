#pragma once

#include <map>

#include "data/level/BoostType.h"
#include "data/level/ModeGameplay.h"
#include "engine/time/Tween.h"

struct Configs;
namespace Gameplay {
class ConfigsManager;
}

/// How the player may go on where the level would be lost: with more time, with more customers, or with a second chance
/// after a condition has failed.
struct ContinueOffer {
    const char* popup;
    BOOST_TYPE stored;  ///< pays for it before gems do; a second chance has none
    int (Gameplay::ConfigsManager::*gems)(int times) const;
    // What the popup says of it; that of a second chance depends on what went wrong
    const char *reason = nullptr, *parameter = nullptr;
    int Configs::*amount = nullptr;

    static const ContinueOffer& Of(MODE_GAMEPLAY warning);
};

/// What the player has taken of these offers in a level.
class ContinueOffers {
public:
    void Reset();
    int Taken(MODE_GAMEPLAY warning) const { return Find(warning).all; }
    /// In gems, if there is nothing stored.
    int Price(MODE_GAMEPLAY warning) const;
    /// Takes it. False when the player has too few gems; then nothing changes.
    bool Pay(MODE_GAMEPLAY warning);
    /// What was laid on together spoils together: the player has just paid for it.
    bool Covers(MODE_GAMEPLAY warning) const { return warning == MODE_GAMEPLAY::NO_BURNT && accident.IsRunning(); }

private:
    struct Times {
        int all = 0, forGems = 0;
    };
    Times Find(MODE_GAMEPLAY warning) const;

    std::map<const ContinueOffer*, Times> taken;
    Tween accident;  ///< too short for anything that is laid on later to spoil
};
