#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/Bytes.h"
#include "engine/draw/Texture.h"

namespace packer {

class Faults;
struct Supplies;
struct AtlasSource;
struct Pack;

/// A packed atlas: its pages and what stands beside them in `<name>.json`:
///
///     { "pages": ["ui.png"],
///       "sprites": { "green": { "page": 0, "rect": [2, 2, 98, 126], "scale": 1, "slice": [40, 40, 40, 40],
///                               "pad": [1, 1, 1, 9], "pivot": [0.5, 0.5] } } }
///
/// `rect` counts pixels from the page's upper left corner: x, y, width, height. The other numbers are canvas units:
/// `pad` (left, top, right, bottom) is how far the picture reaches over the edges of the object that shows it, for
/// shadows and glows; `slice` is measured from the object's edges, inwards, and keeps its size when the object is
/// stretched, just as the pad does. `scale` is pixels per canvas unit, so the object's own size is `rect` / `scale`
/// without the pad. What is absent is 0, the scale 1, the pivot the middle.
struct Atlas {
    static constexpr int LargestPage = 2048;

    struct Page {
        std::string file;
        engine::Texture picture;
    };
    std::string name, index;
    std::vector<Page> pages;

    /// Its files as they are stored, by name.
    std::map<std::string, engine::Bytes> Files() const;
};

/// Reports everything that would keep the source from being drawn.
void CheckAtlas(const AtlasSource& source, Supplies& supplies, Faults& faults);

/// Draws and packs a source that was checked. Sprites called "folder/name" only serve as parts of others, or make an
/// atlas of their own when their folder is asked for.
Atlas BuildAtlas(const AtlasSource& source, Supplies& supplies, std::string_view folder = "");
/// The same, as an asset of a bundle.
void AddAtlas(const AtlasSource& source, Supplies& supplies, std::string_view folder, Pack& bundle);

}  // namespace packer
