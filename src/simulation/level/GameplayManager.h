#pragma once

#include "framework/core/Singleton.h"
#include "simulation/level/LevelState.h"

/// Drives a level from its set-up to its result.
class GameplayManager final : public SingletonPersistent<GameplayManager> {
public:
    /// Can be read at any time, also with no level loaded.
    inline static Static<LevelState> Level;

    /// 0 or less is the endless run.
    static void SetStage(int stage);
    /// While a restaurant is loaded, all that is logged goes into a file.
    static void SetIsActiveLogMan(bool on);

    /// "pause" and "resume" stop and go on with all that moves in the level.
    void OnPressedEscape(const std::string&) {}
};
