#pragma once

#include <filesystem>
#include <map>
#include <set>
#include <string>
#include <string_view>

#include "engine/base/Records.h"

namespace packer {

class Faults;
struct Place;
struct Supplies;

/// The texts of all readable sources by their paths, like "texts/en.json".
using Sources = std::map<std::string, std::string>;

Sources ReadSources(const std::filesystem::path& folder);

/// Some other source makes no sense, which is its own fault.
struct BrokenSource : engine::Error {
    BrokenSource(std::string path, const std::string& what) : Error(what), file(std::move(path)) {}
    std::string file;
};

/// One of them, and what is at hand to make something of it.
class Source {
public:
    Source(std::string path, const Sources& allSources, Supplies& withSupplies, Faults& allFaults)
        : file(std::move(path)), supplies(withSupplies), faults(allFaults), all(allSources) {}

    const std::string file;
    Supplies& supplies;
    Faults& faults;  ///< its own

    std::string Path() const;  ///< without the ending
    std::string Name() const;  ///< without the folder, too
    /// The path of something in the same folder.
    std::string Beside(std::string_view other) const;

    const std::string& Text() const { return Text(file); }
    engine::JsonValue Json() const { return Json(file); }
    /// Those of another source. It counts as well then: what is made of this one is made anew when that one changes.
    /// They throw when there is none, or a `BrokenSource`.
    const std::string& Text(const std::string& other) const;
    engine::JsonValue Json(const std::string& other) const;
    /// As one of the game's records.
    template <class T>
    T Record(const std::string& other) const {
        try {
            return engine::FromJson<T>(Json(other), engine::Strict);
        } catch (const BrokenSource&) {
            throw;
        } catch (const engine::Error& error) {
            throw BrokenSource(other, error.what());
        }
    }
    bool Has(const std::string& other) const;
    /// Itself and all that have counted so far.
    const std::set<std::string>& Used() const { return used; }

    void Fault(std::string_view entry, std::string_view what) const;
    /// Where to report what is wrong with that entry.
    Place At(std::string entry) const;

private:
    const Sources& all;
    mutable std::set<std::string> used{file};
};

/// -1 when the name ends otherwise. Bundles of a restaurant, and its page of the map, end in its number.
int NumberAtEnd(std::string_view name);
/// The number with which the folder of a restaurant's source begins; 0 when it has none.
int RestaurantNumber(const std::filesystem::path& file);

}  // namespace packer
