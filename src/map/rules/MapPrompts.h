#pragma once

/// When the map offers the starter pack or asks for a rating.
namespace APIItemMapSupport {

bool CheckShowStarterPack();
/// It is time to ask for a rating again.
bool CanShowRatePopup();
/// The player has been asked to rate the game.
bool IsShowTutRate();
/// The player has rated the game.
bool IsRate();
/// One more level was won since the player was asked.
void CountLevelRate();

}  // namespace APIItemMapSupport
