#include "engine/draw/Screen.h"
#include "engine/scene/Binding.h"

/// On a group that is laid out for the full screen: it is drawn smaller, around its pivot, where there is less room.
class FitToScreen final : public Component {
public:
    Field<bool> byHeight{this, "byHeight"};  ///< by its width otherwise

    void OnCreate() override {
        Screen::Resized->Add(this, &FitToScreen::Fit);
        Fit();
    }

private:
    void Fit() {
        const Vec2 room = Screen::CanvasSize();
        Owner().SetScale(byHeight ? room.y / Screen::FullCanvas.y : room.x / Screen::FullCanvas.x);
    }
};
ENGINE_COMPONENT(FitToScreen);
