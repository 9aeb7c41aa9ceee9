#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/core/Singleton.h"

/// The bar along the top of the map: lives, coins and gems. The store shows boosters in it, the upgrades only coins.
class TopbarMap final : public Singleton<TopbarMap> {
public:
    /// Where rewards fly to.
    Child<Image> iconCoin{this, "iconCoin"}, iconGem{this, "iconGem"};
    Child<SceneObject> imgHeart{this, "imgHeart"};

    static float GetTopBarScale();
    static float GetTopBarPos();  ///< from the middle

    void ShowTopBarShop();
    void HideTopBarShop();
    void ShowTopBarUpgrade();
    void HideTopBarUpgrade();
    /// Among the canvases of its layer.
    void OnSetLayerTopbar(int orderInlayer);

    /// Shows what the player has.
    void OnSetDataUI();

    void OnCreate() override;
    void OnEnable() override { OnSetDataUI(); }

private:
    struct Bars {
        bool boosters, lives, coins;
    };
    void Arrange(float x, Bars shown);

    Child<SceneObject> allBoostBar{this, "allBoostBar"}, coinBar{this, "coinBar"};
    Child<Text> txtCoin{this, "txtCoin"}, txtGem{this, "txtGem"}, txtNumHeart{this, "txtNumHeart"};
    Children<Text> txtBoosters{this, "txtBoosters"};  // in the order of BOOST_TYPE
    Child<Button> btnAddGem{this, "btnAddGem"};
};
