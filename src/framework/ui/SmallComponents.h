#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

// Small things that layouts put on their objects.

/// Hides its object so many seconds of real time after it was shown.
class DeActiveByTime final : public Component {
public:
    void OnEnable() override;

private:
    Routine Hide();

    Field<float> time{this, "time", 1.0f};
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
