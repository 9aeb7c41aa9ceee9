#pragma once

#include "backend/client/Ask.h"
#include "engine/base/Geometry.h"

/// How long a screen waits for an answer, and where something turns meanwhile; in the middle of the screen at zero.
struct Waiting {
    double atMost = 5;
    Vec2 at{};
};

/// Shows that the game waits, and takes all taps, until what this returns is called or the time is over; then `onOver`
/// runs. Who ends it hears whether that was in time. Without internet it says so and returns nothing.
std::function<bool()> BeginWaiting(const Waiting& waiting, std::function<void()> onOver = {});

/// What a press asks: says so when there is no internet, and otherwise lets the player wait. An answer that comes after
/// the time is over counts all the same.
///
///     AskAndWait(this, {.atMost = 3}, APITeamJoin(team.id, 1), [this] { … });
template <class Reply>
void AskAndWait(const Ref<Referable>& asker, const Waiting& waiting, const APIQuestion<Reply>& question,
                typename APIQuestion<Reply>::OnReply onReply, APIHandler::OnFailed onFailed = {}) {
    const auto end = BeginWaiting(waiting);
    if (!end) return;
    const auto take = [end, asker, onReply](const auto&... reply) {
        end();
        if (asker) onReply(reply...);
    };
    const auto fail = [end, asker, onFailed](const APIFailure& failure) {
        end();
        if (asker && onFailed) onFailed(failure);
    };
    Ask(question, take, fail);
}
