#pragma once

#include "base/Event.h"
#include "base/Ref.h"
#include "base/Static.h"

namespace engine {

struct InputEvent;
class Touchable;

/// Brings what the player does to the widgets it is meant for.
namespace Taps {

/// Raised before anybody hears of a press, so that what still moves can come to rest: the click may follow in the same
/// frame.
extern Static<Event<>> Pressed;
/// One event of the pointer or of a key. Called by the App.
void Handle(const InputEvent& event);

/// Who gets the keys; the one before loses them.
Ref<Touchable> Focused();
void SetFocus(const Ref<Touchable>& to);

}  // namespace Taps

}  // namespace engine
