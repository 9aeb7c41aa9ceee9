#pragma once

/// How a stage of a level is played, as its restaurant's data has it.
struct GameplayDataRow {
    int isFinish = 0;                      ///< the code of its goal, from 1
    bool hardLevel = false;                ///< marked as hard
    int timeLevel = 0;                     ///< seconds on the clock, if it has one
    int winScore = 0;                      ///< coins, dishes, likes or customers to reach
    int timeInitMin = 0, timeInitMax = 0;  ///< seconds from one customer to the next
    int timeCusWait = 0;                   ///< a customer's full patience, in seconds
    int timeBar = 0;                       ///< per cent of it with which an order begins
    int isKey = 0;                         ///< passing the stage earns a key
    int convertCoinRatio = 0;              ///< coins for each like or dish in the end

    bool IsKey() const { return isKey != 0; }
    void Fields(auto& f) {
        f("isFinish", isFinish)("hardLevel", hardLevel)("timeLevel", timeLevel)("winScore", winScore);
        f("timeInitMin", timeInitMin)("timeInitMax", timeInitMax)("timeCusWait", timeCusWait)("timeBar", timeBar);
        f("isKey", isKey)("convertCoinRatio", convertCoinRatio);
    }
};
