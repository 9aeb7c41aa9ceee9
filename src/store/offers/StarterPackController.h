#pragma once

#include "data/tables/StoreTables.h"
#include "engine/scene/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"
#include "store/purchases/Sale.h"

/// Whose pack a popup shows. It opens with one of these.
struct StarterPackArgs {
    int resId = 1;
    POPUP_SHOW_TYPE showType = POPUP_SHOW_TYPE::CLICK_OPEN;
};

/// Sells a starter pack of a restaurant. Without one, or when it holds nothing for this player, the popup is gone
/// before anybody sees it.
class StarterPackPopup : public UIPopWindows {
public:
    void OnCreate() override;
    void OnShow() override;

protected:
    explicit StarterPackPopup(StarterPackType which) : type(which) {}

    /// What the player gets for the price.
    virtual GameRewards Offered(const StarterPackItemCfg& pack) const { return pack.rewards; }
    /// The gift box was emptied.
    virtual void OnClaimed() { OnHide(); }

    Sale sale;

private:
    void Fill(const StarterPackItemCfg& pack);
    void UpdatePrice();
    void OnClickBtnBuy();

    StarterPackType type;
    ActionButton btnBuy{this, "btnBuy", &StarterPackPopup::OnClickBtnBuy};
    Child<Text> txtPrice{this, "btnBuy/label"}, txtTitle{this, "txtTitle"};
    Child<Image> resIcon{this, "resIcon"}, dishIcon{this, "dishIcon"};
    Child<Template> rewardItem{this, "rewardItem"};
    Child<SceneObject> rewards{this, "rewards"};
};

/// All of the pack for new players.
class StarterPackController final : public StarterPackPopup {
public:
    StarterPackController() : StarterPackPopup(StarterPackType::Beginner) {}

private:
    void OnClaimed() override;
};

/// For who has just lost: gems, and the booster that would have helped.
class StarterPackFailure final : public StarterPackPopup {
public:
    StarterPackFailure() : StarterPackPopup(StarterPackType::Failure) {}

private:
    GameRewards Offered(const StarterPackItemCfg& pack) const override;
};
