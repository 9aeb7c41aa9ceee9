#pragma once

namespace engine {

/// Feeds what has happened to the window since the last call into `Input`. Without a window it does nothing.
void PollWindow();

}  // namespace engine
