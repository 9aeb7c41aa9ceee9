#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"

enum class TipDirection { Up, Down, Left, Right };

/// A tip that a screen keeps to show later; `msg` is a term.
struct TipData {
    TipDirection direction = TipDirection::Up;
    std::string msg;
};

/// A short remark that floats away from where something happened and is gone.
class TipText final : public Component {
public:
    /// On that object, or in the middle of the screen; above all popups either way.
    static void Create(const Ref<SceneObject>& worldPoint, TipDirection direction, const std::string& msg,
                       std::function<void()> onEnd = {}, const std::map<std::string, std::string>& textParams = {});

private:
    void Float(TipDirection direction, std::function<void()> onEnd);

    Child<Canvas> canvas{this, "."};
    Child<SceneObject> tip{this, "tip"};
    Child<Text> txtTip{this, "txtTip"};
    Field<float> deltaPos{this, "deltaPos", 40.0f};
    Field<float> timeTween{this, "timeTween", 1.0f};
};
