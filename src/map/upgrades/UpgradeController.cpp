/*
 * Runs the upgrade screen for the one kitchen that it is opened with. The open tab fills itself
 * through MakeRow and MakeItem, a chosen item goes to the details, and a purchase made there comes
 * back through OnUpgradeSuccess to refresh tab and details. Music and top bar are borrowed while
 * the screen is open and are given back on closing.
 */
#include "map/upgrades/UpgradeController.h"

#include <algorithm>

#include "content/audio/AudioManager.h"
#include "engine/base/Records.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "framework/ui/UITopbarManager.h"
#include "map/screen/MapController.h"

ENGINE_COMPONENT(UpgradeController);

/// The music over which the screen opens, if there is any.
static std::optional<TypeAudio> MusicBelow() {
    // Asked at opening to pause and again at closing to resume; the answer isn't stored. The map
    // goes before the lose popup.
    if (GameUtils::InSceneMap()) return TypeAudio::Music_Map;
    if (PopupManager::Instance()->IsActivePopup(UIConstants::UIGameLose)) return TypeAudio::Game_Lose;
    return {};
}

void UpgradeController::OnShow() {
    UIPopWindows::OnShow();
    const UpgradeArgs* given = Args<UpgradeArgs>();
    // Leaves before music and top bar are touched, so there is nothing to give back.
    if (!given) return OnHide();
    kitchen = *given;
    // A kitchen without machines opens on the ingredients, and its machine button can't be used.
    const bool hasMachines = std::ranges::count(kitchen.upgradeCfg->datas, UpgradeTab::Machine, &UpgradeData::tab) > 0;
    btnMachine->interactable = hasMachines;
    OpenUpgradeTab(hasMachines ? UpgradeTab::Machine : UpgradeTab::Ingredient);
    AudioManager::PlayMusicNormal(TypeAudio::Upgrade_BGM);
    if (const auto music = MusicBelow()) AudioManager::PauseMusicSingle(*music);
}

void UpgradeController::OpenUpgradeTab(UpgradeTab tab) {
    const bool isMachine = tab == UpgradeTab::Machine;
    // Both tabs are set on each change, so exactly one is shown. The button of the open tab takes
    // no taps.
    for (const auto& [button, list, isShown] : {std::tuple{&btnMachine, &upgradeMachineTab, isMachine},
                                                {&btnIngredient, &upgradeIngredientTab, !isMachine}}) {
        (*button)->Owner().Child("chosen")->SetActive(isShown);
        (*button)->Owner().SetTaps(!isShown);
        (*list)->Owner().SetActive(isShown);
        // Only the visible list is filled, and anew each time its tab is opened.
        if (isShown) (*list)->Init(*this);
    }
    GameAnalyticManager::TrackPosition(isMachine ? "TG" : "TF");
    UITopbarManager::Instance()->ShowTopBarUpgrade(kitchen.mapId);
    hasTopBar = true;
}

void UpgradeController::GiveTopBarBack() {
    const auto bar = UITopbarManager::Instance();
    // Closing and destruction both come here. The flag is cleared with the first call, so the bar
    // is hidden once; the bar itself may already be gone.
    if (std::exchange(hasTopBar, false) && bar) bar->HideTopBarUpgrade();
}

SpritePtr UpgradeController::GetSprite(const std::string& name) const { return kitchen.atlasHub->Get(name); }

Ref<UpgradeItemController> UpgradeController::MakeItem(const Ref<SceneObject>& row) const {
    return upgradeItem->Make(row)->Get<UpgradeItemController>();
}

void UpgradeController::OnSelectItem(UpgradeItemController& item) {
    upgradeDetail->Init(item, *this);
    selectAnimation->SetActive(true);
    selectAnimation->SetParent(&item.Owner());
    // Moved behind the item's other children, or it would cover the picture.
    selectAnimation->ToBack();
}

void UpgradeController::OnUpgradeSuccess(UpgradeItemController& item) {
    const bool isMachine = item.Step().currentData->tab == UpgradeTab::Machine;
    (isMachine ? upgradeMachineTab : upgradeIngredientTab)->OnUpgradeSuccess();
    // The purchase has changed the item's step, so price, stars and values are filled in again.
    upgradeDetail->Init(item, *this);
    AudioManager::PlayMusicNormal(TypeAudio::Sound_Congrat);
}

std::string UpgradeController::ExportJson() const {
    UpgradeCfg table;
    // The tabs write into this copy of the list, one after the other; the kitchen keeps its own.
    table.datas = kitchen.upgradeCfg->datas;
    for (const auto& tab : {&upgradeMachineTab, &upgradeIngredientTab}) (*tab)->Export(table.datas);
    return ToJson(table);
}

void UpgradeController::OnClickBtnClose() {
    // Set before the base class closes the window, so that it is in place whenever that calls it.
    onHideCallBack = MapController::ShowNext;
    UIPopWindows::OnClickBtnClose();
    // Not left to OnDestroy, which then finds the flag cleared and does nothing.
    GiveTopBarBack();
    AudioManager::StopMusicSingle(TypeAudio::Upgrade_BGM);
    if (const auto music = MusicBelow()) AudioManager::UnPauseSingleAudio(*music);
}
