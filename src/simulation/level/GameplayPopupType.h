#pragma once

/// What can open over a level that is played.
enum class GAMEPLAY_POPUP_TYPE {
    PAUSE,
    WARNING,
    LOST_HEART,
    BUY_BOOSTER_IN_PAUSE,
    BUY_BOOSTER_IN_PLAY,
    GAMEPLAY_POPUP_TYPE_COUNT
};
