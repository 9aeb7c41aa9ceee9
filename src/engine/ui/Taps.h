#pragma once

#include "base/Ref.h"

namespace engine {

struct InputEvent;
class Touchable;

/// Brings what the player does to the widgets it is meant for.
namespace Taps {

/// One event of the pointer or of a key. Called by the App.
void Handle(const InputEvent& event);

/// Who gets the keys; the one before loses them.
Ref<Touchable> Focused();
void SetFocus(const Ref<Touchable>& to);

}  // namespace Taps

}  // namespace engine
