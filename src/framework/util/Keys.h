#pragma once

#include "engine/input/Input.h"

namespace Korvane::Utilities {

// Whether the key went down in this frame.
inline bool IsPressed_Space() { return Input::KeyPressed(Key::Space); }
inline bool IsPressed_Return() { return Input::KeyPressed(Key::Return); }
inline bool IsPressed_Escape() { return Input::KeyPressed(Key::Escape); }
/// The digit whose key went down, -1 when none did.
inline int IsPressed_Num() { return Input::Digit(); }

/// Whether screens take taps and keys at all.
inline bool ActiveEventSystem() { return Input::Ui(); }
inline void SetActiveEventSystem(bool on) { Input::SetUi(on); }

}  // namespace Korvane::Utilities
