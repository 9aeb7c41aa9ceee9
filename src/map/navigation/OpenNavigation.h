#pragma once

#include <functional>

/// Where the list of restaurants opens.
struct NavigationArgs {
    int restaurant = 1;
    bool unlocks = false;  ///< and unlocks that one, or fetches what it needs
};

/// The ways from the map to the list of all restaurants.
namespace Navigation {

/// What carries this tag on the map makes room for the list.
inline constexpr char MovesAside[] = "open_navigation";

/// The content has such a screen.
bool IsThere();
/// The player has come far enough to open it at any time.
bool IsUnlocked();
/// Nothing when it is open already.
void Open(const NavigationArgs& args);
/// The same, while the buttons of the map make room for it.
void OpenWithMapAside(const NavigationArgs& args);
/// The player has chosen another save: the map turns to the last restaurant that can be played. When the save reaches
/// further than that, the list opens on the newest one and fetches it. Says whether it opened.
bool FollowSave(std::function<void()> onHide = {});

}  // namespace Navigation
