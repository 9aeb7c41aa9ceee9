#pragma once

#include <set>
#include <string>
#include <string_view>

namespace packer {

/// Everything that is wrong with the sources, found in one run. Whoever finds a fault reports it and goes on with a
/// harmless value; nothing is written while there are any. Files are named by their paths below "assets".
class Faults {
public:
    void Add(std::string_view file, std::string_view entry, std::string_view what);
    void Add(const Faults& others) { all.insert(others.all.begin(), others.all.end()); }
    /// Takes "ui/Map/UIMsgBox.xml:12: what is wrong" apart, as the engine says it, line by line.
    void AddPlaced(std::string_view lines);
    /// Leaves out who misses one of these kinds of things: "picture".
    void AddWithoutMissing(const std::set<std::string_view>& kinds, const Faults& others);
    bool Empty() const { return all.empty(); }
    /// As "file: entry: what is wrong", sorted.
    const std::set<std::string>& All() const { return all; }

private:
    std::set<std::string> all;
};

}  // namespace packer
