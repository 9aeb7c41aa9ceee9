/*
 * Turns presses into clicks and into a short tween of `sunk` between 0 and 1, from which Feel
 * shrinks and darkens what is drawn.
 */
#include "ui/Button.h"

#include "draw/DrawOrder.h"

namespace engine {

ENGINE_COMPONENT(Button);

void Button::ShareClicks(Button& other) {
    Clicked.Clear();
    Clicked.Add(&other, [&other] { other.Clicked.Raise(); });
}

void Button::OnPress() {
    if (interactable && press == Press::Shrink) Sink(1);
}

void Button::OnRelease(bool isClick) {
    if (sinking.IsRunning())
        sinking.OnDone([this] { Sink(0); });  // the shortest tap is seen, too
    else
        Sink(0);
    if (isClick && interactable && (!counts || counts())) Clicked.Raise();
}

// Nothing is left to animate, so it jumps back and is not still sunk when it is shown again.
void Button::OnDisable() {
    sinking.Cancel();
    sunk = 0;
}

void Button::Sink(float to) {
    sinking.Cancel();
    if (sunk != to) sinking = Value(this, sunk, to, 0.045, [this](float now) { sunk = now; }).Real();
}

void Button::Feel(DrawnObject& drawn) const {
    if (!interactable) drawn.grey = true;
    if (sunk == 0) return;
    const float size = 1 - 0.04f * sunk;
    const Vec2 middle = Owner().ToWorld().Apply(Owner().LocalRect().Center());
    // The shift by middle * (1 - size) keeps the middle in place while all else shrinks towards
    // it.
    drawn.moved = drawn.moved * Matrix::Of(middle * (1 - size), 0, {size, size});
    drawn.light *= 1 - 0.15f * sunk;
}

}  // namespace engine
