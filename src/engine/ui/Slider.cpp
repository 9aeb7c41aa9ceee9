#include "ui/Slider.h"

#include "draw/Screen.h"
#include "input/Input.h"

namespace engine {

ENGINE_COMPONENT(Slider);

void Slider::SetValue(float to) {
    to = Clamp01(to);
    if (to == value) return;
    value = to;
    Show();
    Changed.Raise(to);
}

void Slider::FollowPointer() {
    const Rect bar = Owner().LocalRect();
    SetValue((Screen::ToLocal(Input::Pointer(), Owner()).x - bar.x) / bar.width);
}

/// Lets the fill begin at its inset from the left end of the bar, whatever its width.
static void HangLeft(SceneObject& fill) {
    if (fill.Pivot().x == 0) return;
    const float inset = -fill.SizeDelta().x / 2;
    fill.SetPivot({0, fill.Pivot().y});
    fill.SetAnchoredPosition({inset, fill.AnchoredPosition().y});
}

void Slider::Show() {
    const float share = Clamp01(value);
    if (fill) {
        HangLeft(*fill);
        fill->SetActive(share > 0);
        fill->SetAnchors({0, fill->AnchorMin().y}, {share, fill->AnchorMax().y});
        fill->SetSizeDelta({-2 * fill->AnchoredPosition().x, fill->SizeDelta().y});
        // Its ends are round, and stay so.
        if (const Vec2 size = fill->Size(); size.x < size.y) fill->SetSize({size.y, size.y});
    }
    if (handle) handle->SetAnchors({share, handle->AnchorMin().y}, {share, handle->AnchorMax().y});
}

}  // namespace engine
