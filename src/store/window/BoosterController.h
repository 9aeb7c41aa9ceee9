#pragma once

#include "data/tables/StoreTables.h"
#include "engine/ui/Image.h"
#include "engine/ui/Terms.h"
#include "engine/ui/Text.h"
#include "framework/ui/ActionButton.h"
#include "framework/ui/MsgIndicatorController.h"
#include "store/window/StoreTab.h"

class BoosterController;

/// Offers a pack of a booster for gems. Before the player has reached the booster, it only says where that is.
class BoosterItem final : public Component {
public:
    void Init(const BoosterItemCfg& booster, BoosterController& tab);
    BOOST_TYPE Type() const { return boosterItemCfg.type; }

    /// Sets the price. Nothing costs anything while a tour teaches how to buy it.
    void UpdateSales(bool isOnSale);
    void OnClickBuyBtn();

private:
    void ShowLock();
    void UpdateQuantity();
    void OnClickBtnNote();
    void TellWhereItUnlocks();
    /// What was bought rises from the row.
    void PlayBuy();

    Child<Text> txtName{this, "txtName"}, txtPrice{this, "txtPrice"}, txtQuantity{this, "txtQuantity"};
    Child<Text> txtReward{this, "txtReward"}, txtSales{this, "txtSales"};
    Child<Image> imgIcon{this, "imgIcon"}, imgBuy{this, "btnBuy"};
    Child<SceneObject> imgSale{this, "imgSale"}, imgGem{this, "imgGem"};
    ActionButton btnBuy{this, "btnBuy", &BoosterItem::OnClickBuyBtn};
    ActionButton btnNote{this, "btnNote", &BoosterItem::OnClickBtnNote};
    Field<SpritePtr> spriteBtnDis{this, "spriteBtnDis"};
    Field<Edge> outlineBtnDis{this, "outlineBtnDis"};

    BoosterItemCfg boosterItemCfg;
    Ref<BoosterController> boosterController;
    int boosterCost = 0;
    bool isLock = false;
};

/// The tab with the boosters, of which one is on sale.
class BoosterController final : public StoreTab {
public:
    /// Presses the buy button for a tour.
    void Press(BOOST_TYPE booster);
    /// A speech bubble over the row; asked a second time, it goes.
    void Tell(BoosterItem& row, const std::string& term, const Terms::Params& params);

    void OnDisable() override { HideAllMsgBox(); }

protected:
    void Fill(const Ref<SceneObject>& list) override;
    void Opened() override { UpdateSalesBooster(); }

private:
    void UpdateSalesBooster();
    void UpdateSalesBoosterItem();
    void HideAllMsgBox();

    Child<Template> boosterItem{this, "boosterItem"};
    RoutineHandle salesRoutine;
    Ref<MsgIndicatorController> bubble;
    Ref<BoosterItem> told;  // whose bubble it is
};
