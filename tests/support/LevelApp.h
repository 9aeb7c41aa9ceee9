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

    GameplayManager& level;
    UIManager& hud;
};
