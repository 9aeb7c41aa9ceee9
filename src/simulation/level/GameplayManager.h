#pragma once

#include "framework/core/Singleton.h"
#include "framework/util/BoolExtra.h"

/// How the previous level ended; `COUNT` before there was one.
enum class PREVIOUS_GAMEPLAY_STATE {
    WON,
    BURNT,
    TRASHED,
    CUS_LEAVED,
    NOT_ENOUGH_COINS,
    NOT_ENOUGH_CUS,
    QUIT_GAMEPLAY,
    NOT_ENOUGH_LIKE,
    NOT_ENOUGH_DISH,
    COUNT
};

/// Which level is played, or was set up last, and what it has brought so far.
struct LevelState {
    int CurrentRestaurant = 1;
    int CurrentLevel = 1;
    int CurrentClass = 1;  ///< the stage; 0 in the endless run
    bool IsEndless = false;
    int Coin = 0;
    PREVIOUS_GAMEPLAY_STATE PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE::COUNT;
    BOOL_EXTRA LastPlayModeIsEndless = BOOL_EXTRA::USELESS;
};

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
