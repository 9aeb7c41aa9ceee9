#pragma once

#include <span>
#include <vector>

#include "packer/pictures/Picture.h"

namespace packer {

struct Size {
    int width = 0, height = 0;
};

/// Where rectangles lie on pages that are as small as possible.
struct Packing {
    struct Spot {
        std::size_t page = 0;
        int x = 0, y = 0;
    };
    std::vector<Spot> spots;  ///< one for each rectangle, in their order
    std::vector<Size> pages;
};

/// Each rectangle has to fit a page.
Packing PackRectangles(std::span<const Size> rectangles, int largestSide);

}  // namespace packer
