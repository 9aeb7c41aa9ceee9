#pragma once

#include <string>

#include "support/GameApp.h"

/// A game on a device that has downloaded the data files of the level which a test gives it.
class LevelDataApp : public GameApp {
public:
    LevelDataApp();

    /// Restaurant 0 stands for the general files, -1 for the customers.
    void Write(int restaurant, const std::string& name, const std::string& json);
};
