#pragma once

#include <source_location>
#include <string>
#include <string_view>

#include "base/Event.h"
#include "base/Static.h"

namespace engine::Log {

enum class Kind { Info, Warning, Error, Assert, Exception };

struct Entry {
    std::string text;
    std::source_location place;
    Kind kind;
};

using Place = std::source_location;

void Info(std::string_view text, Place place = Place::current());
void Warning(std::string_view text, Place place = Place::current());
void Error(std::string_view text, Place place = Place::current());
void Assert(std::string_view text, Place place = Place::current());
void Exception(std::string_view text, Place place = Place::current());

/// Raised for each entry; a handler that logs is not called for its own entry.
extern Static<Event<const Entry&>> Written;

/// Whether entries also go to the standard error stream. Tests that provoke errors switch it off.
void SetEcho(bool on);

}  // namespace engine::Log

namespace engine {

/// Logs the exception that is being handled.
void LogCurrentException(std::source_location place = std::source_location::current());

/// Every call from the engine into the game goes through here: what it throws ends that call only. Says whether the
/// call came to its end.
template <class F>
bool Fenced(F&& call, std::source_location place = std::source_location::current()) {
    try {
        call();
        return true;
    } catch (...) {
        LogCurrentException(place);
        return false;
    }
}

}  // namespace engine
