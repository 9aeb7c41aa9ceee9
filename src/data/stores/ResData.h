#pragma once

/// Progress in a restaurant, as a mail of the server's sets it. What is negative stays as it is.
struct ResData {
    int id = 0;
    int level = -1;      ///< the highest one won
    int lvl_stage = -1;  ///< that its levels have passed
    int coin = -1;
    int key = -1;
    int unlock_state = -1;  ///< 0 takes the restaurant away, -1 leaves all of it alone
    int total_stars = 0;

    void Fields(auto& f) {
        f("id", id)("level", level)("coin", coin)("total_stars", total_stars)("lvl_stage", lvl_stage);
        f("unlock_state", unlock_state)("key", key);
    }
};
