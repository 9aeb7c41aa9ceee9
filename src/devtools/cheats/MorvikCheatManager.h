#pragma once

#include "framework/core/Singleton.h"

/// The panel with which developers and testers help themselves.
class MorvikCheatManager final : public SingletonPersistent<MorvikCheatManager> {
public:
    void SetIsActive(bool on);

private:
    Child<SceneObject> panel{this, "panel", Optional};
};
