#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "simulation/level/GameplayPopupBaseController.h"

struct BoosterItemCfg;

/// Sells the booster of which the player has none left, for gems. Which one that is, the level driver knows.
class BoosterShop : public GameplayPopupBaseController {
protected:
    void UpdateUI() override;

    /// What is sold, and first how many of it.
    virtual void Fill(const BoosterItemCfg& item) = 0;
    /// So many are in the basket now, at that price.
    void Offer(int newNumber, int newPrice);
    int Number() const { return number; }

private:
    /// Without enough gems nothing happens but a notice.
    void OnPressed_Buy();

    Child<Text> titleText{this, "title"}, contentText{this, "contentText"};
    Child<Text> gemNeededText{this, "txtPrice"}, txtNumber{this, "txtNumber"};
    Child<Image> imageBoost{this, "imageBoost"};
    ActionButton buyButton{this, "btnBuy", &BoosterShop::OnPressed_Buy};

    int number = 0, price = 0;
};

/// Three at once, for those that are picked before a level.
class BuyBoosterPopupController final : public BoosterShop {
public:
    /// Over a level the pause popup comes back, from which the player has come.
    void OnClickBtnClose() override;

protected:
    void Fill(const BoosterItemCfg& item) override;
};

/// As many as the player likes, for those that are used while the level runs. It waits meanwhile.
class UIBuyBoostGameplay final : public BoosterShop {
public:
    void OnClickBtnClose() override;

protected:
    void Fill(const BoosterItemCfg& item) override;

private:
    void Count(int change);

    int priceBoost = 0;
    ActionButton btnSub{this, "btnSub", [this] { Count(-1); }};
    ActionButton btnAdd{this, "btnAdd", [this] { Count(1); }};
};
