#pragma once

#include <string>

#include "scene/Binding.h"

namespace engine {

/// Where things are drawn. With a layer or an order it is sorted among all canvases; without either it is drawn at its
/// place in the tree. One with no canvas above it fills the screen.
class Canvas final : public Component {
public:
    Field<std::string> layer{this, "layer"};
    Field<int> order{this, "order", 0};
    /// Off: taps go through to what lies below.
    Field<bool> taps{this, "taps", true};

    bool IsSorted() const;
    void OnAttach() override;
};

/// Fades a whole branch, and can let its taps through or keep them from all that is in it.
class CanvasGroup final : public Component {
public:
    /// The object's own one, added when missing.
    static CanvasGroup& Of(SceneObject& object);

    Field<float> alpha{this, "alpha", 1.0f};
    Field<bool> taps{this, "taps", true};
    /// Taps stop here as ever, but nothing in it hears them.
    Field<bool> locked{this, "locked", false};
};

}  // namespace engine
