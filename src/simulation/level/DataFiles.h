#pragma once

#include "framework/util/ValueRecords.h"
#include "simulation/level/GameplayDataRow.h"
#include "simulation/restaurant/GameplayFile.h"

// The levels of a restaurant.

/// How many dishes and orders a stage deals, see `MenuDataStructure`.
struct MenuDataRow {
    std::vector<IntArray> itemsDatas;  ///< by menu item, then by the dishes it can be
    std::vector<int> idsListDatas;     ///< by the shape of the order; all together are the customers

    std::string ToString() const;
    void Fields(auto& f) { f("itemsDatas", itemsDatas)("idsListDatas", idsListDatas); }
};

struct DataRow {
    MenuDataRow menu;
    GameplayDataRow gameplay;
    void Fields(auto& f) { f("menu", menu)("gameplay", gameplay); }
};

struct LevelData {
    std::vector<DataRow> classes;  ///< its stages
    void Fields(auto& f) { f("classes", classes); }
};

struct DataFile : GameplayFileBase {
    std::vector<LevelData> levels;
    void Fields(auto& f) {
        GameplayFileBase::Fields(f);
        f("levels", levels);
    }
};

/// One step of the endless run.
struct GameplayDataRowEndless {
    int Level = 0;
    int TimeInitCus = 0;  ///< seconds from one customer to the next
    int TimeBar = 0;      ///< a customer's patience, in seconds
    int TimeBurn = 0;     ///< seconds until cooked food burns
    int Goal = 0;         ///< coins in all that open the next step
    void Fields(auto& f) {
        f("Level", Level)("TimeInitCus", TimeInitCus)("TimeBar", TimeBar)("TimeBurn", TimeBurn)("Goal", Goal);
    }
};

struct DataFileEndless : GameplayFileBase {
    struct DataRowEndless {
        GameplayDataRowEndless gameplay;
        void Fields(auto& f) { f("gameplay", gameplay); }
    };
    std::vector<DataRowEndless> rows;
    void Fields(auto& f) {
        GameplayFileBase::Fields(f);
        f("rows", rows);
    }
};
