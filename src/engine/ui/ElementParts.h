#pragma once

namespace engine {

struct Markup;

/// Writes out the objects that an element has without being told: the label of a button, the two texts of an input,
/// what a scroll view moves.
void AddParts(Markup& element);

}  // namespace engine
