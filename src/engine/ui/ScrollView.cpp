#include "ui/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "draw/Screen.h"
#include "input/Input.h"
#include "time/Clock.h"

namespace engine {

ENGINE_COMPONENT(ScrollView);

constexpr float friction = 2;      // the speed falls by this factor of e a second, so a glide is speed / friction long
constexpr float springiness = 12;  // how fast it comes to its goal
constexpr float stillSpeed = 10;   // units a second that nobody sees
constexpr float wheelStep = 150;

void ScrollView::OnAttach() { Owner().SetClips(true); }

float ScrollView::ViewLength() const { return Along(Owner().Size()); }

float ScrollView::Length() const { return Along(content->Size()); }

float ScrollView::Before() const {
    const Rect view = Owner().LocalRect(), all = content->LocalRect();
    const Vec2 at = content->LocalPosition();
    return IsVertical() ? at.y + all.Max().y - view.Max().y : view.x - at.x - all.x;
}

float ScrollView::After() const { return std::max(Length() - ViewLength(), 0.0f) - Before(); }

void ScrollView::Shift(float by) {
    content->SetLocalPosition(content->LocalPosition() + (IsVertical() ? Vec2{0, by} : Vec2{-by, 0}));
}

void ScrollView::Scroll(float by) {
    if (by == 0) return;
    Shift(by);
    Moved.Raise();
}

float ScrollView::Position() const {
    const float room = Before() + After();
    const float share = room > 0 ? Clamp01(Before() / room) : 0;
    return IsVertical() ? 1 - share : share;
}

void ScrollView::SetPosition(float to) {
    to = Clamp01(to);
    const float before = Before();
    // A list only guesses how long the rows are that it has not made, and knows better when it is there.
    for (int round = 0; round < 3; ++round) Shift((IsVertical() ? 1 - to : to) * (Before() + After()) - Before());
    if (Before() != before) Moved.Raise();
}

void ScrollView::Reveal(Ref<SceneObject> row) {
    while (row && row->Parent() != content.Get()) row = row->Parent();
    if (!row) return;
    const auto corners = row->Corners();
    const Matrix toView = Owner().ToWorld().Inverse();
    const Rect place = Rect::Between(toView.Apply(corners[0]), toView.Apply(corners[2])), view = Owner().LocalRect();
    if (Along(place.Overlap(view).Size()) >= Along(place.Size()) - 1) return;
    const Vec2 way = place.Center() - view.Center();
    Scroll(std::clamp(IsVertical() ? -way.y : way.x, -Before(), After()));
}

Vec2 ScrollView::Velocity() const { return IsVertical() ? Vec2{0, speed} : Vec2{-speed, 0}; }

void ScrollView::SetVelocity(Vec2 to) {
    speed = IsVertical() ? to.y : -to.x;
    ChooseGoal(speed / friction);
}

float ScrollView::GoalWithin() const { return std::max(-Before(), std::min(Goal().value_or(0), After())); }

void ScrollView::Settle() {
    speed = 0;
    flung = false;
    Scroll(GoalWithin());
}

void ScrollView::OnUpdate() {
    const float time = Clock::RealDelta();
    if (time <= 0) return;
    if (dragging) {
        speed += (std::exchange(dragged, 0.0f) / time - speed) * (1 - std::exp(-25 * time));
        return;
    }
    if (held) return;

    const float way = GoalWithin();
    if (speed == 0 && std::abs(way) < 0.05f) return;  // sums of sizes are not exact
    if (std::abs(way) < 0.5f && std::abs(speed) < stillSpeed) return Settle();
    if (way == 0 && !Goal()) {
        const float before = std::exchange(speed, speed * std::exp(-friction * time));
        Scroll((before - speed) / friction);
        const float furthest = ViewLength() / 4;
        if (const float back = GoalWithin(); std::abs(back) > furthest) Scroll(back - std::copysign(furthest, back));
    } else {
        // A spring that doesn't swing, worked out exactly, so that a long frame can't make it explode.
        const float fade = std::exp(-springiness * time), push = speed - springiness * way;
        Scroll(way - (way - push * time) * fade);
        speed = (speed - springiness * push * time) * fade;
    }
}

void ScrollView::OnDisable() {
    held = dragging = false;
    speed = 0;
}

/// Who stops what a finger has flung means nothing that lies in it. After the wheel or a tap on an arrow the player
/// aims at something.
bool ScrollView::OnTouch() {
    constexpr float seen = 100;  // units a second
    held = true;
    return std::abs(std::exchange(speed, 0.0f)) > seen && flung;
}

void ScrollView::OnLetGo() {
    flung = dragging;
    held = dragging = false;
    if (!inertia) speed = 0;
    ChooseGoal(speed / friction);
}

bool ScrollView::WantsDrag(Vec2 way) const { return std::abs(Along(way)) > DragDistance; }

float ScrollView::PointerAlong() const {
    const Vec2 at = Screen::ToLocal(Input::Pointer(), Owner());
    return IsVertical() ? at.y : -at.x;
}

void ScrollView::OnBeginDrag() {
    dragging = true;
    draggedFrom = PointerAlong();
    dragged = 0;
    BeginDrag.Raise();
}

void ScrollView::OnDrag() {
    const float at = PointerAlong();
    float by = at - std::exchange(draggedFrom, at);
    const float beyond = by < 0 ? -(Before() + by) : by - After();
    if (beyond > 0) by -= std::copysign(std::min(beyond, std::abs(by)) / 2, by);  // it gives way beyond its ends
    dragged += by;
    Scroll(by);
    Drag.Raise();
}

bool ScrollView::OnWheel(Vec2 steps) {
    const float wish = speed / friction + (IsVertical() || steps.x == 0 ? -steps.y : steps.x) * wheelStep;
    const float way = std::max(-Before(), std::min(wish, After()));
    if (way == 0) return false;
    flung = false;
    speed = way * friction;
    ChooseGoal(way);
    return true;
}

}  // namespace engine
