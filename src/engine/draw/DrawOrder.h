#pragma once

#include <vector>

#include "base/Geometry.h"

namespace engine {

class SceneObject;

/// An object that is shown, with what the objects above it do to it.
struct DrawnObject {
    SceneObject* object;
    int layer, order;
    Rect clip;    ///< in world units; what lies outside is neither seen nor tapped
    float alpha;  ///< of the groups above it
    bool taps;    ///< no canvas or group above it lets taps through
};

/// Everything shown under a canvas, back to front: by layer, then order number, then place in the tree. `out` keeps its
/// memory, so that a steady frame needs no new one.
void CollectDrawn(std::vector<DrawnObject>& out);

}  // namespace engine
