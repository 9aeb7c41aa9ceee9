#pragma once

#include <functional>
#include <string>

namespace services {

/// How most requests end: with the text of the error, empty when all went well.
using Done = std::function<void(const std::string& error)>;

/// Calls back in the input phase of a later frame, at the earliest after so many seconds of real time. No service
/// answers inside the call that asked it.
void Answer(std::function<void()> call, double afterSeconds = 0);

}  // namespace services
