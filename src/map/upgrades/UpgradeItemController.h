#pragma once

#include "engine/skeleton/SkeletonView.h"
#include "engine/ui/Image.h"
#include "framework/ui/ActionButton.h"
#include "map/upgrades/CostItem.h"
#include "map/upgrades/UpgradeItems.h"

class UpgradeController;

/// One item on the upgrade screen: its picture, how far it has come, and the price of the next step.
class UpgradeItemController final : public Component {
public:
    void Init(const UpgradeStep& step, UpgradeController& screen);
    /// Comes out of its box if the player sees it for the first time.
    void Appear();
    void Update(const UpgradeStep& to);
    void SetRecommend(bool active);

    const UpgradeStep& Step() const { return step; }
    bool IsRecommended() const { return recommendItem; }
    const SceneObject& Picture() const { return imgItem->Owner(); }
    /// Its details are shown. With `playAnimation` it gives way as under a finger.
    void OnSelectItem(bool playAnimation);

private:
    struct Look;
    static const Look looks[3];

    void UpdateUI(UPGRADE_STATE state);

    Child<Image> imgItem{this, "imgItem"}, imgCostBar{this, "imgCostBar"};
    Child<SceneObject> imgLock{this, "imgLock"}, imgRecommend{this, "imgRecommend"}, objFull{this, "objFull"};
    Child<SceneObject> starRoot{this, "starRoot"};
    Children<Image> imgStars{this, "starRoot"};
    Child<SkeletonView> animationUnlock{this, "animationUnlock"};
    Child<CostItem> cost{this, "cost"};
    ActionButton btnChoose{this, ".", [this] { OnSelectItem(true); }};
    Field<SpritePtr> spriteBoxLock{this, "spriteBoxLock"};
    Field<SpritePtr> spriteStarFull{this, "spriteStarFull"}, spriteStarEmpty{this, "spriteStarEmpty"};
    Field<SpritePtr> spriteBtnGreen{this, "spriteBtnGreen"}, spriteBtnGreyout{this, "spriteBtnGreyout"};
    Field<SpritePtr> spriteBtnFull{this, "spriteBtnFull"};

    UpgradeStep step;
    UpgradeController* controller = nullptr;
    bool recommendItem = false;
};

/// The picture sinks in and comes back, in so many seconds each.
void GiveWay(const Ref<SceneObject>& picture, double seconds);
