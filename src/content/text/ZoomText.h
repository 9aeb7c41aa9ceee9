#pragma once

#include <string>

#include "engine/scene/Routine.h"
#include "engine/ui/Text.h"

/// Lets a number on the screen count to a new one, in larger letters while it does: "3/10", "4/10", "5/10".
class ZoomText {
public:
    /// The letters are `scaleFactor` times as large while it counts. Throws without a text.
    ZoomText(const Ref<Text>& label, float scaleFactor);
    ~ZoomText() { Stop(); }
    ZoomText(const ZoomText&) = delete;
    ZoomText& operator=(const ZoomText&) = delete;

    /// Shows the first number, between the prefix and the suffix. It changes by `step` every `timeStep` seconds of game
    /// time, or every frame when that is 0.
    void Setup(int start, int step, float timeStep, std::string prefix, std::string subfix);
    /// Counts from the number that is shown.
    void Zoom(int to);
    /// Leaves the number where it is.
    void Stop();

    bool IsRunning() const { return counting.IsRunning(); }
    int To() const { return target; }

private:
    Routine Count();
    void Show();

    Ref<Text> text;
    float originFontSize, scale;

    bool setuped = false;
    int shown = 0, step = 0, target = 0;
    float timeStep = 0;
    std::string prefix, subfix;
    RoutineHandle counting;
};
