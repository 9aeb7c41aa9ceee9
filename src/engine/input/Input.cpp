/*
 * Turns the events fed between two frames into what can be asked during a frame. `Begin` has to
 * come first: it gathers the window's events, clears what holds for one frame only, carries out
 * the notices and queues the rest. `Next` then hands out one event at a time and applies it to the
 * shared `state` before returning it, so the answers grow with the events taken so far. Without
 * calls to `Next` no press or key shows up.
 */
#include "input/Input.h"

#include <algorithm>
#include <deque>
#include <vector>

#include "audio/Speaker.h"
#include "base/Log.h"
#include "base/Static.h"
#include "draw/Screen.h"
#include "input/WindowEvents.h"
#include "scene/App.h"
#include "storage/Settings.h"
#include "time/Clock.h"

namespace engine::Input {

namespace {

using Kind = InputEvent::Kind;

using Keys = std::vector<Key>;

struct State {
    // `fed` collects for the next `Begin`, while `now` holds what `Next` has still to hand out in
    // this frame.
    std::vector<InputEvent> fed;
    std::deque<InputEvent> now;
    Vec2 pointer;
    // The first two last for one frame and can both be true after a quick tap; `held` stays from
    // frame to frame.
    bool pressed = false, released = false, held = false;
    Press lastPress;
    Keys pressedKeys, releasedKeys, heldKeys;
    bool ui = true;
};

bool Has(const Keys& keys, Key key) { return std::find(keys.begin(), keys.end(), key) != keys.end(); }

}  // namespace

static Static<State> state;

Vec2 Pointer() { return state->pointer; }
bool Pressed() { return state->pressed; }
bool Released() { return state->released; }
bool Held() { return state->held; }
const Press& LastPress() { return state->lastPress; }

bool KeyPressed(Key key) { return Has(state->pressedKeys, key); }
bool KeyReleased(Key key) { return Has(state->releasedKeys, key); }
bool KeyHeld(Key key) { return Has(state->heldKeys, key); }

int Digit() {
    for (std::uint32_t digit = 0; digit < 10; ++digit) {
        // On the keypad 0 comes after 9, so it is named on its own. For 3 the sum is `Keypad1` +
        // 2.
        const auto keypad = digit == 0 ? Key::Keypad0 : Key(std::uint32_t(Key::Keypad1) + digit - 1);
        if (KeyPressed(Key('0' + digit)) || KeyPressed(keypad)) return static_cast<int>(digit);
    }
    return -1;
}

bool AnyPressed() { return Pressed() || !state->pressedKeys.empty(); }
bool AnyHeld() { return Held() || !state->heldKeys.empty(); }

bool Ui() { return state->ui; }
void SetUi(bool on) {
    state->ui = on;
    // The cancel is queued like other input and reaches widgets through `Next`, not at once.
    if (!on) Feed({Kind::Cancel});
}

void Feed(InputEvent event) { state->fed.push_back(std::move(event)); }

static void Notify(const InputEvent& notice) {
    switch (notice.kind) {
        case Kind::Paused:
            Speaker::Mute(notice.on);  // as a phone does it
            App::Paused->Raise(notice.on);
            return Settings::Flush();  // a system may end a paused program without another word
        case Kind::Focused:
            return App::Focused->Raise(notice.on);
        case Kind::Resized:
            return Screen::SetSize(static_cast<int>(notice.at.x), static_cast<int>(notice.at.y));
        case Kind::Quit:
            return App::Quit();
        default:
            return;
    }
}

void Begin() {
    // Comes before `fed` is taken, or the window's events would be a frame late.
    PollWindow();
    state->pressed = state->released = false;
    state->pressedKeys.clear();
    state->releasedKeys.clear();

    // Leaves `fed` empty, so what a notice feeds while it is carried out waits for the next frame.
    std::vector<InputEvent> events = std::exchange(state->fed, {});
    // Both partitions keep the order within a group: Move, KeyDown, Resized, Press becomes
    // Resized, then KeyDown, then Move and Press.
    const auto keys = std::stable_partition(events.begin(), events.end(), [](const auto& e) { return e.IsNotice(); });
    std::stable_partition(keys, events.end(), [](const auto& e) { return e.IsKey(); });
    state->now.assign(keys, events.end());
    for (auto notice = events.begin(); notice != keys; ++notice) Fenced([&] { Notify(*notice); });
}

// Only events that carry a pointer position get to the last line. The others return earlier, as a
// wheel's `at` is how far it turned.
static void Take(const InputEvent& event) {
    State& now = state;
    switch (event.kind) {
        case Kind::Press:
            now.pressed = now.held = true;
            now.lastPress = {event.at, Clock::Real()};
            break;
        case Kind::Release:
            now.released = true, now.held = false;
            break;
        case Kind::Move:
            break;
        case Kind::KeyDown:
            // The repeats of a key that is held don't count as new presses, though `Next` still
            // returns them.
            if (KeyHeld(event.key)) return;
            now.pressedKeys.push_back(event.key);
            now.heldKeys.push_back(event.key);
            return;
        case Kind::KeyUp:
            now.releasedKeys.push_back(event.key);
            std::erase(now.heldKeys, event.key);
            return;
        default:
            return;
    }
    now.pointer = event.at;
}

std::optional<InputEvent> Next() {
    if (state->now.empty()) return {};
    std::optional<InputEvent> event = std::move(state->now.front());
    state->now.pop_front();
    Take(*event);
    return event;
}

}  // namespace engine::Input
