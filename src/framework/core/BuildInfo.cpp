/*
 * Loads the packaged build record at the first question and answers from that copy afterwards,
 * while FullInfo reads the state of the level anew at each call.
 */
#include "framework/core/BuildInfo.h"

#include <memory>
#include <optional>
#include <sstream>

#include "data/level/LevelState.h"
#include "engine/assets/Resources.h"
#include "engine/base/Records.h"
#include "engine/base/Static.h"

namespace BuildInfo {

namespace {

Static<std::optional<Record>> read;

const Record& Data() {
    if (!*read) {
        // A missing or empty text gives an empty Record, which is kept like a real one, so it
        // isn't loaded again.
        const auto text = Resources::Load<std::string>("Gameplay/BuildInfo");
        *read = text && !text->empty() ? FromJson<Record>(*text) : Record();
    }
    return **read;
}

// Restaurants count from 1: for 2 it reads two lines and returns the second. It is empty when
// there are too few lines, and for 0.
std::string VersionOf(int restaurant) {
    std::istringstream lines(Data().versionsRests);
    std::string line;
    for (int i = 0; i < restaurant; ++i)
        if (!std::getline(lines, line)) return "";
    return line;
}

}  // namespace

std::string TimeBuild() { return Data().date; }

std::string FullInfo() {
    const LevelState& level = *levelState;
    std::ostringstream info;
    info << "Rest: " << level.CurrentRestaurant << '-' << level.CurrentLevel << '-' << level.CurrentClass << '\n'
         << "Date: " << Data().date << '\n'
         << "Gen: " << Data().versionsGen << '\n'
         << "Rest: " << VersionOf(level.CurrentRestaurant) << '\n';
    return info.str();
}

}  // namespace BuildInfo
