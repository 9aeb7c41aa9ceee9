#pragma once

#include <functional>

/// What a level has brought.
struct HighScoreObject {
    int resId = 0, levelStage = 0, levelId = 0, coinEarn = 0;

    void Fields(auto& f) { f("resId", resId)("levelStage", levelStage)("levelId", levelId)("coinEarn", coinEarn); }
    bool IsSame(const HighScoreObject& other) const {
        return resId == other.resId && levelStage == other.levelStage && levelId == other.levelId;
    }
};

/// The best scores of the levels, as the backend keeps them for the boards.
namespace APIHighScoreManager {

/// A score that didn't get through waits in the settings, and is sent again every ten seconds until it does.
/// `onSuccess` comes once the backend has answered, also when that failed.
void HighScoreSend(const HighScoreObject& obj, std::function<void()> onSuccess = {});

}  // namespace APIHighScoreManager
