/*
 * Edits one line of text by way of Replace, through which typing, deleting, pasting and SetText
 * all go. It keeps the text, the label and the caret in step and raises Changed only when the text
 * differs. MoveCaret slides the label so that the caret stays in view, and Draw lets the caret
 * blink. Positions count code points, while the limit counts UTF-16 units.
 */
#include "ui/InputField.h"

#include <cmath>

#include "base/Log.h"
#include "base/Text.h"
#include "draw/Screen.h"
#include "draw/Texture.h"
#include "input/Device.h"
#include "input/Input.h"
#include "time/Clock.h"
#include "ui/Taps.h"
#include "ui/Text.h"

namespace engine {

ENGINE_COMPONENT(InputField);

constexpr float caretWidth = 4;

void InputField::OnCreate() {
    // The label slides sideways under a long text, and its parent cuts off what sticks out.
    label->Owner().Parent()->SetClips(true);
    bar.texture = Texture::Solid({});
    bar.rect = {0, 0, 1, 1};
    Show();
}

void InputField::Show() {
    label->SetText(text);
    if (placeholder) placeholder->SetActive(text->empty());
}

std::size_t InputField::Length() const { return ToCodePoints(*text).size(); }

void InputField::SetText(std::string_view to) { Replace(0, std::string::npos, to); }

void InputField::Replace(std::size_t from, std::size_t to, std::string_view with) {
    std::u32string letters = ToCodePoints(*text);
    letters.erase(from, to - from);
    // Counted after the erasing, so replaced letters free their room. With a limit of 5 and "abcd"
    // there, a letter above 0xFFFF would make 6, and it and all that follow are dropped.
    std::size_t length = Utf16Length(ToUtf8(letters));
    for (const char32_t letter : ToCodePoints(with)) {
        if (letter < ' ' || letter == 0x7F) continue;  // it is one line
        length += letter > 0xFFFF ? 2 : 1;
        if (limit > 0 && length > static_cast<std::size_t>(limit)) break;
        letters.insert(from++, 1, letter);
    }
    const std::string before = std::exchange(*text, ToUtf8(letters));
    Show();
    MoveCaret(from);
    if (*text != before) Changed.Raise(text);
}

void InputField::MoveCaret(std::size_t to) {
    caret = to;
    caretMoved = Clock::Real();
    SceneObject& line = label->Owner();
    const float room = line.Size().x - caretWidth, at = label->Reach(caret), all = label->Reach(Length());
    // Slides no further than needed: the caret stays inside both edges, and no room is left empty
    // behind a text that is long enough to fill it. With a room of 200, the caret at 250 of 300
    // and nothing slid yet, it slides by 50.
    const float slide = std::max({0.0f, at - room, std::min({slid, at, all - room})});
    // Without the keys the line goes back to its beginning.
    const float before = std::exchange(slid, IsFocused() ? slide : 0);
    line.SetAnchoredPosition(line.AnchoredPosition() + Vec2{before - slid, 0});
}

void InputField::OnKey(const InputEvent& event) {
    if (event.kind == InputEvent::Kind::Text) return Replace(caret, caret, event.text);
    if (event.kind != InputEvent::Kind::KeyDown) return;
    const std::size_t end = Length();
    switch (event.key) {
        case Key::Backspace:
            if (caret > 0) Replace(caret - 1, caret, "");
            return;
        case Key::Delete:
            if (caret < end) Replace(caret, caret + 1, "");
            return;
        case Key::Left:
            return MoveCaret(caret > 0 ? caret - 1 : 0);
        case Key::Right:
            return MoveCaret(std::min(caret + 1, end));
        case Key::Home:
            return MoveCaret(0);
        case Key::End:
            return MoveCaret(end);
        case Key::Return:
            Fenced([this] { Submitted.Raise(text); });
            // Asked after the handlers, as one of them may have moved the focus already.
            if (IsFocused()) Taps::SetFocus({});
            return;
        default:
            if (event.key == Key('v') && Input::KeyHeld(Key::Control)) Replace(caret, caret, Device::Clipboard());
    }
}

bool InputField::IsFocused() const { return Taps::Focused() == this; }

void InputField::Focus() { Taps::SetFocus(this); }

void InputField::OnFocus() { MoveCaret(Length()); }

void InputField::OnPress() {
    // To the gap between letters that is nearest to the finger.
    const SceneObject& line = label->Owner();
    // Measured from the label's left edge, which has moved along with the slide. With reaches of
    // 0, 10 and 30, a finger at 15 passes the first middle, 5, but not the second, 20, and so
    // lands at 1.
    const float at = Screen::ToLocal(Input::Pointer(), line).x - line.LocalRect().x;
    const std::size_t end = Length();
    std::size_t letter = 0;
    while (letter < end && label->Reach(letter) + label->Reach(letter + 1) < 2 * at) ++letter;
    // Before the caret is moved, since OnFocus puts it behind the text.
    Focus();
    MoveCaret(letter);
}

void InputField::OnBlur() {
    // The caret stays where it is; this is for the slide, which ends once the focus is gone.
    MoveCaret(caret);
    EndEdit.Raise(text);
}

void InputField::OnDisable() {
    if (IsFocused()) Taps::SetFocus({});
}

void InputField::RemoveHandlers() {
    Submitted.Clear();
    EndEdit.Clear();
}

void InputField::Draw(Painter& painter) {
    // Shows for the first half of each second since the last move, so it is visible right after a
    // key.
    if (!IsFocused() || std::fmod(Clock::Real() - caretMoved, 1) > 0.5) return;
    const SceneObject& line = label->Owner();
    const Rect room = line.LocalRect();
    const float height = label->fontSize * 1.1f;
    // The caret is measured in the label's space, so this leads from there into the object's own.
    painter.PushTransform(Owner().ToWorld().Inverse() * line.ToWorld());
    painter.Draw(bar, {room.x + label->Reach(caret), room.Center().y - height / 2, caretWidth, height}, label->color);
    painter.PopTransform();
}

}  // namespace engine
