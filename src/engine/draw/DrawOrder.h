#pragma once

#include <vector>

#include "base/Geometry.h"

namespace engine {

class SceneObject;

/// An object that is shown, with what the objects above it do to it.
struct DrawnObject {
    SceneObject* object = nullptr;
    int layer = 0, order = 0;
    int place = 0;      ///< in the tree
    Rect clip{};        ///< in world units; what lies outside is neither seen nor tapped
    bool taps = true;   ///< no canvas or group above it lets taps through
    float alpha = 1;    ///< of the groups above it
    float light = 1;    ///< multiplies the colours of pictures, not those of texts; a pressed button is darker
    bool grey = false;  ///< pictures are without colour, texts are not
    Matrix moved{};     ///< in world units, on top of its place, which does not know of it; a pressed button shrinks
};

/// Everything shown under a canvas, back to front: by layer, then order number, then place in the tree. `out` keeps its
/// memory, so that a steady frame needs no new one.
void CollectDrawn(std::vector<DrawnObject>& out);
/// The same for one object and all below it, as if nothing were above.
void CollectDrawn(std::vector<DrawnObject>& out, SceneObject& root);

}  // namespace engine
