#pragma once

#include <SDL_thread.h>

namespace engine {

/// For a thread of our own that calls the library, which remembers the last error of each thread and lets go of it only
/// when it is told that the thread ends.
struct SdlThread {
    ~SdlThread() { SDL_TLSCleanup(); }
};

}  // namespace engine
