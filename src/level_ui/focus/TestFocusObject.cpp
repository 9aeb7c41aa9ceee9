#include "engine/scene/Binding.h"
#include "level_ui/focus/UIFocusHelper.h"

/// Stands in a layout while a lesson is being made: shows how a hole would look there.
class TestFocusObject final : public Component {
public:
    Field<UIFocusType> focusType{this, "focusType"};
    Field<Vec2> size{this, "size", {100, 100}};
    Field<UIFocusHandAnim> handAnim{this, "handAnim"};

    void OnStart() override {
        UIFocusHelper::Instance()->AddOneFocus(
            {.type = focusType, .center = Owner().Position(), .size = size, .handIndex = handAnim});
    }
};
ENGINE_COMPONENT(TestFocusObject);
