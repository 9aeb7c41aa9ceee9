#pragma once

#include "engine/scene/Singleton.h"
#include "framework/ui/TopbarMap.h"

/// Owns the one top bar of the map. The store and the upgrades lift it above themselves and change what it shows.
class UITopbarManager final : public SingletonPersistent<UITopbarManager> {
public:
    Ref<TopbarMap> topBarMap;

    /// With 0 the bar is there but can't be seen.
    void ShowTopbarMap(float scaleSize = 1);
    void HideTopbarMap();
    void ShowTopBarShop();
    void HideTopBarShop();
    void ShowTopBarUpgrade(int restaurant);
    void HideTopBarUpgrade();
    /// Among the canvases of the popups.
    void SetLayerTopbarMap(int layer);
    /// Above what is open. What opens later covers the bar.
    void BringToFront();
    /// Not while a reward flies to it.
    bool canTouchTopBar() const;
    void SetcanTouchTopBar(bool to);

    void OnCreate() override;

private:
    void CreatTopbarMap();
    void ApplyScale();

    Child<SceneObject> uiCanvas{this, "uiCanvas"};
    bool isVisible = true;  // as it was last asked for; the bar may still have to come
};
