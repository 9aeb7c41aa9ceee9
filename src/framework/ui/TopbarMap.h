#pragma once

#include <functional>

#include "engine/scene/Singleton.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/ui/ActionButton.h"

struct GameRewardItem;

/// The bar along the top of the map: lives, coins and gems. The store shows boosters in it, the upgrades only coins.
class TopbarMap final : public Singleton<TopbarMap> {
public:
    /// Where rewards fly to.
    Child<Image> iconCoin{this, "iconCoin"}, iconGem{this, "iconGem"};
    Child<SceneObject> imgHeart{this, "imgHeart"};

    static float GetTopBarScale();
    static float GetTopBarPos();  ///< from the middle

    void ShowTopBarShop();
    /// Back to the map, or to the kitchen over which the store was opened.
    void HideTopBarShop();
    /// With the coins of the kitchen that is open, wherever the player stands.
    void ShowTopBarUpgrade(int restaurant);
    void HideTopBarUpgrade();
    /// Along the upper edge of the screen, in the size for it.
    void UpdateAnchor();
    void UpdatePos() { Owner().SetScale(GetTopBarScale()); }
    /// Fits the bar to the shape of the screen.
    void Arrange();
    /// Among the canvases of its layer.
    void OnSetLayerTopbar(int orderInlayer);

    // The bar follows each change of which the stores tell. Others call:
    /// after the whole save has changed.
    void OnSetDataUI();
    /// when another restaurant is shown, which has coins of its own.
    void UpdateCoinGemTopbar();
    /// when lives have come.
    void UpdateNumHeart();
    /// after a reward that told nobody: coins and gems count to what the player has now.
    void UpdateUIAnimation();
    /// the same without counting.
    void OnUpdateCoinGemTopbar();
    void ZoomGemTopbar();
    /// A reward that the player has already flies there from that object and is counted as it arrives.
    void CollectGems(const Ref<SceneObject>& from, const GameRewardItem& reward, std::function<void()> onArrived = {});

    void OnCreate() override;
    void OnEnable() override;

private:
    struct Bars {
        bool boosters = false, lives = true, coins = true;
    };
    void Arrange(Bars toShow);
    /// Whose coins it shows.
    int Restaurant() const;
    int Coins() const;
    void UpdateNumBoosters();
    static void OnClickBtnAddGem();
    /// A number that may still be counting.
    struct Shown {
        int value = 0;
        Tween counting{};
    };
    static void Show(const Ref<Text>& text, Shown& shown, int value, bool counts);
    /// Every second: lives come back, and unlimited ones run out.
    void UpdateHearts();

    Child<SceneObject> bars{this, "bars"}, allBoostBar{this, "allBoostBar"}, coinBar{this, "coinBar"};
    Child<Text> txtCoin{this, "txtCoin"}, txtGem{this, "txtGem"}, txtNumHeart{this, "txtNumHeart"};
    Child<Text> txtHeart{this, "txtHeart"}, txtCountInfinity{this, "txtCountInfinity"};
    Child<SceneObject> groupHeartNormal{this, "groupHeartNormal"}, groupHeartInfinity{this, "groupHeartInfinity"};
    Bars layout;
    int kitchen = 0;  // the restaurant whose kitchen is open; none otherwise
    Shown coins, gems;
    Children<Text> txtBoosters{this, "txtBoosters"};  // in the order of BOOST_TYPE
    ActionButton btnAddGem{this, "btnAddGem", OnClickBtnAddGem};
};
