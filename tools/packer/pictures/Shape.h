#pragma once

#include <vector>

#include "engine/base/Color.h"
#include "packer/pictures/Outline.h"
#include "packer/pictures/Picture.h"

namespace packer {

/// A band of colour along an edge.
struct Edge {
    float width = 0;
    engine::Color color;
};

/// An outline and how it is painted.
struct Shape {
    Outline outline;
    std::vector<engine::Color> fill;  ///< evenly spaced from top to bottom; none leaves it empty
    std::vector<Edge> borders;        ///< inside the outline, the outermost first
    Edge shine, foot;                 ///< inside the borders, along the upper and the lower edge

    Picture Draw(const engine::Matrix& toPixels) const;
};

/// Pixels per unit. No transformation of a picture stretches one side more than the other.
float ScaleOf(const engine::Matrix& toPixels);

}  // namespace packer
