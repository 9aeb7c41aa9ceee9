/*
 * Runs one piece of work on the caller and on whichever helper threads wake in time, with one
 * mutex guarding the state they share.
 */
#include "base/Team.h"

namespace engine {

Team::Team(int helpers) {
    for (int i = 0; i < helpers; ++i) threads.emplace_back([this] { Help(); });
}

Team::~Team() {
    {
        const std::lock_guard lock(mutex);
        isOver = true;
    }
    called.notify_all();
    for (std::thread& thread : threads) thread.join();
}

void Team::Do(const std::function<void()>& shared) {
    {
        const std::lock_guard lock(mutex);
        work = &shared;
        ++round;
    }
    called.notify_all();
    shared();
    std::unique_lock lock(mutex);
    work = nullptr;  // who comes now is too late
    finished.wait(lock, [this] { return busy == 0; });
}

void Team::Help() {
    std::unique_lock lock(mutex);
    for (int done = 0;;) {
        // Comparing rounds keeps a helper that finishes early from taking the same work twice.
        called.wait(lock, [&] { return isOver || (work && round != done); });
        if (isOver) return;
        done = round;
        ++busy;
        // The reference stays valid without the lock, because Do waits until busy is 0.
        const auto& mine = *work;
        lock.unlock();
        mine();
        lock.lock();
        if (--busy == 0) finished.notify_one();
    }
}

}  // namespace engine
