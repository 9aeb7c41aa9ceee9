#pragma once

#include "framework/core/Singleton.h"

/// Begins the map: builds its screen, chooses the restaurant that is shown, and then shows what waits for the player,
/// one popup after the other.
class MapController final : public Singleton<MapController> {
public:
    /// Shows the next thing that waits, if any; popups call it when they close.
    void CanAutoPopLists();

    void OnEnable() override;
    void OnStart() override;

private:
    Child<SceneObject> CanvasMap{this, "CanvasMap"};
};
