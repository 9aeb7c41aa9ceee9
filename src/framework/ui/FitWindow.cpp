/*
 * Shrinks a vertically centred window directly below a canvas when its height doesn't fit, now and
 * after each resize.
 */
#include "framework/ui/FitWindow.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"

ENGINE_COMPONENT(FitWindow);

void FitWindow::OnCreate() {
    const bool isAlone = Owner().Parent() && Owner().Parent()->Get<Canvas>();
    if (!isAlone || Owner().AnchorMin().y != 0.5f || Owner().AnchorMax().y != 0.5f) return;
    Screen::Resized->Add(this, &FitWindow::Fit);
    Fit();
}

void FitWindow::Fit() {
    constexpr float overhang = 80;  // of the ribbon above and of a button below, with some air
    const float room = Screen::CanvasSize().y / 2, half = Owner().Size().y / 2 + overhang;
    const float left = room - std::abs(Owner().AnchoredPosition().y);
    // With a canvas 720 high and a centred window of 600, half is 380 and room 360, which gives a
    // scale of about 0.95.
    Owner().SetScale(half <= room ? 1 : std::min(left / half, 1.0f));
}
