#pragma once

#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/ui/ActionButton.h"
#include "map/upgrades/CostItem.h"

class UpgradeController;
class UpgradeItemController;
struct UpgradeStep;

/// What an upgrade changes.
enum class UPGRADE_PROPERTY { COOK_TIME, FOOD_PRICE, SLOT_COUNT, BURN_TIME };

/// One line of the details: a value now and after the upgrade.
class UpgradeProgressController final : public Component {
public:
    Field<UPGRADE_PROPERTY> upgradeProperty{this, "upgradeProperty"};

    /// Hides itself when the value isn't there or stays the same.
    void Init(const UpgradeStep& step);

private:
    Child<Text> txtCurrent{this, "txtCurrent"}, txtUpgrade{this, "txtUpgrade"};
    Child<SceneObject> arrow{this, "arrow"};
};

/// The panel beside the items: what the chosen one is, what its next step brings, and the button that buys it.
class UpgradeDetailController final : public Component {
public:
    void Init(UpgradeItemController& item, UpgradeController& screen);
    /// Does nothing for an item that has no step to be bought now.
    void OnClickBtnUpgrade();

private:
    void OnUpgradeSuccess();
    void OfferConversion();
    void PlayUpgradeEffect();

    Child<Text> txtName{this, "txtName"}, txtState{this, "txtState"};
    Child<Image> imgItem{this, "imgItem"};
    Child<SceneObject> starRoot{this, "starRoot"}, upgradeEffect{this, "upgradeEffect"};
    Children<Image> imgStar{this, "starRoot"};
    Child<SceneObject> layoutProgress{this, "layoutProgress"};
    Children<UpgradeProgressController> upgradeProgress{this, "layoutProgress"};
    ActionButton btnUpgrade{this, "btnUpgrade", &UpgradeDetailController::OnClickBtnUpgrade};
    Child<CostItem> cost{this, "btnUpgrade"};
    Field<SpritePtr> spriteBoxLock{this, "spriteBoxLock"};
    Field<SpritePtr> spriteStarFull{this, "spriteStarFull"}, spriteStarEmpty{this, "spriteStarEmpty"};

    Ref<UpgradeItemController> upgradeItemCtrl;
    UpgradeController* controller = nullptr;
    Tween effectEnd;
};
