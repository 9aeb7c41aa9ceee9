/*
 * Holds callbacks back until a later frame. Answer queues them with the current frame and a due
 * time, and GiveAnswers runs those that are due in the input phase.
 */
#include "services/Answers.h"

#include <algorithm>
#include <cstdint>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/scene/App.h"
#include "engine/time/Clock.h"

namespace services {

namespace {

struct Waiting {
    std::function<void()> call;
    std::int64_t sinceFrame;
    double dueAt;

    // The frame must have moved on, so even a delay of 0 waits for the next one.
    bool IsDue() const { return engine::Clock::Frame() > sinceFrame && engine::Clock::Real() >= dueAt; }
};

struct Queue {
    std::vector<Waiting> waiting;
    bool heard = false;  // by the running App
};

}  // namespace

static engine::Static<Queue> queue;

static void GiveAnswers() {
    auto& waiting = queue->waiting;
    const auto due = std::stable_partition(waiting.begin(), waiting.end(), [](const Waiting& w) { return !w.IsDue(); });
    // Taken out before the calls, because a callback may call Answer and so change the vector.
    const std::vector<Waiting> now(due, waiting.end());
    waiting.erase(due, waiting.end());
    for (const Waiting& answer : now) engine::Fenced(answer.call);
}

void Answer(std::function<void()> call, double afterSeconds) {
    if (!queue->heard) engine::App::Inputs->Add(GiveAnswers);
    queue->heard = true;
    queue->waiting.push_back({std::move(call), engine::Clock::Frame(), engine::Clock::Real() + afterSeconds});
}

}  // namespace services
