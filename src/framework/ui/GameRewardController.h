#pragma once

#include <functional>
#include <string>

#include "data/analytics/CurrencyCause.h"
#include "data/tables/GameRewards.h"
#include "engine/scene/Template.h"
#include "engine/ui/Animator.h"
#include "engine/ui/Box.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/TapArea.h"
#include "framework/ui/RewardItem.h"
#include "framework/ui/TapGuard.h"

/// How a gift box is presented.
struct GiftBoxOptions {
    std::function<void()> initCb{};     ///< the box is there
    std::function<void()> onClaimCb{};  ///< the player has taken the rewards and the box has gone
    bool autoPlay = false;              ///< it opens by itself after a second

    /// Grants the rewards at once; otherwise the caller does.
    bool addImmediately = false;
    bool updateImmediately = true;  ///< counters on the screen follow
    /// One that the server gives once, see `GivenGifts`: it is marked with the rewards, and on the disk before the
    /// player sees it.
    std::string serverGift{};
    CurrencyCause cause{};
    CURRENCY_CHANGE_TYPE currencyChangeType = CURRENCY_CHANGE_TYPE::EARNED;

    /// On the topmost layer, at this place there: for one that comes by itself, as nobody has made room for it.
    /// Otherwise it lies above all popups, and below lessons.
    bool topLayerOrder = false;
    int orderInLayer = 0;
};

/// A present that the player opens with a tap. Inside are rewards to be claimed.
class GameRewardController final : public Component {
public:
    void OnStartEffect(const GameRewards& gameRewards, GiftBoxOptions giftBoxOptions);
    /// The box disappears; nobody has claimed anything.
    void Dispose() { Owner().Destroy(); }
    void OnDisable() override { TapGuard::Uncovered(); }

private:
    void Grant(const GameRewards& gameRewards) const;
    void AddCells(const GameRewards& gameRewards);
    void Fit();
    void ShowReward();
    Routine ClosePopup();

    Child<Canvas> canvas{this, "."};
    Child<TapArea> overlay{this, "overlay"}, box{this, "iconLuckyBox"};
    Child<Image> iconLuckyBox{this, "iconLuckyBox"};
    Child<Animator> boxMotion{this, "iconLuckyBox"};
    Child<SceneObject> rectContent{this, "rectContent"};
    Child<SceneObject> hint{this, "hint"}, particleOpen{this, "particleOpen"}, rewards{this, "rewards"};
    Child<Grid> groupReward{this, "groupReward"};
    Child<Template> gameRewardItem{this, "gameRewardItem"};
    Child<Button> btnClaim{this, "btnClaim"};
    Field<SpritePtr> spriteBoxOpen{this, "spriteBoxOpen"};

    GiftBoxOptions options;
    bool isOpen = false;
};
