#pragma once

/// By whom the player was invited.
struct APIReferalGetResult {
    int user_ref_id = 0;  ///< 0: nobody

    void Fields(auto& f) { f("user_ref_id", user_ref_id); }
};
