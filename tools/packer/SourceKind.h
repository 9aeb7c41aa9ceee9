#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace packer {

class Faults;
struct Pack;
struct Supplies;

/// A readable source, and what is at hand to make something of it.
struct Source {
    std::string file;  ///< below "assets"
    std::string text;
    Supplies& supplies;
    Faults& faults;

    /// Its name without folder and ending.
    std::string Name() const;
    void Fault(std::string_view entry, std::string_view what) const;
};

/// One kind of source and what it becomes. A new kind of file is a new row of the table.
struct SourceKind {
    std::string_view folder, ending;  ///< how its path begins and ends
    /// Throws, or reports faults, when the source makes no sense. Names are checked later, when the engine reads the
    /// result.
    void (*make)(const Source& source, Pack& out);
    /// Files that also count, besides the source itself: a path ends in "/" when it stands for a folder.
    std::vector<std::string_view> alsoReads;

    static std::span<const SourceKind> All();
    /// None when nothing reads such a file.
    static const SourceKind* Of(std::string_view file);
};

}  // namespace packer
