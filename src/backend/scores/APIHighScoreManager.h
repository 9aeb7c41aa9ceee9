#pragma once

#include <functional>
#include <vector>

#include "engine/base/Static.h"

struct MemberData;

/// What a level has brought.
struct HighScoreObject {
    int resId = 0, levelStage = 0, levelId = 0, coinEarn = 0;

    void Fields(auto& f) { f("resId", resId)("levelStage", levelStage)("levelId", levelId)("coinEarn", coinEarn); }
    bool operator==(const HighScoreObject&) const = default;
    /// Of the same level and stage.
    bool IsSame(const HighScoreObject& other) const {
        return resId == other.resId && levelStage == other.levelStage && levelId == other.levelId;
    }
};

/// The best scores of the levels, as the backend keeps them for the boards.
namespace APIHighScoreManager {

/// A score waits in the settings until it has got through, and is sent again every ten seconds. `onSuccess` comes once
/// the backend has answered, also when that failed.
void HighScoreSend(const HighScoreObject& obj, const std::function<void()>& onSuccess = {});
/// Whether the backend has heard of the last one, or had the chance: only then its board is worth asking for.
inline Static<bool> sentHighScore;
/// What waits is sent now.
void SendWaiting();

/// The team's scores in a stage, with that of the player: the new one, unless there was a better one. The highest come
/// first. The player hears of a refusal; without an answer nothing comes.
void GetTeamHighScore(int res_id, int tier, int level, int score,
                      std::function<void(std::vector<MemberData>)> onLoaded);

}  // namespace APIHighScoreManager
