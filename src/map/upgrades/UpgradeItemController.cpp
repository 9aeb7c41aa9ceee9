/*
 * Draws one item of the upgrade screen from its current step. Init stores the step and the screen,
 * which the other methods read, so it has to come first. Appear does the first drawing, with or
 * without the unboxing animation, and Update takes in a newer step. Both lead to UpdateUI, which
 * picks a row of a fixed table by the state and sets pictures, stars, price and mark from it.
 */
#include "map/upgrades/UpgradeItemController.h"

#include "content/audio/AudioManager.h"
#include "data/stores/DataManager.h"
#include "engine/time/Tween.h"
#include "framework/ui/GetWorldPos.h"
#include "map/upgrades/UpgradeController.h"

ENGINE_COMPONENT(UpgradeItemController);

/// What an item shows of itself.
struct UpgradeItemController::Look {
    bool isBoxed, hasStars, hasPrice, isFull;
    // A pointer to a member, because the table is shared while each item has its own sprite
    // fields.
    Field<SpritePtr> UpgradeItemController::*bar;
};

// By UPGRADE_STATE
const UpgradeItemController::Look UpgradeItemController::looks[]{
    {true, false, false, false, &UpgradeItemController::spriteBtnGreyout},
    {false, true, false, true, &UpgradeItemController::spriteBtnFull},
    {false, true, true, false, &UpgradeItemController::spriteBtnGreen},
};

void UpgradeItemController::Init(const UpgradeStep& first, UpgradeController& screen) {
    step = first;
    controller = &screen;
    std::string name = step.currentData->name;
    // The cast matters: toupper is undefined for a negative char.
    if (!name.empty()) name[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(name[0])));
    Owner().SetName(step.currentData->name);
    Owner().Get<GetWorldPos>()->ConfigureName = "item" + name;  // tours point at "itemPlate"
}

void UpgradeItemController::Appear() {
    DataUpgrade& upgrades = DataManager::GetDataModel().Restaurant(controller->Kitchen().mapId).dataUpgrade;
    const int id = step.currentData->id;
    // Only an available item whose saved eff is still 0 plays the opening; the others are drawn at
    // once.
    if (step.state != UPGRADE_STATE::AVAILABLE || upgrades.Get(id)->eff != 0) return UpdateUI(step.state);
    // The locked look comes first because UpdateUI switches the picture on, and it must be off
    // while the skeleton plays.
    UpdateUI(UPGRADE_STATE::LOCK);
    imgItem->Owner().SetActive(false);
    animationUnlock->Owner().SetActive(true);
    animationUnlock->Set("Open", false).Completed.Add(this, [this, id, &upgrades](SkeletonView::Entry&) {
        animationUnlock->Owner().SetActive(false);
        // Saved only when the animation completes. If it is cut short, eff stays 0 and the box
        // opens again at the next Appear.
        upgrades.Change(id, [](ModelUpgradeData& upgrade) { upgrade.eff = 1; });
        UpdateUI(step.state);
    });
}

void UpgradeItemController::Update(const UpgradeStep& to) {
    step = to;
    // While the box opens only the step is stored; the callback in Appear draws it at the end.
    if (!animationUnlock->Owner().IsActive()) UpdateUI(step.state);
}

void UpgradeItemController::UpdateUI(UPGRADE_STATE state) {
    const Look& look = looks[static_cast<std::size_t>(state)];
    const UpgradeData& row = *step.currentData;
    imgItem->Owner().SetActive(true);
    imgItem->sprite = look.isBoxed ? *spriteBoxLock : controller->GetSprite(row.image);
    // One image serves for box and item, so both branches set size and position, or those of the
    // former look would remain.
    if (look.isBoxed) {
        imgItem->SetNativeSize();
        imgItem->Owner().SetAnchoredPosition({0, 0});
    } else {
        imgItem->Owner().SetSize({row.iconWidth, row.iconHeight});
        imgItem->Owner().SetAnchoredPosition({row.iconPosX, row.iconPosY});
    }
    imgLock->SetActive(look.isBoxed);
    objFull->SetActive(look.isFull);
    imgCostBar->sprite = *(this->*look.bar);
    cost->Owner().SetActive(look.hasPrice);
    if (look.hasPrice) cost->Show(step.upgradeData->costCoin, step.upgradeData->costGem, controller->Kitchen().mapId);
    starRoot->SetActive(look.hasStars);
    // At level 2 with three stars, i = 0 and 1 are full and 2 is empty. A full item fills them
    // all, whatever its level.
    for (int i = 0; i < imgStars.Count(); ++i)
        imgStars[i]->sprite = look.isFull || i < row.level ? *spriteStarFull : *spriteStarEmpty;
    imgRecommend->SetActive(recommendItem && look.hasPrice);
}

void UpgradeItemController::SetRecommend(bool active) {
    recommendItem = active;
    // A mark needs a visible price. The wish is kept in recommendItem, so UpdateUI can apply it
    // again when the price comes or goes.
    imgRecommend->SetActive(active && cost->Owner().IsActive());
}

void UpgradeItemController::OnSelectItem(bool playAnimation) {
    controller->OnSelectItem(*this);
    if (playAnimation) GiveWay(&imgItem->Owner(), 0.25);
    AudioManager::PlaySoundBtn();
}

void GiveWay(const Ref<SceneObject>& picture, double seconds) {
    // A second press may come in mid-animation; without the cancel and the reset two tweens would
    // work on one scale.
    Tweens::Cancel(picture);
    picture->SetScale(1);
    ScaleTo(picture, 0.92f, seconds).Ease(Ease::OutBack).Real().OnDone([picture, seconds] {
        ScaleTo(picture, 1, seconds).Real();
    });
}
