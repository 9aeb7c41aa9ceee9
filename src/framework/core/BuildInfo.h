#pragma once

#include <string>

/// Which build this is and which content it carries, for error reports.
namespace BuildInfo {

/// The packaged text "Gameplay/BuildInfo".
struct Record {
    std::string date, versionsGen;
    std::string versionsRests;  ///< a line for each restaurant

    void Fields(auto& f) { f("date", date)("versionsGen", versionsGen)("versionsRests", versionsRests); }
};

/// When it was made.
std::string TimeBuild();
/// Also tells the restaurant, level and stage that are played. Without a record of the build its fields stay empty.
std::string FullInfo();

}  // namespace BuildInfo
