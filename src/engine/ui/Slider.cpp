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

void Slider::Show() {
    const float share = Clamp01(value);
    if (fill) fill->SetAnchors({0, fill->AnchorMin().y}, {share, fill->AnchorMax().y});
    if (handle) handle->SetAnchors({share, handle->AnchorMin().y}, {share, handle->AnchorMax().y});
}

}  // namespace engine
