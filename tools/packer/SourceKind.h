#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

namespace packer {

class Faults;
struct Pack;
struct Supplies;

/// A readable source, and what is at hand to make something of it.
struct Source {
    std::string file;  ///< below the folder of sources
    std::string text;
    std::filesystem::path assets;  ///< that folder
    Supplies& supplies;
    Faults& faults;

    std::string Path() const;  ///< without the ending
    std::string Name() const;  ///< without the folder, too
};

/// One kind of source and what it becomes. A new kind of file is a new row of the table.
struct SourceKind {
    std::string_view begin, end;  ///< of its path
    /// Throws, or reports faults, when the source makes no sense in itself. Whether what it names is there shows later,
    /// when the engine reads the result.
    void (*make)(const Source& source, Pack& out);
    /// The folder of the content that holds the result as a bundle of its own; none: it lies open. "#" stands for the
    /// number of the restaurant that the source belongs to.
    std::string_view bundle{};
    /// How the paths of other sources begin that count as well.
    std::vector<std::string_view> alsoReads{};

    std::string BundleOf(const std::string& file) const;
    /// Each restaurant may have something of the same name then.
    bool IsOfRestaurant() const { return bundle.ends_with('#'); }

    /// None when nothing is made of such a file.
    static const SourceKind* Of(std::string_view file);
};

/// The number with which the folder of a restaurant's source begins; 0 when it has none.
int RestaurantNumber(const std::filesystem::path& file);

}  // namespace packer
