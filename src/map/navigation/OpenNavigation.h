#pragma once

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

}  // namespace Navigation
