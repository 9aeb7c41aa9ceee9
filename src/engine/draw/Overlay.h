#pragma once

#include <string_view>

#include "base/Color.h"
#include "base/Event.h"
#include "base/Geometry.h"
#include "base/Static.h"

namespace engine {

class DrawList;

/// Plain tools for developers, over the game. They are not kept: a handler of `Draw` says in each frame what is there.
///
///     Overlay::Draw->Add(this, [this] { if (Overlay::Button({0, 0, 200, 60}, "Stats")) isOpen = !isOpen; });
///
/// Areas are pixels from the upper left corner of the screen.
namespace Overlay {

extern Static<Event<>> Draw;

/// For the texts that follow in this frame.
void SetText(Color color, float size);
void Label(Rect area, std::string_view text);
void Box(Rect area, std::string_view text, Color ground = {0, 0, 0, 170});
/// Says whether it was tapped.
bool Button(Rect area, std::string_view text);
/// A text that can be longer than the area. `position` is how far it was scrolled; the caller keeps it.
void ScrollView(Rect area, std::string_view text, float& position);

/// Whether something of it stops taps there. Counted like `Input::Pointer`.
bool Covers(Vec2 pixels);
/// Called at the end of each drawing.
void Frame(DrawList& onto);

}  // namespace Overlay

}  // namespace engine
