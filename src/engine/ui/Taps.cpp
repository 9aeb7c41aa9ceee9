/*
 * Sends pointer and wheel events to the widgets under the pointer, and keys to the focused one. A
 * press collects the Touchables from the object that was hit up through its parents; a move lets
 * one of them take the drag, and a release tells them and clears the list. Handlers may change the
 * shared state in the middle of an event, so the steps here read it again.
 */
#include "ui/Taps.h"

#include "base/Log.h"
#include "base/Static.h"
#include "draw/Screen.h"
#include "input/Input.h"
#include "scene/SceneObject.h"
#include "ui/HitTest.h"
#include "ui/Touchable.h"

namespace engine {

bool Touchable::OnTouch() { return false; }
bool Touchable::WantsDrag(Vec2) const { return false; }
bool Touchable::OnWheel(Vec2) { return false; }

namespace Taps {

using Touched = std::vector<Ref<Touchable>>;

namespace {
struct State {
    Touched touched;           // what the press found, from the pressed object upwards
    Ref<SceneObject> pressed;  // the object whose widgets wait for the release
    Ref<Touchable> dragged, focused;
};
}  // namespace

static Static<State> state;

Static<Event<>> Pressed;

static Touched Upwards(const Ref<SceneObject>& from) {
    Touched found;
    for (auto object = from; object; object = object->Parent())
        for (const auto& component : object->Components())
            if (auto* touchable = dynamic_cast<Touchable*>(component.get())) found.emplace_back(touchable);
    return found;
}

/// Calls those that are awake; what one does may destroy the others.
template <class Call>
static void Each(const Touched& touched, Call call) {
    for (const auto& touchable : Touched(touched))
        if (touchable && touchable->IsAwake()) Fenced([&] { call(*touchable); });
}

// Checks pressed anew for each widget, so once a handler has ended the press the others hear
// nothing.
template <class Call>
static void EachPressed(Call call) {
    Each(state->touched, [&](Touchable& touchable) {
        if (state->pressed == &touchable.Owner()) call(touchable);
    });
}

static void Release(bool isClick) {
    const auto dragged = std::exchange(state->dragged, {});
    Each(state->touched, [](Touchable& touchable) { touchable.OnLetGo(); });
    if (dragged) Each({dragged}, [](Touchable& touchable) { touchable.OnEndDrag(); });
    EachPressed([&](Touchable& touchable) { touchable.OnRelease(isClick && !dragged); });
    state->pressed = {};
    state->touched.clear();
}

static void Press() {
    Release(false);  // one that got lost, with the focus of the window
    state->pressed = TouchableFor(ObjectAt(Input::Pointer()));
    state->touched = Upwards(state->pressed);
    if (state->focused && state->pressed != &state->focused->Owner()) SetFocus({});
    // One true from OnTouch takes the press from the object's widgets, so they get neither OnPress
    // nor OnRelease, but touched stays and a drag can still begin.
    Each(state->touched, [](Touchable& touchable) {
        if (touchable.OnTouch()) state->pressed = {};
    });
    Fenced([] { Pressed->Raise(); });
    EachPressed([](Touchable& touchable) { touchable.OnPress(); });
}

static void BeginDrag(Touchable& by) {
    state->dragged = &by;
    // The drag went to another object: the pressed one is let off without a click now, and isn't
    // released a second time later.
    if (state->pressed != &by.Owner()) {
        EachPressed([](Touchable& touchable) { touchable.OnRelease(false); });
        state->pressed = {};
    }
    by.OnBeginDrag();
}

static void Move() {
    const Vec2 way = (Input::Pointer() - Input::LastPress().at) / Screen::PixelsPerUnit();
    // The innermost willing widget wins: a Slider in a ScrollView wants any drag and is asked
    // first.
    Each(state->touched, [&](Touchable& touchable) {
        if (!state->dragged && touchable.WantsDrag(way)) BeginDrag(touchable);
    });
    if (state->dragged) Each({state->dragged}, [](Touchable& touchable) { touchable.OnDrag(); });
}

// A widget that returns false passes the wheel on, as a ScrollView at its end does to one around
// it.
static void Wheel(Vec2 steps) {
    bool used = false;
    Each(Upwards(TouchableFor(ObjectAt(Input::Pointer()))),
         [&](Touchable& touchable) { used = used || touchable.OnWheel(steps); });
}

void Handle(const InputEvent& event) {
    using Kind = InputEvent::Kind;
    if (!Input::Ui() || event.kind == Kind::Cancel) return Release(false);
    switch (event.kind) {
        case Kind::Press:
            return Press();
        case Kind::Move:
            return Move();
        case Kind::Release:
            // A click needs the release over the object that was pressed; compared before Release
            // empties pressed.
            return Release(state->pressed && state->pressed == TouchableFor(ObjectAt(Input::Pointer())));
        case Kind::Wheel:
            return Wheel(event.at);
        default:
            Each({state->focused}, [&](Touchable& touchable) { touchable.OnKey(event); });
    }
}

Ref<Touchable> Focused() { return state->focused; }

void SetFocus(const Ref<Touchable>& to) {
    if (to == state->focused) return;
    const auto before = std::exchange(state->focused, to);
    if (before) Fenced([&] { before->OnBlur(); });
    // OnBlur may have moved the focus again; then this one is no longer meant and hears nothing.
    if (to && to == state->focused) Fenced([&] { to->OnFocus(); });
}

}  // namespace Taps

}  // namespace engine
