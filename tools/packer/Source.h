#pragma once

#include <filesystem>
#include <map>
#include <set>
#include <string>
#include <string_view>

#include "engine/base/Json.h"

namespace packer {

class Faults;
struct Place;
struct Supplies;

/// The texts of all readable sources by their paths, like "texts/en.json".
using Sources = std::map<std::string, std::string>;

Sources ReadSources(const std::filesystem::path& folder);

/// One of them, and what is at hand to make something of it.
class Source {
public:
    Source(std::string path, const Sources& allSources, Supplies& withSupplies, Faults& allFaults)
        : file(std::move(path)), supplies(withSupplies), faults(allFaults), all(allSources) {}

    const std::string file;
    Supplies& supplies;
    Faults& faults;

    std::string Path() const;  ///< without the ending
    std::string Name() const;  ///< without the folder, too
    /// The path of something in the same folder.
    std::string Beside(std::string_view other) const;

    const std::string& Text() const { return Text(file); }
    engine::JsonValue Json() const { return Json(file); }
    /// Those of another source. It counts as well then: what is made of this one is made anew when that one changes.
    /// They throw when there is none.
    const std::string& Text(const std::string& other) const;
    engine::JsonValue Json(const std::string& other) const;
    bool Has(const std::string& other) const;
    /// Which ones have counted so far.
    const std::set<std::string>& Read() const { return read; }

    void Fault(std::string_view entry, std::string_view what) const;
    /// Where to report what is wrong with that entry.
    Place At(std::string entry) const;

private:
    const Sources& all;
    mutable std::set<std::string> read;
};

/// The number with which the folder of a restaurant's source begins; 0 when it has none.
int RestaurantNumber(const std::filesystem::path& file);

}  // namespace packer
