#pragma once

#include "simulation/level/GameplayDataRow.h"
#include "simulation/level/GameplayManager.h"
#include "support/GameplayFiles.h"

class UIManager;

/// A game in a level of the first restaurant, with its screen layer and without a kitchen.
class LevelApp : public LevelDataApp {
public:
    /// `wholeConfigs` is what tunes all levels.
    explicit LevelApp(const std::string& wholeConfigs = "{}");

    /// The screen layer shows a level of this kind.
    void SetUpLevel(const GameplayDataRow& row);

    /// Names, and where they would sit: as many of them as there are seats.
    using Customers = std::vector<std::pair<std::string, float>>;
    /// The content of the restaurant says so.
    void WriteCustomers(const Customers& customers, int seats = 0);
    /// And it is built with them.
    void SetUpCustomers(const Customers& customers, int seats = 0);

    GameplayManager& level;
    UIManager& hud;
};
