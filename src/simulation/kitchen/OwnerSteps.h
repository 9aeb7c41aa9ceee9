#pragma once

#include "simulation/kitchen/HierachyItem.h"
#include "simulation/restaurant/GeneralResourcesManager.h"

/// What a rule does to the part on which it was tried, before or after it acts.
struct OwnerSteps {
    bool hideTimer, hide;
    const PlaySpine& play;
    int poseAtPercent;

    /// The clock is that of the tapped item, which may act on parts of another one.
    void Do(HierachyItemPart& part, const HierachyItem& tapped) const {
        if (hideTimer) GeneralResourcesManager::HideFoodTimer(tapped.Name, part.SiblingIndex);
        if (hide)
            part.SetActive(false, true);
        else if (!play.name.empty())
            part.SetState(play);
        else if (poseAtPercent >= 0)
            part.PauseAndSetPoseAtPercent(static_cast<float>(poseAtPercent));
    }
};
