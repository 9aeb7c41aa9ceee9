/*
 * Fills the popup that comes before an event run and starts that run. No restaurant is kept here:
 * each method that needs one reads EventControler::currentRestPlay afresh. Play goes straight to
 * LoadEndless or first asks whether to upgrade, and the question's yes leads to LoadEndless as
 * well.
 */
#include "map/goal/LevelGoalEventController.h"

#include "backend/event/APIEventManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "framework/rules/Upgrades.h"
#include "framework/ui/Notices.h"
#include "framework/ui/UIConstants.h"
#include "level_ui/goal/LevelLooks.h"
#include "liveops/event/EventControler.h"
#include "map/goal/EnterLevel.h"
#include "simulation/kitchen/UpgradeUtils.h"
#include "simulation/restaurant/OpenUpgrade.h"

ENGINE_COMPONENT(LevelGoalEventController);

void LevelGoalEventController::OnClickBtnUpgrade() { UIUtils::OpenUpgrade(EventControler::currentRestPlay); }

void LevelGoalEventController::UpdateUI() {
    const int restaurant = EventControler::currentRestPlay;
    txtTitle->SetTerm("event_level_goal_title", {{"REST_NAME", APIItemMapSupport::GetRestaurantName(restaurant)}});
    imgCoin->sprite = CoinPicture(restaurant);
    ShowConditions(conditions, [](MODE_GAMEPLAY) { return true; });  // a run asks for all of them
    btnUpgrade->Owner().SetActive(UpgradeUtils::IsUnlockUpgrade());
    iconNoteUpgrade->SetActive(!GameUtils::IsFullUpgrade(restaurant));
    board->Load(restaurant);
}

/// Once in an event the player hears that a better kitchen earns more.
void LevelGoalEventController::OnClickBtnPlay() {
    const int restaurant = EventControler::currentRestPlay;
    // A full upgrade, or a key already set for this restaurant, skips the question. The key is set
    // before the box opens, so a player who leaves it unanswered isn't asked again while the key
    // stands.
    if (GameUtils::IsFullUpgrade(restaurant) || APIEventManager::GetKeyRequireUpgrade(restaurant)) return LoadEndless();
    APIEventManager::SetKeyRequireUpgrade(restaurant);
    UIUtils::ShowMsgBox({.title = "event_tittle_upgrade_warning",
                         .message = "event_not_upgrade_full",
                         .yesText = "Event/btn_play",
                         .noText = "Upgrade/btn_upgrade",
                         .chooseYes =
                             [popup = Ref(this)] {
                                 // The box may outlive this popup, so the answer does nothing once
                                 // the popup is gone.
                                 if (popup) popup->LoadEndless();
                             },
                         .chooseNo = [restaurant] { UIUtils::OpenUpgrade(restaurant); },
                         .colorBtnRight = ColorType::Yellow,
                         .revertBtn = true});
}

void LevelGoalEventController::LoadEndless() {
    // A refused run leaves the popup unlocked and the boosters unused.
    if (!EventControler::CanStartRun()) return;
    Lock();
    for (const auto& card : boosters) card->UseInNextLevel();
    // Boosters and flag are set before EnterLevel, so the level finds both in place.
    APIEventManager::isPlayEvent = true;
    EnterLevel(EventControler::currentRestPlay);
}

void LevelGoalEventController::OnClickBtnClose() {
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIEvent);
    OnHide();
}
