#pragma once

#include <string>

/// Tells the analytics which popup the player looks at.
namespace PopupReports {

void Opened(const std::string& popupName);
/// One that was downloaded for an offer.
void OpenedOffer(const std::string& popupName, int offer);
/// `left` is the newest popup that there still is, empty when there is none.
void Closed(const std::string& key, const std::string& left);

}  // namespace PopupReports
