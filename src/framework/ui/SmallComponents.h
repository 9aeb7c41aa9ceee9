#pragma once

#include <functional>
#include <string>

#include "engine/ui/Animator.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace engine {
class InputField;
}

// Small things that layouts put on their objects.

namespace Korvane {

/// Words in a colour of their own.
struct ColorText {
    std::string text;
    Color color{0, 0, 0, 255};
};

}  // namespace Korvane

/// Hides its object so many seconds of real time after it was shown.
class DeActiveByTime final : public Component {
public:
    void OnEnable() override;

private:
    Routine Hide();

    Field<float> time{this, "time", 1.0f};
};

/// Makes its object smaller where the screen is narrow, moves it, or leaves it out.
class NarrowScreen final : public Component {
public:
    void OnCreate() override;

private:
    void Fit();

    bool isShifted = false;
    Field<float> scale{this, "scale", 1.0f};
    Field<Vec2> shift{this, "shift"};
    Field<bool> hidden{this, "hidden"};
};

/// Switches an animator on each time it is shown, since its last motion may have left it off.
class AnimatorButton final : public Component {
public:
    void OnEnable() override;

private:
    Child<Animator> animComponent{this, "animComponent"};
};

/// Shows and hides the smoke of its object.
class AnimationEventUtils final : public Component {
public:
    void ActiveSmoke();
    void HideSmoke();

private:
    Child<SceneObject> smoke{this, "smoke", Optional};
};

/// Tells when the player has finished a line of its input field with Return.
class TMPInputFieldExtension final : public Component {
public:
    std::function<void()> onDoneAction;
    /// What the player types on: here the field itself, since no keyboard covers the screen.
    Ref<InputField> GetTouchScreenKeyboard() const;

    void OnCreate() override;
};

/// Arranges its canvas as soon as it is there. How it fits the screen is the engine's doing.
class CanvasUtils final : public Component {
public:
    void OnCreate() override;
};

/// Gives a text another tip each time it is shown.
class TipLoading final : public Component {
public:
    void OnEnable() override;
};

/// Colours outline and shadow of the text on a bar, by whether the bar has come as far as the text.
class ChangeColorTextByProgressBar final : public Component {
public:
    Field<Color> colorDefault{this, "colorDefault"}, colorAfter{this, "colorAfter"};
    /// How full the bar is when it reaches the text.
    Field<float> processValue{this, "processValue", 0.5f};

    void OnUpdate() override;

private:
    Child<Text> label{this, "label"};
    Child<Image> fillImage{this, "fill"};
};

/// A row with a name, dots and a value: "Members ....... 12". Both ends are as wide as their texts, up to a limit.
class TextDot final : public Component {
public:
    Child<Text> txtBegin{this, "txtBegin"}, txtEnd{this, "txtEnd"};
    Field<float> MaxBeginTextWidth{this, "MaxBeginTextWidth", 150.0f};
    Field<float> MaxEndTextWidth{this, "MaxEndTextWidth", 100.0f};

    /// After the texts were set.
    void UpdateUI();
};
