/*
 * Draws one level of a restaurant's list and answers presses on it and on its gift box. InitData
 * keeps the level and the range shown, then sets the look, stages, key count and box from them and
 * the stored progress. A press on the level ends in ChooseStage or a popup that says why not; a
 * press on the box ends in GateGift or a hint.
 */
#include "map/levels/LevelItem.h"

#include "content/audio/AudioManager.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "framework/ui/EffectUtils.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "map/keys/KeyCount.h"
#include "map/levels/ChooseStage.h"
#include "map/levels/GateGift.h"
#include "map/levels/UISelectLevel.h"
#include "simulation/progress/KeyGates.h"
#include "simulation/progress/LevelKeys.h"

ENGINE_COMPONENT(LevelItem);
ENGINE_COMPONENT(RowLevel);

using namespace APIItemMapSupport;

void LevelItem::InitData(int newLevel, const LevelsShown& newShown) {
    level = newLevel;
    shown = newShown;
    const LevelLook look = LookOf(level, shown);
    // The children must stand in the order of LevelLook, since its value picks the one that stays
    // on.
    for (int i = 0; i < looks.Count(); ++i) looks[i]->SetActive(i == static_cast<int>(look));
    for (const auto& number : numbers) number->SetText(std::to_string(level));
    stages->SetActive(look != LevelLook::BeyondGate);
    SetStages();
    SetKeyRequire();
    SetGiftBox();
}

// With 30 levels of which 12 are shown, level 12 is the gate. With all 30 shown there is none.
bool LevelItem::IsGate() const { return level == shown.upTo && level != GetMaxLevelRestaurant(shown.restaurant); }

void LevelItem::SetStages() {
    const int won = DataManager::Instance()->GetLevelStage(shown.restaurant, level);
    const int count = GetMaxStageRestaurant(shown.restaurant);
    bool hasKey = false;  // only the next one is shown
    for (int stage = 1; stage <= listStage.Count(); ++stage) {
        // With one of three stages won, stage 1 has a star, 2 is open and 3 is locked. The key
        // appears on 2, or on 3 if 2 has none.
        const bool isKey = !hasKey && stage > won && stage <= count && CheckLevelHasKey(shown.restaurant, level, stage);
        hasKey |= isKey;
        listStage[stage - 1]->SetActive(stage <= count);
        listStar[stage - 1]->SetActive(stage <= won);
        listLock[stage - 1]->SetActive(stage > won + 1);
        listKey[stage - 1]->SetActive(isKey);
    }
}

void LevelItem::SetKeyRequire() {
    groupKeyRequire->SetActive(IsGate());
    if (IsGate())
        txtKeyRequire->SetText(KeyCount::Of(shown.restaurant, GetNumKeyRequireLevel(level, shown.restaurant)));
}

void LevelItem::SetGiftBox() {
    const bool isThere = GateGift::IsThere(shown.restaurant, level, shown.upTo);
    btnGiftBox->Owner().SetActive(isThere);
    // The shift is undone when there is no box, because this runs again after the present is
    // opened.
    for (const auto& number : numbers)  // beside the box
        number->Owner().SetAnchoredPosition({isThere ? -20.0f : 0.0f, number->Owner().AnchoredPosition().y});
    if (isThere) giftMotion->SetBool("isActive", GateGift::CanOpen(shown.restaurant, level));
}

void LevelItem::OnClickButtonLevel() {
    if (level > shown.upTo || LastLvPlay()) return;
    const int passed = DataManager::Instance()->GetRestaurantLevels(shown.restaurant);
    // With 4 levels passed, level 5 can be played and level 6 opens a popup: the key popup if it
    // is the gate, else the lock.
    if (level > passed + 1) {
        return PopupManager::Instance()->OpenPopupWindows(IsGate() ? UIConstants::UIRequireKeyLevel
                                                                   : UIConstants::UILevelLock);
    }
    if (const auto panel = UISelectLevel::Instance()) panel->ChooseLevel(level);
    // The stage after those won, held at the last: with 3 of 3 won, stage 3 is played again.
    const int next = DataManager::Instance()->GetLevelStage(shown.restaurant, level) + 1;
    ChooseStage({shown.restaurant, level, std::min(next, GetMaxStageRestaurant(shown.restaurant))});
}

void LevelItem::RunAnimUnlockLevel(int place) {
    // Hidden until its turn: place 3 waits 0.3, so the items appear one after another.
    Owner().SetScale(0);
    EffectUtils::ScaleSimpleDelayTime(&Owner(), place * 0.1);
}

void LevelItem::OnClickBtnGift() {
    // The box may be out of date since it was drawn, so a present that is gone only leads to a
    // redraw.
    if (!GateGift::IsThere(shown.restaurant, level, shown.upTo)) return SetGiftBox();
    if (!GateGift::CanOpen(shown.restaurant, level)) return ShowPopupInfor();
    // Captures nothing and looks the panel up again, since this item may be gone when the present
    // is taken.
    GateGift::Open(shown.restaurant, level, [] {
        const auto panel = UISelectLevel::Instance();
        if (!panel) return;
        panel->OnMapChange();
        panel->RunFxOpenLevel();
    });
    SetGiftBox();
}

/// How the box opens.
void LevelItem::ShowPopupInfor() {
    // One hint is kept and used again, and a press while it shows does nothing.
    if (msgIndicatorCtrl && msgIndicatorCtrl->Owner().IsShown()) return;
    if (!msgIndicatorCtrl)
        msgIndicatorCtrl =
            MsgIndicatorController::CreateWithMulti("infor_gift_box", {}, {}, {}, UISelectLevel::Instance()->Panel);
    AudioManager::PlaySoundBtn();
    if (!msgIndicatorCtrl) return;
    keyMotion->Play("warning");
    msgIndicatorCtrl->OnShow(2);
    msgIndicatorCtrl->SetPosition(btnGiftBox->Owner().Position() + Vec2{0, 0.3f});
}
