#pragma once

#include <string>
#include <vector>

/// A gate among a restaurant's levels: those after `level` show once the player has so many of its keys.
struct LevelStage {
    int level = 0;
    int num_key = 0;

    void Fields(auto& f) { f("level", level)("num_key", num_key); }
};

/// A restaurant of the map.
struct ItemMapConfigure {
    int id_map = 1;
    int require_key = 0;  ///< keys earned here that open the next restaurant
    int unlock_level = 0;
    int num_level = 0;
    int num_stage = 3;  ///< of every level, one star each
    std::string res_name = "Restaurant Name";
    int level_lock_stage = 0;  ///< stage 1 of this level comes before any stage 2
    std::string text_lock = "please";
    std::string link_down_icon{};  ///< address of its picture; empty for the built-in one
    std::vector<LevelStage> unlock_data{};

    void Fields(auto& f) {
        f("id_map", id_map)("require_key", require_key)("unlock_level", unlock_level)("num_level", num_level);
        f("num_stage", num_stage)("res_name", res_name)("level_lock_stage", level_lock_stage)("text_lock", text_lock);
        f("link_down_icon", link_down_icon)("unlock_data", unlock_data);
    }
};
