/*
 * Gives the rule tests a shared starting state and two helpers to write and read the stages of
 * levels.
 */
#pragma once

#include <gtest/gtest.h>

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "support/GameplayFiles.h"

/// A player in a game with two restaurants, each level with three stages. The first restaurant is open.
struct RulesTest : testing::Test {
    // Stays first: members are built in this order, and the references below reach into what the
    // app sets up.
    LevelDataApp app;
    GameConfigManager& config = *GameConfigManager::Instance();
    DataModel& save = DataManager::GetDataModel();
    DataRestaurant& first = save.Restaurant(1);
    DataRestaurant& second = save.Restaurant(2);

    RulesTest() {
        APIItemMapSupport::GetConfigureMap({{.id_map = 1}, {.id_map = 2}});
        app.Write(1, "DataFile", "{}");
        first.SetUnlockState(1);
    }

    // Levels are numbered from 1 and stored under that number as text, so {3, 2} puts 3 under "1"
    // and 2 under "2".
    static void SetStages(DataRestaurant& restaurant, const std::vector<int>& stages) {
        restaurant.SetLevels(static_cast<int>(stages.size()));
        for (std::size_t i = 0; i < stages.size(); ++i)
            restaurant.dataLevelStage.SetInt(std::to_string(i + 1), stages[i]);
    }
    // The caller says how many levels to read, so entries beyond the restaurant's own count can be
    // checked too.
    static std::vector<int> Stages(const DataRestaurant& restaurant, int levels) {
        std::vector<int> stages;
        for (int level = 1; level <= levels; ++level)
            stages.push_back(restaurant.dataLevelStage.GetInt(std::to_string(level)));
        return stages;
    }
};
