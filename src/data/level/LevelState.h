#pragma once

#include "data/level/BoolExtra.h"
#include "engine/base/Static.h"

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

    bool LevelStarted = false;     ///< from the start of play to the end
    bool IsReplayedLevel = false;  ///< all its stages were won before
    int ServedCusNumber = 0, ServedFoodNumber = 0, LikeNumber = 0, ToppingsServedNumber = 0;
    int Coin = 0, CoinByTips = 0, CoinByCombo = 0;
    /// FALSE: all moves; TRUE: all is paused; USELESS: nothing was started, or all is stopped.
    BOOL_EXTRA IsPausedOrStoppedAllMotions = BOOL_EXTRA::USELESS;
    bool IsUsingBoost_Teflon = false, IsUsingBoost_FlashFry = false, IsUsingBoost_MoneyMaker = false;

    PREVIOUS_GAMEPLAY_STATE PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE::COUNT;
    BOOL_EXTRA LastPlayModeIsEndless = BOOL_EXTRA::USELESS;
};

/// Can be read at any time, also with no level loaded.
inline Static<LevelState> levelState;
