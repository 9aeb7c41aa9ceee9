#pragma once

/// Leaves the map for a level: all popups go, and the loading screen covers the building of the restaurant. Without a
/// level it is the endless run.
void EnterLevel(int restaurant, int level = 0, int stage = 0);
