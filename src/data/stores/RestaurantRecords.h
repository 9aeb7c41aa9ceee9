#pragma once

#include <string>
#include <vector>

/// How far an item of the kitchen is upgraded.
struct ModelUpgradeData {
    int id = 0;     ///< of the item in the upgrade table
    int lvl = 1;    ///< 1: never upgraded
    int eff = 0;    ///< 1 once the upgrade screen has shown how it was unlocked
    int effgp = 0;  ///< 1 once the level has shown its upgrade

    void Fields(auto& f) { f("id", id)("lvl", lvl)("eff", eff)("effgp", effgp); }
};

/// A level of a decoration that was bought.
struct ModelDecorateSubData {
    int level = 0;
    std::string time;  ///< of the purchase, "yyyy/MM/dd HH:mm:ss" on this device's clock
    int eff = 0;       ///< 1 once it has been shown

    void Fields(auto& f) { f("level", level)("time", time)("eff", eff); }
};

/// What was bought of one decoration.
struct ModelDecorateData {
    int id = 0;  ///< of the item in the decoration table
    std::vector<ModelDecorateSubData> datas;
    int use = 0;

    /// Takes the place of an earlier purchase of that level.
    void SetSubData(ModelDecorateSubData subData);

    void Fields(auto& f) { f("id", id)("datas", datas)("use", use); }
};
