#pragma once

#include "engine/ui/Animator.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"

/// The level is won: a banner, then stars and coins, counted up. A video may double the coins. Great leads to the map.
class UIGameWin final : public UIPopWindows {
public:
    void OnEnable() override;
    void OnStart() override;

protected:
    void OnShowAnimation() override;

private:
    void ShowPanel();
    Routine ShowStars();
    void ShowResult();
    /// False when there is none, or no more.
    bool OpenLuckyBox();
    void CountCoins(int from = 0);
    void ShowTipsAndCombos();
    void CompareWithBest();
    void OnCLickButtonGreat();
    void OnClickButtonAds();
    void DoubleCoins();

    Child<SceneObject> banner{this, "banner"}, panelWin{this, "panelWin"}, characterWin{this, "characterWin"};
    Child<SceneObject> parentLeader{this, "parentLeader"};  ///< the board of the level, which comes with the panel
    Children<SceneObject> stars{this, "stars"};             ///< those that were won lie over grey ones
    Child<Text> txtLevel{this, "txtLevel"};
    ActionButton btnGreat{this, "btnGreat", &UIGameWin::OnCLickButtonGreat};
    ActionButton btnAds{this, "btnAds", &UIGameWin::OnClickButtonAds};
    Children<Image> coins{this, "coins"};  ///< pictures of the restaurant's coin

    // Of a first win
    Child<SceneObject> normalScore{this, "normalScore"}, txtX2{this, "txtX2"};
    Child<Animator> coinSum{this, "coinSum"};
    Child<Text> txtCoinEarn{this, "txtCoinEarn"}, txtTip{this, "txtTip"}, txtCombo{this, "txtCombo"};
    Child<SceneObject> tipRoot{this, "tipRoot"}, comboRoot{this, "comboRoot"};
    Tween counting;
    bool isDoubled = false;
    // Of a replay
    Child<SceneObject> replayScore{this, "replayScore"}, extraComboRewards{this, "extraComboRewards"};
    Child<Text> txtNewScore{this, "txtNewScore"}, txtLastScore{this, "txtLastScore"};
    Child<Text> txtExtraRewards{this, "txtExtraRewards"};
    Child<Image> imgScoreArrow{this, "imgScoreArrow"};
    Field<SpritePtr> sprArrowUp{this, "sprArrowUp"}, sprArrowDown{this, "sprArrowDown"};
};
