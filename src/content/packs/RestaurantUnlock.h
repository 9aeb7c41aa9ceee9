#pragma once

#include <string>

/// Keys earned in a restaurant open the next one of the map; its pack may have to be downloaded.
namespace APIItemMapSupport {

/// Unlocked, and its pack is on this device; the first one comes with the game.
bool RestCanPlayNow(int idRest);
/// The last restaurant that can be played: the map opens on it. 0 when there is none.
int GetMapToScroll();
/// The last one before the first that can't be played, -1 when there is none.
int GetLastRestCanPlayNow();
/// Whether the keys earned there open the next restaurant.
bool CheckEnoughKeyToUnlockRest(int idRest);
/// Whether those of the restaurant before it open this one.
bool CheckEnoughKeyToUnlockCurrentRest(int idRest);
void UpdateKeyUnlockForRest(int idRest);
void ShowPopupWarring();
void ShowPopupWait();
void ShowMessage(const std::string& content);

}  // namespace APIItemMapSupport
