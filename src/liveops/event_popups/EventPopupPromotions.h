#pragma once

#include <vector>

#include "liveops/event_popups/EventPopupData.h"

/// What the server's popups bring along, whether or not they show.
namespace EventPopupPromotions {

/// Tells the store which products there are to sell, and puts the promoted prices and rewards into its tables.
void CheckIfPromoteInAppCfg(const std::vector<EventPopupPtr>& popups);
/// Fetches the popups that come in bundles of their own.
void CheckDownloadEventPopup(const std::vector<EventPopupPtr>& popups);

}  // namespace EventPopupPromotions
