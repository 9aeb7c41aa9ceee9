#pragma once

#include <string>

#include "liveops/event_popups/EventPopupData.h"

namespace EventPopupUtils {

/// Empty for a template that the game doesn't have.
std::string GetPopupNameByTemplate(int template_type);

/// Whether all that it needs is there.
bool CanOpen(const EventPopupData& popup);
/// Opens the popup, whose closing lets the map show what comes next.
void Open(const EventPopupPtr& popup);

}  // namespace EventPopupUtils
