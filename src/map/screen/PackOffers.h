#pragma once

#include <functional>

/// The starter packs that the map offers for the current restaurant: one to its new players, one to those who lose.
namespace PackOffers {

/// The last level was lost, and the pack for that is due.
bool IsDueForLosers();
/// The same on the way to the map. The first restaurant has no such pack, and the weekly event doesn't count.
/// It comes once a day at most.
bool IsDueAfterLoss();
bool IsDueAfterWin();

// These open the popup and count that it was shown; `next` follows when it closes.
void AfterLoss(const char* popup, const std::function<void()>& next);
void AfterWin(const char* popup, const std::function<void()>& next);
/// The first time, see `CheckShowStarterPack`.
void First(const char* popup, const std::function<void()>& next);

}  // namespace PackOffers
