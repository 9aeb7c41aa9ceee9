/*
 * Holds one time zone for the program and tells how far its local time is ahead, taking the
 * system's default if none is set by then.
 */
#include "time/TimeZone.h"

#include <unicode/timezone.h>

#include <memory>

#include "base/Error.h"
#include "base/Static.h"

namespace engine::TimeZone {

static Static<std::shared_ptr<const icu::TimeZone>> zone;

void Set(const std::string& name) {
    std::shared_ptr<const icu::TimeZone> found(icu::TimeZone::createTimeZone(icu::UnicodeString::fromUTF8(name)));
    // ICU answers an unknown name with its unknown zone, not null.
    if (*found == icu::TimeZone::getUnknown()) throw Error("there is no time zone \"" + name + "\"");
    zone = std::move(found);
}

static double Ahead(double moment, bool local) {
    if (!*zone) zone = std::shared_ptr<const icu::TimeZone>(icu::TimeZone::createDefault());
    std::int32_t usual = 0, summer = 0;
    UErrorCode status = U_ZERO_ERROR;
    (*zone)->getOffset(moment * 1000, local, usual, summer, status);
    // Milliseconds, with summer time on top: 3600000 + 3600000 gives 7200.
    return (usual + summer) / 1000.0;
}

double AheadAtUtc(double moment) { return Ahead(moment, false); }
double AheadAtLocal(double moment) { return Ahead(moment, true); }

}  // namespace engine::TimeZone
