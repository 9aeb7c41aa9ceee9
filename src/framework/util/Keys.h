#pragma once

#include "engine/input/Input.h"

namespace Korvane::Utilities {

// Whether the key went down in this frame.
inline bool IsPressed_Space() { return Input::KeyPressed(Key::Space); }
inline bool IsPressed_Return() { return Input::KeyPressed(Key::Return); }
inline bool IsPressed_Escape() { return Input::KeyPressed(Key::Escape); }
/// That of a digit, on the main row or the keypad
inline bool IsPressed_Num(int i) {
    const int onKeypad = static_cast<int>(Key::Keypad1) + (i + 9) % 10;  // where 0 comes after 9
    return Input::KeyPressed(Key('0' + i)) || Input::KeyPressed(Key(onKeypad));
}
/// The digit whose key went down, -1 when none did.
inline int IsPressed_Num() { return Input::Digit(); }

/// Whether screens take taps and keys at all.
inline bool ActiveEventSystem() { return Input::Ui(); }
inline void SetActiveEventSystem(bool on) { Input::SetUi(on); }

/// As long as it lives, they take none. In the end it gives back only what it took itself: who had switched them off
/// before may have switched them on meanwhile.
class NoTaps {
public:
    NoTaps() {
        if (isOurs) SetActiveEventSystem(false);
    }
    ~NoTaps() {
        if (isOurs) SetActiveEventSystem(true);
    }
    NoTaps(const NoTaps&) = delete;
    NoTaps& operator=(const NoTaps&) = delete;

private:
    const bool isOurs = ActiveEventSystem();
};

}  // namespace Korvane::Utilities
