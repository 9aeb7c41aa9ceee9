#pragma once

#include <optional>

#include "data/level/BoostType.h"
#include "data/level/ModeGameplay.h"
#include "simulation/level/GameplayPopupType.h"

struct LevelPopupRequest {
    GAMEPLAY_POPUP_TYPE type;
    bool pauseAllMotions = false;
    MODE_GAMEPLAY mode = MODE_GAMEPLAY::MODE_GAMEPLAY_COUNT;  ///< of a warning: what was missed
    BOOST_TYPE boost = BOOST_TYPE::BOOST_TYPE_COUNT;          ///< that is for sale
};

/// Lets only one popup at a time stand over the level.
class LevelPopups {
public:
    /// False when one is open. Then the request waits, in place of an earlier one. The pause popup makes room at once,
    /// and is not asked for while another is open.
    bool MakeRoom(const LevelPopupRequest& request);
    static void Open(const LevelPopupRequest& request);

    /// One has closed: the request that waits comes now.
    void OnClosed();
    void Forget() { waitingPopup.reset(); }

private:
    std::optional<LevelPopupRequest> waitingPopup;
};
