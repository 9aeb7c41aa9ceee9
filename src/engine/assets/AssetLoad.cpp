/*
 * Keeps postponed work in a queue, oldest first. Add stamps a job with the current frame, and one
 * Poll runs at most the front job.
 */
#include "assets/AssetLoad.h"

#include <algorithm>
#include <cstdint>
#include <deque>

#include "base/Static.h"
#include "time/Clock.h"

namespace engine::LoadJobs {

namespace {
struct Job {
    const void* owner;
    std::function<void()> work;
    std::int64_t askedIn;
};
}  // namespace

static Static<std::deque<std::shared_ptr<Job>>> waiting;

std::weak_ptr<const void> Add(const void* owner, std::function<void()> work) {
    return waiting->emplace_back(std::make_shared<Job>(Job{owner, std::move(work), Clock::Frame()}));
}

void Drop(const void* owner) {
    std::erase_if(*waiting, [owner](const auto& job) { return job->owner == owner; });
}

void Poll() {
    if (waiting->empty() || waiting->front()->askedIn == Clock::Frame()) return;
    const std::function<void()> work = std::move(waiting->front()->work);
    // With its job gone before the work runs, the handle has already expired and the work may
    // itself add or drop jobs.
    waiting->pop_front();
    Fenced(work);
}

}  // namespace engine::LoadJobs
