#pragma once

#include <functional>

#include "base/Event.h"
#include "scene/Binding.h"
#include "time/Tween.h"
#include "ui/Touchable.h"

namespace engine {

struct DrawnObject;

/// What the player taps. It gives way under the finger by itself; `Clicked` says that it was tapped.
class Button final : public Touchable {
public:
    Event<> Clicked;
    /// Whether a tap counts now; without it each one does.
    std::function<bool()> counts;

    /// Off it is grey and does nothing, but still covers what lies below.
    Field<bool> interactable{this, "interactable", true};
    enum class Press { None, Shrink };
    Field<Press> press{this, "press", Press::Shrink};

    /// A click here does from now on what a click on `other` does, and nothing else.
    void ShareClicks(Button& other);

    /// How it looks while it is pressed or off.
    void Feel(DrawnObject& drawn) const;

    void OnPress() override;
    void OnRelease(bool isClick) override;
    void OnDisable() override;

private:
    void Sink(float to);

    float sunk = 0;  // 1 while it is held down
    Tween sinking;
};

}  // namespace engine
