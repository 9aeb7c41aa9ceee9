/*
 * Each reader gets the default as the variable to fill, so a text that can't be read leaves the
 * default standing as the result.
 */
#include "framework/util/Parse.h"

#include "engine/base/Culture.h"

namespace Korvane::Utilities {

int Parse(std::string_view value, int defaultValue) {
    Culture::Number(value, defaultValue);
    return defaultValue;
}

float Parse(std::string_view value, float defaultValue) {
    Culture::Number(value, defaultValue);
    return defaultValue;
}

DateTime Parse(std::string_view value, DateTime defaultValue) {
    DateTime::Parse(value, defaultValue);
    return defaultValue;
}

}  // namespace Korvane::Utilities
