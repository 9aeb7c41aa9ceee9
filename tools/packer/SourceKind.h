#pragma once

#include <string>
#include <string_view>

#include "packer/Faults.h"

namespace packer {

class Source;
struct Pack;

/// Holds what isn't packaged while the content is made.
inline constexpr std::string_view PacksFolder = "packs";

/// One kind of source and what it becomes. A new kind of file is a new row of the table.
struct SourceKind {
    std::string_view begin, end;  ///< of its path
    /// Throws, or reports faults, when the source makes no sense in itself. Whether what it names is there shows later,
    /// when the engine reads the result.
    void (*make)(const Source& source, Pack& out);
    /// The folder of the content that holds the result as a bundle of its own; none: it lies open. "#" stands for the
    /// number of the restaurant that the source belongs to.
    std::string_view bundle{};
    /// What others are told that name something of it which isn't there; not while it can't be read.
    FaultKind missing = FaultKind::NoAsset;
    std::string BundleOf(const std::string& file) const;
    /// Each restaurant may have something of the same name then.
    bool IsOfRestaurant() const { return bundle.ends_with('#'); }

    /// None when nothing is made of such a file.
    static const SourceKind* Of(std::string_view file);
};

}  // namespace packer
