#pragma once

/// When the map offers the starter pack or asks for a rating.
namespace APIItemMapSupport {

bool CheckShowStarterPack();
/// The player has come as far as to be asked for a rating the first time.
bool IsFirstRatingDue();
/// It is time to ask for a rating again.
bool CanShowRatePopup();
/// The player has been asked to rate the game.
bool IsShowTutRate();
/// The player has rated the game.
bool IsRate();
/// Leads to the game's page in the platform's store, where the player can do so.
void OpenRating();
/// One more level was won since the player was asked.
void CountLevelRate();

}  // namespace APIItemMapSupport
