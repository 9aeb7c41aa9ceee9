#include "backend/scores/APIHighScoreManager.h"

#include <algorithm>

#include "backend/client/APIOperations.h"
#include "backend/client/Ask.h"
#include "engine/storage/Settings.h"
#include "engine/time/Tween.h"

namespace {

using Scores = std::vector<HighScoreObject>;

constexpr const char* NotSent = "HighScoreNotSent";

Scores ReadNotSent() {
    try {
        return FromJson<Scores>(Settings::GetString(NotSent, "[]"));
    } catch (const std::exception&) {
        return {};
    }
}

/// Only the best of each level.
void KeepForLater(const HighScoreObject& score) {
    Scores waiting = ReadNotSent();
    const auto same = std::ranges::find_if(waiting, [&](const auto& other) { return other.IsOfSameLevel(score); });
    if (same == waiting.end())
        waiting.push_back(score);
    else
        same->coinEarn = std::max(same->coinEarn, score.coinEarn);
    Settings::SetString(NotSent, ToJson(waiting));
}

/// More may have come since they were sent.
void Forget(const Scores& accepted) {
    Scores waiting = ReadNotSent();
    std::erase_if(waiting, [&](const HighScoreObject& score) {
        return std::ranges::any_of(accepted, [&](const auto& other) { return other.IsOfSameLevel(score); });
    });
    Settings::SetString(NotSent, ToJson(waiting));
}

void SendAgain();
/// However many scores have failed meanwhile.
void SendAgainLater() {
    static Static<Tween> next;
    if (next->IsDone()) next = Delay(APIHandler::Instance(), 10, SendAgain).Real();
}

void SendAgain() {
    const Scores waiting = ReadNotSent();
    if (waiting.empty()) return;
    Ask(
        APIHighScoreAddMulti(ToJson(waiting)), [](const APIHighScoreAddMultiResult& reply) { Forget(reply.accepted); },
        [](const APIFailure& failure) {
            if (!failure.IsRefused()) SendAgainLater();
        });
}

}  // namespace

void APIHighScoreManager::HighScoreSend(const HighScoreObject& obj, std::function<void()> onSuccess) {
    const auto done = [onSuccess] {
        if (onSuccess) onSuccess();
    };
    Ask(APIHighScoreAdd(obj.resId, obj.levelStage, obj.levelId, obj.coinEarn), done,
        [done, obj](const APIFailure& failure) {
            done();
            if (failure.IsRefused()) return;
            KeepForLater(obj);
            SendAgainLater();
        });
}
