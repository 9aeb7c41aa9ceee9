#pragma once

#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

#include "assets/Asset.h"
#include "base/Bytes.h"

namespace engine {

class Bundle;

/// A file that is being made into an asset.
struct AssetFile {
    Bundle& bundle;
    const std::string& name;  ///< of the asset
    const std::string& file;
    std::string place;  ///< for messages: the bundle and the file
    Bytes bytes;

    std::string_view Text() const { return AsText(bytes); }
};

/// One kind of the index of a bundle: "texture", "atlas" and so on.
struct AssetKind {
    std::string_view name;
    std::vector<std::type_index> forms;  ///< the types in which such an asset can be had
    /// Throws, or adds nothing, when the file is broken.
    Asset (*read)(AssetFile file);

    /// Throws for an unknown one.
    static const AssetKind& Named(std::string_view name);
    bool Gives(std::type_index form) const { return std::ranges::find(forms, form) != forms.end(); }
};

}  // namespace engine
