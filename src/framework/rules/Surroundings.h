#pragma once

#include <string>

// Where the game is at the moment, and on what kind of device.
namespace GameUtils {

std::string GetCurrentScene();
bool InSceneMap();
bool InSceneGamePlay();
bool InSceneDownloadData();
/// The player sees the map, and isn't on the way to another scene.
bool IsOnMap();

bool HasInternet();

/// Less wide than most phones, which have more room at the sides.
bool IsScreenIpad();
inline bool IsIphoneX() { return !IsScreenIpad(); }
/// Whether a part of the screen is cut out or rounded off.
bool IPhoneX();

}  // namespace GameUtils
