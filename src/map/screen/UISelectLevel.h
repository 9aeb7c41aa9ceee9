#pragma once

#include "framework/core/Singleton.h"

/// The levels of the restaurant on the map.
class UISelectLevel final : public Singleton<UISelectLevel> {
public:
    /// Works out anew which levels show.
    void ResetLevel() {}
    /// Offers the next restaurant: to play, or to unlock.
    void CheckShowBtnUnlock() {}
};
