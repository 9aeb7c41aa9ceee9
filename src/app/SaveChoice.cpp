#include "app/SaveChoice.h"

#include "app/ChooseDataController.h"
#include "backend/account/APIServerManager.h"
#include "backend/account/ServerSave.h"
#include "content/audio/AudioManager.h"
#include "data/account/DataLoginUtils.h"
#include "data/stores/DataManager.h"
#include "data/sync/DataSyncUtils.h"
#include "engine/base/Records.h"
#include "framework/core/EventManager.h"
#include "framework/core/SceneName.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/GiftBox.h"
#include "framework/ui/Notices.h"
#include "framework/ui/UIConstants.h"
#include "framework/ui/UITopbarManager.h"
#include "liveops/achievements/AchievementManager.h"
#include "liveops/daily_tasks/DailyTaskSupport.h"
#include "map/flow/SceneLoadingHandle.h"
#include "map/navigation/SupportListener.h"
#include "map/tours/TutorialMapManager.h"
#include "simulation/level/GameplayHierachyManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/progress/APILevelSupport.h"
#include "store/window/StoreController.h"

namespace SaveChoice {

namespace {

/// The two saves between which the player chooses.
struct Choice {
    ServerSave save;
    int userId;
    Action settle;
};

/// The save that was chosen goes to the server whole, over whatever is there. One that was `taken` from the server only
/// goes over that very one: what another device has brought since is taken too.
void End(const std::string& taken = {}) {
    APIServerManager& account = *APIServerManager::Instance();
    account.IsChooseData = false;
    DataLoginUtils::SetSyncForceLastDeviceId(1);
    DataLoginUtils::SetSyncTakenSave(taken);
    DataSyncUtils::ClearSyncDatas();
    account.DoSyncAfterSeconds();
    DataSyncUtils::sycnResId = DataManager::Instance()->GetNewestResId();
    EventManager::RaiseAfterChooseDataEvent();
}

void OpenChoice(const Choice& choice);

void KeepThisSave(const Choice& choice) {
    if (choice.settle) choice.settle();
    if (GameUtils::InSceneDownloadData()) SceneLoadingHandle::Instance()->LoadToSceneMap({});
    GameplayManager::Instance()->OnSync(true);
    End();
    if (GameUtils::InSceneGamePlay()) SupportListener::Instance()->ResetCacheChooseData();  // the level goes on
}

/// What lies on the disk is the old save as it was, or the new one with all that belongs to it.
bool GoOnWith(const Choice& choice) {
    bool isTaken = false;
    Settings::Together([&] {
        isTaken = TakeServersSave(choice.save);
        if (!isTaken) return;
        if (choice.settle) choice.settle();
        End(choice.save.lastTimeSync);
    });
    return isTaken;
}

void ChooseServersSave(const Choice& choice) {
    if (!GoOnWith(choice)) UIUtils::UnexpectErrorNotice([choice] { OpenChoice(choice); });
}

/// Something may have come since the player took the server's save: a level, or a present.
bool HasPlayedSince() {
    const bool isPlaying = GameUtils::InSceneGamePlay() && GameplayHierachyManager::Instance()->IsActive();
    return isPlaying || DataLoginUtils::LastPlayed() != DataLoginUtils::SyncTakenSave();
}

/// Who has just taken the server's save means the one that is there now. Says whether that was the answer.
bool TakeNewer(const Choice& choice) {
    const bool hasTaken = !DataLoginUtils::SyncTakenSave().empty() && choice.userId == DataLoginUtils::SyncUserId();
    return hasTaken && !HasPlayedSince() && GoOnWith(choice);
}

void OpenChoice(const Choice& choice) {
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
        EventManager::RaiseBeforeChooseDataEvent();
        GameplayManager::Instance()->OnShowSyncPopup();
        open();
    });
}

}  // namespace

void Ask(const ServerSave& save, int userId, const Action& settle) {
    const Choice choice{save, userId, settle};
    if (!TakeNewer(choice)) Interrupt([choice] { OpenChoice(choice); });
}

void TellOfOtherDevice(const ServerSave& save, int userId) {
    const Choice choice{save, userId, {}};
    if (TakeNewer(choice)) return;
    Interrupt([choice] {
        UIUtils::ShowMsgBox({.title = "Please Note!",
                             .message = "multi_device_login_msg",
                             .yesText = "OK",
                             .noText = "Log_Out",
                             .chooseYes = [choice] { OpenChoice(choice); },
                             .chooseNo = [] { APIServerManager::Instance()->LogOutNow(); },
                             .hideCloseBtn = true,
                             .hideOutSideBtn = true,
                             .uiTopLayer = true},
                            {.suffix = "OtherDevice"});  // no later notice takes its place
    });
}

void ReturnToMap() {
    TutorialMapManager::Instance()->BreakOff();
    // First the popups: one that is about to close would take the way out of the level with it.
    PopupManager::Instance()->ClearAllPopWindows();
    UIUtils::ClearAllGiftBox();
    StoreController::ResetRecommendTab();
    const bool isInLevel = GameUtils::InSceneGamePlay();
    GameplayManager::Instance()->OnSync(false);
    if (!isInLevel) {
        AudioManager::StopAllMusic();  // a window that went may have had music of its own
        PopupManager::Instance()->CreatLoadingScene(SceneName::SCENE_MAP);
    }
    if (const auto topbar = UITopbarManager::Instance()->topBarMap) {
        topbar->HideTopBarUpgrade();  // or what the store has made of it
        topbar->OnSetDataUI();
    }
}

bool TakeServersSave(const ServerSave& save) {
    if (!DataSyncUtils::IsSave(save.allDatas) || !DataSyncUtils::SaveData(save.allDatas)) return false;
    DataSyncUtils::ClearSyncDatas();
    AchievementManager::CheckResetDateTimeAchievement(-1);
    DailyTaskSupport::CheckResetNewDay();
    DataLoginUtils::SetLastPlayed(save.lastTimeSync);
    SceneLoadingHandle& start = *SceneLoadingHandle::Instance();
    const bool isChosen = APIServerManager::Instance()->IsChooseData;
    if (start.isFirstTime) {
        if (!APILevelSupport::IsFirstTimePlay()) start.LeaveFirstLevel();
    } else if (isChosen || !GameUtils::InSceneDownloadData()) {
        ReturnToMap();
    }
    return true;
}

}  // namespace SaveChoice
