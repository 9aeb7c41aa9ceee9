#pragma once

#include <functional>

/// What a level has brought.
struct HighScoreObject {
    int resId = 0, levelStage = 0, levelId = 0, coinEarn = 0;
};

/// The best scores of the levels, as the backend keeps them for the boards.
namespace APIHighScoreManager {

/// `onSuccess` comes once the backend has answered, also when that failed.
void HighScoreSend(const HighScoreObject& obj, std::function<void()> onSuccess = {});

}  // namespace APIHighScoreManager
