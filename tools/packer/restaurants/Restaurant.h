#pragma once

#include <optional>
#include <string>

#include "level_ui/tutorial/TutorialData.h"
#include "packer/restaurants/Kitchen.h"
#include "packer/restaurants/LevelMaker.h"
#include "packer/restaurants/Upgrades.h"

namespace packer {

class Source;

/// Which content this is. A data file begins with the day and the number of its restaurant.
struct Versions {
    std::string date;
    int general = 0;
    std::map<std::string, int> restaurants;  ///< by their folders
    std::vector<std::string> downloaded;     ///< those of them that aren't packaged

    static Versions Read(const Source& source);
    std::string Stamp(int number) const { return date + "v" + std::to_string(number); }
    void Fields(FieldList& f) {
        f("date", date)("general", general)("restaurants", restaurants)("downloaded", downloaded);
    }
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
