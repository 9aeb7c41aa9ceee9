#pragma once

#include "backend/client/APIOperation.h"
#include "backend/client/Ask.h"
#include "engine/storage/Settings.h"
#include "engine/time/Tween.h"

/// Which of several scores the backend has dealt with, refused ones too.
template <class Score>
struct AcceptedScores {
    std::vector<Score> listUpdated;

    void Fields(auto& f) { f("data", listUpdated); }
};

/// Scores that didn't get through. They wait in the settings and are sent together ten seconds after the last failure,
/// again and again until there is an answer. After that, or after a restart, the rest waits for the next failure.
template <class Score>
class ScoreQueue {
public:
    using Operation = APIOperation<AcceptedScores<Score>, std::string>;
    using Merge = void (*)(std::vector<Score>& waiting, const Score& score);

    /// `merge` adds a score to those that wait already. The log has the queue's name.
    constexpr ScoreQueue(const char* itsName, const char* key, const Operation& send, Merge merge)
        : name(itsName), settingsKey(key), operation(send), add(merge) {}

    void Keep(const Score& score) const {
        std::vector<Score> waiting = Read();
        add(waiting, score);
        Settings::SetString(settingsKey, ToJson(waiting));
        SendLater();
    }

private:
    std::vector<Score> Read() const {
        try {
            return FromJson<std::vector<Score>>(Settings::GetString(settingsKey, "[]"));
        } catch (const std::exception&) {
            return {};
        }
    }

    /// Once, however many have failed meanwhile.
    void SendLater() const {
        if (!next->IsDone()) return;
        const std::string scheduled = std::string("StartSchedule") + name + "Send";
        Log::Warning(scheduled);
        const auto send = [this, scheduled] {
            Log::Warning(scheduled + " Invoke");
            SendAll();
        };
        next = Delay(APIHandler::Instance(), 10, send).Real();
    }

    void SendAll() const {
        Log::Warning(std::string(name) + "RetrySend Invoke");
        const std::vector<Score> waiting = Read();
        if (waiting.empty()) return;
        Ask(
            operation(ToJson(waiting)),
            [this, waiting](const AcceptedScores<Score>& reply) { Forget(waiting, reply.listUpdated); },
            [this](const APIFailure& failure) {
                if (!failure.IsRefused()) SendLater();
            });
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
