#pragma once

#include <filesystem>

namespace packer {

class Faults;

/// Where the packaged content comes from and goes to.
struct ContentPlaces {
    std::filesystem::path sources = "assets";
    std::filesystem::path modules;  ///< what npm installed
    std::filesystem::path content;

    /// Restaurants that players download lie beside it.
    std::filesystem::path Packs() const { return content.parent_path() / "packs"; }
    /// So does what the server offers,
    std::filesystem::path Downloads() const { return content.parent_path() / "downloads"; }
    /// and the file that tells what all this was made of.
    std::filesystem::path Stamp() const { return content.string() + ".stamp"; }
};

/// Where npm installed pictures and fonts: here, or beside one of the folders above, where node looks as well.
std::filesystem::path FindModules();

/// Makes the packaged content anew as far as its sources have changed. With any fault everything stays as it was.
void BuildContent(const ContentPlaces& places, Faults& faults);
/// Only looks for faults.
void CheckContent(const ContentPlaces& places, Faults& faults);

}  // namespace packer
