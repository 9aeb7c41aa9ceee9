#pragma once

#include <stdexcept>

namespace engine {

/// What every failure throws. The text is written for the person who reads the log.
struct Error : std::runtime_error {
    using std::runtime_error::runtime_error;
};

}  // namespace engine
