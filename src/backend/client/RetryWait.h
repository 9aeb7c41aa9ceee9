#pragma once

/// How long to wait before something unanswered is tried again: longer each time.
class RetryWait {
public:
    double Next();
    void Reset() { times = 0; }

private:
    std::size_t times = 0;
};
