#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "base/Geometry.h"

namespace engine {

/// A key is numbered by what it types, in lower case (`Key('m')`); the others by SDL's codes.
enum class Key : std::uint32_t {
    None = 0,
    Backspace = 8,
    Tab = 9,
    Return = 13,
    Escape = 27,
    Space = 32,
    Delete = 127,
    Home = 1u << 30 | 74,
    End = 1u << 30 | 77,
    Right = 1u << 30 | 79,
    Left = 1u << 30 | 80,
    Down = 1u << 30 | 81,
    Up = 1u << 30 | 82,
    Keypad1 = 1u << 30 | 89,  ///< up to 9 in a row, then 0
    Keypad0 = 1u << 30 | 98,
    Control = 1u << 30 | 224,
};

/// Something that the player or the system did, as the window hands it over or the script of a test. `Cancel` ends a
/// press without a click.
struct InputEvent {
    enum class Kind { Move, Press, Release, Wheel, Cancel, KeyDown, KeyUp, Text, Paused, Focused, Resized, Quit } kind;
    Vec2 at{};           ///< pixels, y up: where the pointer is, how far the wheel turned, how large the screen is
    Key key{};           ///< a key that is held down comes again and again
    std::string text{};  ///< what was typed
    bool on = false;     ///< paused or back, in focus or not

    bool IsNotice() const { return kind >= Kind::Paused; }
    bool IsKey() const { return kind >= Kind::KeyDown && kind <= Kind::Text; }
};

/// The pointer (one mouse or finger) and the keys, as they are in this frame. Widgets hear of them by themselves; this
/// is for what no widget does.
namespace Input {

/// In pixels from the lower left corner.
Vec2 Pointer();
bool Pressed();   ///< went down in this frame
bool Released();  ///< went up in this frame
bool Held();
/// Where and when it last went down, in pixels and real time. The player meant what was there then, however long the
/// finger rests.
struct Press {
    Vec2 at;
    double time = -1;
};
const Press& LastPress();

bool KeyPressed(Key key);
bool KeyReleased(Key key);
bool KeyHeld(Key key);
/// "Escape", "M"
std::string NameOf(Key key);
/// The lowest digit whose key went down in this frame, on the main row or the keypad; -1 when none did.
int Digit();
/// Any key or the pointer.
bool AnyPressed();
bool AnyHeld();

/// Whether widgets get taps and keys. Switched off it stays off until it is set on again, and a press is given up.
bool Ui();
void SetUi(bool on);

/// Takes its turn in the next frame.
void Feed(InputEvent event);

// The App's part
/// Begins a frame with what was fed since the last one, and passes the application notices on.
void Begin();
/// The next event of this frame, keys before the pointer. What is asked above includes it from now on.
std::optional<InputEvent> Next();

}  // namespace Input

}  // namespace engine
