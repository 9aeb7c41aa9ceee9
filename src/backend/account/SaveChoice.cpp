/*
 * Lets the player choose between the save of this device and that of the server, and puts the
 * chosen one in place. Ask and TellOfOtherDevice both go through Interrupt, which sets
 * IsChooseData, and lead to OpenChoice. Either answer ends in End, which clears that flag and
 * requests a forced push. TakeServersSave also works without a choice, and reads the flag to
 * decide whether the game has to go back to the map.
 */
#include "backend/account/SaveChoice.h"

#include "backend/account/APIServerManager.h"
#include "backend/account/ServerSave.h"
#include "data/account/DataLoginUtils.h"
#include "data/choice/ChooseDataController.h"
#include "data/stores/DataManager.h"
#include "data/sync/DataSyncUtils.h"
#include "engine/base/Records.h"
#include "framework/core/EventManager.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/GiftBox.h"
#include "framework/ui/Notices.h"
#include "framework/ui/UIConstants.h"
#include "framework/ui/UITopbarManager.h"
#include "level_ui/focus/UIFocusHelper.h"
#include "level_ui/tutorial/TutorialManager.h"
#include "liveops/achievements/AchievementManager.h"
#include "liveops/daily_tasks/DailyTaskSupport.h"
#include "map/flow/SceneLoadingHandle.h"
#include "map/flow/SceneName.h"
#include "map/rules/APILevelSupport.h"
#include "simulation/level/GameplayManager.h"
#include "store/window/StoreController.h"

namespace SaveChoice {

namespace {

/// The two saves between which the player chooses.
struct Choice {
    ServerSave save;
    int userId;
    // Runs once a save has been settled on; empty when the choice comes from TellOfOtherDevice.
    Action settle;
};

/// The save that was chosen goes to the server whole, whatever is there.
void End() {
    APIServerManager& account = *APIServerManager::Instance();
    account.IsChooseData = false;
    // PushLoop takes this as the order for a forced push, which is whole, so the list of single
    // changes can be cleared.
    DataLoginUtils::SetSyncForceLastDeviceId(1);
    DataSyncUtils::ClearSyncDatas();
    account.DoSyncAfterSeconds();
    DataSyncUtils::sycnResId = DataManager::Instance()->GetNewestResId();
    StoreController::ResetRecommendTab();
    EventManager::RaiseAfterChooseDataEvent();
}

// Declared ahead because ChooseServersSave opens the choice again after a failure.
void OpenChoice(const Choice& choice);

void KeepThisSave(const Choice& choice) {
    // Comes before End, so that the account is settled when the push is requested.
    if (choice.settle) choice.settle();
    if (GameUtils::InSceneDownloadData()) SceneLoadingHandle::Instance()->LoadToSceneMap({});
    GameplayManager::Instance()->OnSync(true);
    End();
}

void ChooseServersSave(const Choice& choice) {
    // On failure nothing is settled and IsChooseData stays set. The notice gets a callback that
    // opens the same choice again, so the player can still keep the save of this device.
    if (!TakeServersSave(choice.save)) return UIUtils::UnexpectErrorNotice([choice] { OpenChoice(choice); });
    if (choice.settle) choice.settle();
    // Has to follow TakeServersSave, which still reads the flag that End clears.
    End();
}

void OpenChoice(const Choice& choice) {
    // The choice is captured by value, since the popup may load after the caller's object has
    // gone; the two button callbacks hold copies for the same reason.
    const auto fill = [choice](const Ref<UIPopWindows>& popup) {
        auto& controller = *popup->Owner().Get<ChooseDataController>();
        controller.Init(DataSyncUtils::GetLocalStorageData(),
                        DataSyncUtils::GetServerStorageData(choice.save.allDatas, ToJsonValue(choice.save)),
                        choice.userId);
        controller.InitEvents([choice] { KeepThisSave(choice); }, [choice] { ChooseServersSave(choice); });
    };
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIChooseData, {.onLoaded = fill});
}

/// Whatever the player does stands still meanwhile.
void Interrupt(const Action& open) {
    APIServerManager::Instance()->ShowOnceCalm([open] {
        APIServerManager::Instance()->IsChooseData = true;
        // Its counterpart is the after-choice event that End raises.
        EventManager::RaiseBeforeChooseDataEvent();
        GameplayManager::Instance()->OnShowSyncPopup();
        open();
    });
}

void HideTutorial() {
    // The focus helper may not exist at this moment.
    if (const auto focus = UIFocusHelper::Instance()) focus->HideForcus();
    TutorialManager::Hide();
}

}  // namespace

void Ask(const ServerSave& save, int userId, const Action& settle) {
    Interrupt([choice = Choice{save, userId, settle}] { OpenChoice(choice); });
}

void TellOfOtherDevice(const ServerSave& save, int userId) {
    // There is nothing to settle here, as the account stays the same. "OK" leads to the choice and
    // "Log_Out" gives it up.
    Interrupt([choice = Choice{save, userId, {}}] {
        UIUtils::ShowMsgBox({.title = "Please Note!",
                             .message = "multi_device_login_msg",
                             .yesText = "OK",
                             .noText = "Log_Out",
                             .chooseYes = [choice] { OpenChoice(choice); },
                             .chooseNo = [] { APIServerManager::Instance()->LogOutNow(); },
                             .hideCloseBtn = true,
                             .hideOutSideBtn = true,
                             .uiTopLayer = true});
    });
}

void ReturnToMap() {
    HideTutorial();
    // First the popups: one that is about to close would take the way out of the level with it.
    PopupManager::Instance()->ClearAllPopWindows();
    UIUtils::ClearAllGiftBox();
    // Asked before OnSync, because the answer is about the scene in which the save was replaced.
    // Outside a level this function creates the loading scene itself.
    const bool isInLevel = GameUtils::InSceneGamePlay();
    GameplayManager::Instance()->OnSync(false);
    if (!isInLevel) PopupManager::Instance()->CreatLoadingScene(SceneName::SCENE_MAP);
    if (const auto topbar = UITopbarManager::Instance()->topBarMap) topbar->OnSetDataUI();
}

bool TakeServersSave(const ServerSave& save) {
    // False means that none of the steps below has run, so the caller can ask again or try later.
    if (!DataSyncUtils::IsSave(save.allDatas) || !DataSyncUtils::SaveData(save.allDatas)) return false;
    // The recorded changes belong to the save that has just been replaced.
    DataSyncUtils::ClearSyncDatas();
    AchievementManager::CheckResetDateTimeAchievement(-1, false);
    DailyTaskSupport::CheckResetNewDay();
    SceneLoadingHandle& start = *SceneLoadingHandle::Instance();
    const bool isChosen = APIServerManager::Instance()->IsChooseData;
    // At the first start the game stays where it is unless the new save is past the first play.
    // Later it returns to the map, except in the download scene when the player hasn't been asked
    // to choose.
    if (start.isFirstTime) {
        if (!APILevelSupport::IsFirstTimePlay()) start.LeaveFirstLevel();
    } else if (isChosen || !GameUtils::InSceneDownloadData()) {
        ReturnToMap();
    }
    return true;
}

}  // namespace SaveChoice
