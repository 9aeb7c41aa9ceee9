#pragma once

#include "support/InstalledGame.h"
#include "support/Lessons.h"

/// A player who knows all lessons and has come to the map.
struct PlayerOnMap : InstalledGame {
    explicit PlayerOnMap(int width = 1920) : InstalledGame(width) {
        SkipLessons();
        GoToMap();
    }
};
