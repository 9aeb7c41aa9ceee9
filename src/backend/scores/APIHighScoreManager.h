#pragma once

#include <functional>
#include <vector>

/// What a level has brought.
struct HighScoreObject {
    int resId = 0, levelStage = 0, levelId = 0, coinEarn = 0;

    void Fields(auto& f) { f("resId", resId)("levelStage", levelStage)("levelId", levelId)("coinEarn", coinEarn); }
    bool IsOfSameLevel(const HighScoreObject& other) const {
        return resId == other.resId && levelStage == other.levelStage && levelId == other.levelId;
    }
};

/// Which of several scores the backend has dealt with.
struct APIHighScoreAddMultiResult {
    std::vector<HighScoreObject> accepted;

    void Fields(auto& f) { f("data", accepted); }
};

/// The best scores of the levels, as the backend keeps them for the boards.
namespace APIHighScoreManager {

/// A score that didn't get through waits in the settings, and is sent again every ten seconds until it does.
/// `onSuccess` comes once the backend has answered, also when that failed.
void HighScoreSend(const HighScoreObject& obj, std::function<void()> onSuccess = {});

}  // namespace APIHighScoreManager
