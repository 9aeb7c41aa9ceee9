#pragma once

#include "simulation/kitchen/HierachyItem.h"
#include "simulation/restaurant/GeneralResourcesManager.h"

/// What a rule does to the tapped part, before or after it acts.
struct OwnerSteps {
    bool hideTimer, hide;
    const PlaySpine& play;
    int poseAtPercent;

    void Do(HierachyItemPart& part) const {
        if (hideTimer) GeneralResourcesManager::HideFoodTimer(part.item_s.Name, part.SiblingIndex);
        if (hide)
            part.SetActive(false, true);
        else if (!play.name.empty())
            part.SetState(play);
        else if (poseAtPercent >= 0)
            part.PauseAndSetPoseAtPercent(static_cast<float>(poseAtPercent));
    }
};
