/*
 * Writes each entry to the standard error stream, if the echo is on, and then raises Written for
 * the handlers. LogCurrentException turns the exception being handled into such an entry.
 */
#include "base/Log.h"

#include <cstdio>
#include <exception>

namespace engine {

namespace Log {

Static<Event<const Entry&>> Written;

// True while the handlers run. An entry logged by one of them is still echoed but not raised
// again, which would recurse without end.
static Static<bool> telling{false};
static bool echo = true;

static void Write(std::string_view text, Place place, Kind kind) {
    // Indexed by Kind, so the order must match the enumeration.
    static constexpr const char* names[] = {"", "warning: ", "error: ", "assertion: ", "exception: "};
    if (echo) {
        std::fprintf(stderr, "%s%.*s\n", names[static_cast<int>(kind)], static_cast<int>(text.size()), text.data());
    }
    if (telling) return;
    telling = true;
    try {
        Written->Raise({std::string(text), place, kind});
    } catch (const std::exception& error) {
        std::fprintf(stderr, "a log handler failed: %s\n", error.what());
    }
    telling = false;
}

void Info(std::string_view text, Place place) { Write(text, place, Kind::Info); }
void Warning(std::string_view text, Place place) { Write(text, place, Kind::Warning); }
void Error(std::string_view text, Place place) { Write(text, place, Kind::Error); }
void Assert(std::string_view text, Place place) { Write(text, place, Kind::Assert); }
void Exception(std::string_view text, Place place) { Write(text, place, Kind::Exception); }

void SetEcho(bool on) { echo = on; }

}  // namespace Log

void LogCurrentException(std::source_location place) {
    try {
        // Rethrown to learn its type. Outside a catch block there is nothing to rethrow and the
        // program would terminate.
        throw;
    } catch (const std::exception& error) {
        Log::Exception(error.what(), place);
    } catch (...) {
        Log::Exception("something that is no exception was thrown", place);
    }
}

}  // namespace engine
