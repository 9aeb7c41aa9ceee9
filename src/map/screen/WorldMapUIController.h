#pragma once

#include "engine/time/Ease.h"
#include "framework/core/Singleton.h"

/// The buttons around the map, on three panels that slide away while a popup is open.
class WorldMapUIController final : public Singleton<WorldMapUIController> {
public:
    /// Opens the goal of a level; nothing for one that there isn't. `bestScore` is the player's, if the server was
    /// asked.
    void OnClickBtnLevel(int idRestaurant, int level, int tier, int bestScore = 0);

    bool IsHideCanvas() const { return isHideCanvas; }
    void HideCanvas();
    void ShowCanvas();

private:
    void Slide(Vec2 left, Vec2 right, Vec2 bottom, Ease ease);

    Child<SceneObject> panelLeft{this, "panelLeft", Optional};
    Child<SceneObject> panelRight{this, "panelRight", Optional};
    Child<SceneObject> panelBot{this, "panelBot", Optional};
    bool isHideCanvas = false;
};
