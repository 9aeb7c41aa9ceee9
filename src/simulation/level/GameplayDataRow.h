#pragma once

/// A stage of a level, as its restaurant's data has it.
struct GameplayDataRow {
    int isFinish = 0;  ///< the code of its goal, from 1

    void Fields(auto& f) { f("isFinish", isFinish); }
};
