#pragma once

#include "content/skeleton/SpineController.h"
#include "engine/scene/Template.h"
#include "framework/ui/UIPopWindows.h"
#include "map/upgrades/UpgradeDetailController.h"
#include "map/upgrades/UpgradeTabController.h"
#include "simulation/restaurant/OpenUpgrade.h"

/// The screen on which the player makes a kitchen better: machines on one tab, ingredients on the other, and the
/// details of the chosen item beside them.
class UpgradeController final : public UIPopWindows {
public:
    void OnShow() override;
    void OnClickBtnClose() override;
    void OnClickBtnOutSide() override { OnClickBtnClose(); }
    void OnDestroy() override { GiveTopBarBack(); }  // as when all popups go at once

    /// For those who set out the shelves: the table with everything where it lies now, in JSON.
    std::string ExportJson() const;

    // For what it holds
    const UpgradeArgs& Kitchen() const { return kitchen; }
    SpritePtr GetSprite(const std::string& name) const;
    Ref<UpgradeItemController> MakeItem(const Ref<SceneObject>& row) const;
    Ref<SceneObject> MakeRow(const Ref<SceneObject>& list) const { return upgradeRow->Make(list); }
    void OnSelectItem(UpgradeItemController& item);
    /// Its next level was bought.
    void OnUpgradeSuccess(UpgradeItemController& item);

private:
    void OpenUpgradeTab(UpgradeTab tab);
    void GiveTopBarBack();

    ActionButton btnMachine{this, "btnMachine", [this] { OpenUpgradeTab(UpgradeTab::Machine); }};
    ActionButton btnIngredient{this, "btnIngredient", [this] { OpenUpgradeTab(UpgradeTab::Ingredient); }};
    Child<UpgradeTabController> upgradeMachineTab{this, "upgradeMachineTab"};
    Child<UpgradeTabController> upgradeIngredientTab{this, "upgradeIngredientTab"};
    Child<UpgradeDetailController> upgradeDetail{this, "upgradeDetail"};
    /// Lies behind the chosen item.
    Child<SceneObject> selectAnimation{this, "selectAnimation"};
    Child<Template> upgradeRow{this, "upgradeRow"}, upgradeItem{this, "upgradeItem"};

    UpgradeArgs kitchen;
    bool hasTopBar = false;  // which only shows coins and gems meanwhile
};
