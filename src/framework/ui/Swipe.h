#pragma once

#include <functional>

#include "engine/scene/Binding.h"

namespace Korvane {

enum class Direction { None, Right, Left, Up, Down };

/// Tells when the player wipes over the screen, wherever that is.
class Swipe final : public Component {
public:
    /// None when the way is shorter than `limit`. Distances are pixels, y up.
    static Direction GetDirection(Vec2 screenStartPos, Vec2 screenEndPos, float limit);

    std::function<void(Direction)> OnSwipe;
    Field<float> limit{this, "limit", 20.0f};

    bool IsActive() const { return isActive; }
    /// Forgets a swipe that has begun.
    void SetIsActive(bool on) { isActive = on, tracking = false; }

    void OnUpdate() override;

private:
    Vec2 mouseDownPos;
    bool isActive = true, tracking = false;
};

}  // namespace Korvane
