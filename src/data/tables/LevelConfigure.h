#pragma once

/// A level of a restaurant, or the point in the game from which on a feature is there.
struct LevelConfigure {
    int RestID = 1, NumLevel = 1;
    int Class = 1;  ///< the stage

    void Fields(auto& f) { f("RestID", RestID)("NumLevel", NumLevel)("Class", Class); }
    bool operator==(const LevelConfigure&) const = default;
};
