#pragma once

#include "engine/scene/Singleton.h"

namespace Korvane {

/// Tells the shape of the screen to those who arrange themselves by it: once in its first frame, and after each change
/// if it stays.
class ScreenSizeManager final : public SingletonPersistent<ScreenSizeManager> {
public:
    /// Width by height, to two places.
    static double Ratio();
    inline static Static<Event<double>> OnChanged;
    /// Nobody is told any more.
    static void Dispose() { OnChanged->Clear(); }

    Field<bool> destroyAfterFirstChange{this, "destroyAfterFirstChange", true};

    void OnUpdate() override;

private:
    int currentWeight = 0, currentHeight = 0;
};

}  // namespace Korvane
