#pragma once

#include "framework/core/Singleton.h"

/// The bar along the top of the map: coins, gems and lives. The store shows boosters in it, the upgrades only coins.
class TopbarMap final : public Singleton<TopbarMap> {
public:
    static float GetTopBarScale();
    static float GetTopBarPos();  ///< from the middle

    void ShowTopBarShop();
    void HideTopBarShop();
    void ShowTopBarUpgrade();
    void HideTopBarUpgrade();
    /// Among the canvases of its layer.
    void OnSetLayerTopbar(int orderInlayer);

private:
    struct Bars {
        bool boosters, lives, coins;
    };
    void Arrange(float x, Bars shown);

    Child<SceneObject> allBoostBar{this, "allBoostBar"}, imgHeart{this, "imgHeart"}, coinBar{this, "coinBar"};
};
