#pragma once

#include <condition_variable>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

namespace engine {

/// Threads that wait for work which they share with their caller. They are kept, since starting some takes longer than
/// many a piece of work.
class Team {
public:
    /// So many besides the caller.
    explicit Team(int helpers);
    ~Team();
    Team(const Team&) = delete;
    Team& operator=(const Team&) = delete;

    /// Calls `work` here and on each thread that comes before this call of it ends, and returns when all are done.
    void Do(const std::function<void()>& work);

private:
    void Help();

    std::mutex mutex;
    std::condition_variable called, finished;
    const std::function<void()>* work = nullptr;  // none between two calls
    int round = 0, busy = 0;
    bool isOver = false;
    std::vector<std::thread> threads;
};

}  // namespace engine
