#pragma once

#include <functional>

#include "engine/scene/Binding.h"

/// A key that was won, on its way to where it is counted.
class CollectKey final : public Component {
public:
    /// Jumps up, flies there and vanishes. `onFinish` comes as it arrives.
    void StartEffect(const Ref<SceneObject>& endPoint, std::function<void()> onFinish);

private:
    void Fly(const Ref<SceneObject>& endPoint, std::function<void()> onFinish);

    Child<SceneObject> iconKey{this, "iconKey"}, flare{this, "flare"};
};
