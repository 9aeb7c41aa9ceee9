#pragma once

#include <compare>
#include <set>
#include <string>
#include <string_view>

namespace packer {

/// What a fault is about, where that makes a difference.
enum class FaultKind { Other, Twice, NoAsset, NoPicture, NoPlayer, NoSound, NoStyle };

/// Something that is wrong with a source.
struct Fault {
    std::string file;   ///< its path below "assets"
    int line = 0;       ///< 0: nobody knows
    std::string entry;  ///< what of it is wrong; "text" or "content" when no entry is to blame
    std::string what;
    FaultKind kind = FaultKind::Other;

    auto operator<=>(const Fault&) const = default;
    /// "assets/file: entry: what is wrong"
    std::string Text() const;
};

/// Everything that is wrong with the sources, found in one run. Whoever finds a fault reports it and goes on with a
/// harmless value; nothing is written while there are any.
class Faults {
public:
    void Add(std::string_view file, std::string_view entry, std::string_view what, FaultKind kind = FaultKind::Other);
    /// Leaves out those of some kinds.
    void Add(const Faults& others, const std::set<FaultKind>& without = {});
    /// Takes "ui/Map/UIMsgBox.xml:12: what is wrong" apart, as the engine says it, line by line.
    void AddPlaced(std::string_view lines);
    bool Empty() const { return all.empty(); }
    const std::set<Fault>& Records() const { return all; }
    /// Their texts.
    std::set<std::string> All() const;

private:
    std::set<Fault> all;
};

}  // namespace packer
