#pragma once

#include <utility>

namespace Korvane::Utilities {

/// Nothing happens without an action.
template <class Action, class... Args>
void SafeCall(const Action& action, Args&&... args) {
    if (action) action(std::forward<Args>(args)...);
}

}  // namespace Korvane::Utilities
