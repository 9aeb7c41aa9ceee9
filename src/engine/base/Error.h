#pragma once

#include <stdexcept>

namespace engine {

/// What every failure throws. The text is written for the person who reads the log.
struct Error : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// Its text begins with the file and the line that are to blame.
struct PlacedError : Error {
    using Error::Error;
};

/// A picture, sound or skeleton that content names is not there. The screen goes on without it.
struct NotFound : Error {
    using Error::Error;
};

}  // namespace engine
