#pragma once

#include "engine/scene/Scenes.h"
#include "engine/scene/Singleton.h"

namespace Korvane {

/// Shows the developer how many frames a second the game makes.
class FPSCounter final : public SingletonPersistent<FPSCounter> {
public:
    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;

private:
    void Draw();

    int frames = 0;  // since `countedFrom`
    double countedFrom = 0, perSecond = 0;
};

namespace Utilities {

/// Puts a developer's overlay on the object "Managers", or on one of its own, unless there is one already.
template <class Overlay>
void CreateShower(const char* objectName) {
    if (Scenes::Find<Overlay>()) return;
    const Ref<SceneObject> managers = Scenes::FindObject("Managers");
    (managers ? managers : SceneObject::Make(objectName))->template Add<Overlay>();
}

inline void CreateFPSShower() { CreateShower<FPSCounter>("FPS Shower"); }

}  // namespace Utilities

}  // namespace Korvane
