/*
 * Listens to scene, login and popup events from OnStart on, and polls once a frame for the Escape
 * key and for settings that are stuck. Both message boxes pass through CanAsk and open under the
 * same suffix, which is how CanAsk recognises either of them and keeps a second one back. The quit
 * box is also held in quitQuestion, so that a window covering the scene can close it.
 */
#include "map/flow/GameManager.h"

#include "backend/account/APILoginResult.h"
#include "backend/account/APIServerManager.h"
#include "backend/account/APITesterDeviceResult.h"
#include "backend/client/APIOperations.h"
#include "backend/client/Ask.h"
#include "devtools/cheats/MorvikCheatManager.h"
#include "engine/input/Device.h"
#include "engine/input/Input.h"
#include "engine/scene/App.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Settings.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/core/EventManager.h"
#include "framework/core/SceneName.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/GiftBox.h"
#include "framework/ui/LoadingController.h"
#include "framework/ui/Notices.h"
#include "framework/ui/UIConstants.h"
#include "framework/ui/UIPopWindows.h"
#include "level_ui/focus/UIFocusHelper.h"
#include "level_ui/tutorial/TutorialManager.h"
#include "liveops/event_popups/EventPopupManager.h"
#include "services/StandInDialog.h"

ENGINE_COMPONENT(GameManager);

static void FetchOffers() { EventPopupManager::Instance().FetchEventPoupData(); }

/// Of both boxes below: one at a time.
static const std::string ownSuffix = "quit_ui";

void GameManager::OnStart() {
    lastActiveScene = SceneName::SCENE_DOWNLOAD_DATA;
    Scenes::Loaded->Add(this, &GameManager::OnSceneLoaded);
    EventManager::onAfterLoginEvent->Add(this, &GameManager::OnAfterLogin);
    EventManager::onAfterChooseDataEvent->Add(this, FetchOffers);
    // A window that was on its way when Escape was pressed: behind it the question would wait for nobody.
    PopupManager::onSceneCovered->Add(this, [this] {
        if (quitQuestion) quitQuestion->OnHide();
    });
}

void GameManager::OnUpdate() {
    if (Input::KeyPressed(Key::Escape) && CanAsk()) AskToQuit();
    // The notice comes once for each spell of trouble: the flag is set when the box opens and
    // cleared in the first frame in which Settings is no longer stuck. While CanAsk refuses, the
    // flag stays false, so the next frame tries again and the notice is late, not lost.
    if (!Settings::IsStuck())
        knowsOfFullDisk = false;
    else if (!knowsOfFullDisk && CanAsk())
        TellOfFullDisk();
}

/// Not while the player has to wait, to choose or to listen.
bool GameManager::CanAsk() const {
    // Account and focus may be null here; a missing one counts as not in the way.
    const auto account = APIServerManager::Instance();
    const auto focus = UIFocusHelper::Instance();
    const bool isAsked = PopupManager::Instance()->IsActivePopup(UIConstants::UIMsgBox + ownSuffix);
    return !isAsked && !services::StandInDialog::IsOpen() && !GameUtils::InSceneDownloadData() &&
           !LoadingController::Instance() && !(account && account->IsChooseData) &&
           !(focus && focus->IsActiveFocus()) && !TutorialManager::IsBubbleActive() &&
           !TutorialManager::HasTutorial() && !UIUtils::HasGiftBox();
}

void GameManager::AskToQuit() {
    // Yes means stay, so App::Quit hangs on the no button.
    UIUtils::ShowMsgBox({.title = "quit_confirm_title",
                         .message = "quit_confirm_msg",
                         .yesText = "quit_confirm_stay",
                         .noText = "quit_confirm_leave",
                         .chooseNo = [] { App::Quit(); },
                         .spriteIcon = imgQuit,
                         .revertBtn = true},
                        {.onLoaded = [this](const auto& popup) { quitQuestion = popup; },
                         .onHideCallBack = [this] { quitQuestion = {}; },
                         .suffix = ownSuffix});
}

void GameManager::TellOfFullDisk() {
    knowsOfFullDisk = true;
    UIUtils::ShowMsgBox({.title = "Notice!", .message = "disk_full_msg", .yesText = "OK"}, {.suffix = ownSuffix});
}

void GameManager::OnSceneLoaded(const std::string& name) {
    // Counts the scene being left, so it has to run before the name is overwritten; the first load
    // counts SCENE_DOWNLOAD_DATA, set in OnStart.
    EventPopupManager::Instance().IncreaseMapCount(lastActiveScene);
    lastActiveScene = name;
}

/// A player who has to choose between two saves gets the offers after that.
void GameManager::OnAfterLogin(const APILoginResult* result, bool) {
    // A null result brings no offers; after a choice, onAfterChooseDataEvent fetches them instead.
    if (result && result->showChoicePopup != 1) FetchOffers();
}

void GameManager::NeedCheckTesterDevice() {
    const auto set = [](bool isTester) {
        if (const auto panel = MorvikCheatManager::Instance()) panel->SetIsActive(isTester);
        GameAnalyticManager::SetUserProperty("IS_TESTER", isTester ? "1" : "0");
    };
    // A failed request counts as not being a tester, so the panel is switched off rather than left
    // as it was.
    Ask(
        APITesterDevice(Device::Platform(), Device::Version()),
        [set](const APITesterDeviceResult& result) { set(result.t == 1); }, [set](const APIFailure&) { set(false); });
}
