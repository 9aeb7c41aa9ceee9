#pragma once

#include "backend/client/APIOperation.h"
#include "backend/client/Ask.h"
#include "engine/base/JsonOr.h"
#include "engine/storage/Settings.h"
#include "engine/time/Tween.h"

/// Which of several scores the backend has dealt with, refused ones too.
template <class Score>
struct AcceptedScores {
    std::vector<Score> listUpdated;

    void Fields(auto& f) { f("data", listUpdated); }
};

/// Scores on their way to the backend. Each waits in the settings until the backend has dealt with it, also beyond the
/// end of the game. What didn't get through is sent together ten seconds after the last failure, again and again until
/// there is an answer, and after each sign-in. The scores belong to the save: another one that takes its place wipes
/// them.
template <class Score>
class ScoreQueue {
public:
    using Operation = APIOperation<AcceptedScores<Score>, std::string>;
    using Merge = void (*)(std::vector<Score>& waiting, const Score& score);

    /// `merge` adds a score to those that wait already. The log has the queue's name.
    constexpr ScoreQueue(const char* itsName, const char* key, const Operation& send, Merge merge)
        : name(itsName), settingsKey(key), operation(send), add(merge) {}

    /// `question` brings this one alone. `then` comes after the answer, also when that failed.
    void Send(const Score& score, const APIQuestion<void>& question, const std::function<void()>& then = {}) const {
        std::vector<Score> waiting = Read();
        add(waiting, score);
        Settings::SetString(settingsKey, ToJson(waiting));
        Ask(
            question,
            [this, score, then] {
                Forget({score}, {score});
                Korvane::Utilities::SafeCall(then);
            },
            [this, then](const APIFailure&) {
                Korvane::Utilities::SafeCall(then);
                SendLater();  // a refusal too: perhaps nobody was signed in yet
            });
    }

    void SendWaiting() const {
        const std::vector<Score> waiting = Read();
        if (waiting.empty()) return;
        Log::Warning(std::string(name) + "RetrySend Invoke");
        Ask(
            operation(ToJson(waiting)),
            [this, waiting](const AcceptedScores<Score>& reply) { Forget(waiting, reply.listUpdated); },
            [this](const APIFailure& failure) {
                if (!failure.IsRefused()) SendLater();
            });
    }

private:
    std::vector<Score> Read() const { return FromJsonOr<std::vector<Score>>(Settings::GetString(settingsKey)); }

    /// Once, however many have failed meanwhile.
    void SendLater() const {
        if (!next->IsDone()) return;
        const std::string scheduled = std::string("StartSchedule") + name + "Send";
        Log::Warning(scheduled);
        const auto send = [this, scheduled] {
            Log::Warning(scheduled + " Invoke");
            SendWaiting();
        };
        next = Delay(APIHandler::Instance(), 10, send).Real();
    }

    /// More may have come since they were sent, also a better one of the same kind.
    void Forget(const std::vector<Score>& sent, const std::vector<Score>& accepted) const {
        std::vector<Score> waiting = Read();
        std::erase_if(waiting, [&](const Score& score) {
            return std::ranges::count(sent, score) > 0 &&
                   std::ranges::any_of(accepted, [&](const Score& other) { return other.IsSame(score); });
        });
        Settings::SetString(settingsKey, ToJson(waiting));
    }

    inline static Static<Tween> next;

    const char* name;
    const char* settingsKey;
    Operation operation;
    Merge add;
};
