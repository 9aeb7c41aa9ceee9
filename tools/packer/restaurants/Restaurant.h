#pragma once

#include <optional>
#include <string>

#include "level_ui/tutorial/TutorialData.h"
#include "packer/restaurants/Kitchen.h"
#include "packer/restaurants/LevelMaker.h"
#include "packer/restaurants/Upgrades.h"

namespace packer {

class Source;

/// Which release the content belongs to. Each data file begins with its stamp.
struct Versions {
    std::string date;
    int number = 0;

    static Versions Read(const Source& source);
    std::string Stamp(int of) const { return date + "v" + std::to_string(of); }
    std::string Stamp() const { return Stamp(number); }
    void Fields(auto& f) { f("date", date)("number", number); }
};

/// Bubbles say the text that is called like them and stand where they cover neither the kitchen nor the first order;
/// holes that wait for a tap have a frame.
TutorialData ReadLessons(const engine::JsonValue& from);

/// A restaurant as the sources in its folder describe it.
struct Restaurant {
    int id = 0;           ///< the folder begins with it: "restaurants/1-grill"
    std::string version;  ///< of its data files
    Upgrades upgrades;
    Kitchen kitchen;
    LevelNumbers numbers;
    TutorialData lessons;

    /// Reads all that lies beside the source. None, with a fault reported, when a part of it can't be read.
    static std::optional<Restaurant> Read(const Source& source);
};

}  // namespace packer
