#pragma once

#include "framework/ui/UIPopWindows.h"

/// Turns while the game waits for something, and takes all taps meanwhile.
class LoadingTime final : public UIPopWindows {
public:
    /// Calls `onLoadingComplete` after so many seconds of real time, then closes. A `worldPoint` other than zero is
    /// where it turns.
    void OnLoading(double timeLoad, Action onLoadingComplete = {}, Vec2 worldPoint = {});

private:
    Child<SceneObject> iconLoading{this, "iconLoading"};
    int waits = 0;
};
