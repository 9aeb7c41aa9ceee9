/*
 * Runs the map's button to the event. It asks the backend for the event when it is enabled, when
 * the network is back, and on login and logout; the answer starts a refresh of the remaining time
 * each second. A tap opens the event while time is left and otherwise asks again first, since a
 * new event may have begun. The event itself is held by APIEventManager, and the button only reads
 * it.
 */
#include "liveops/event/EventControler.h"

#include "backend/account/APILoginResult.h"
#include "backend/client/AskAndWait.h"
#include "backend/event/APIEventManager.h"
#include "content/pictures/EventPictures.h"
#include "data/config/GameConfigManager.h"
#include "framework/core/EventManager.h"
#include "framework/core/MonoExtensions.h"
#include "framework/rules/Surroundings.h"
#include "framework/rules/Unlocks.h"
#include "framework/time/DurationTexts.h"
#include "framework/ui/Notices.h"
#include "framework/ui/UIConstants.h"

ENGINE_COMPONENT(EventControler);

bool EventControler::IsShowEventBtn() {
    return GameUtils::IsFeatureUnlocked(GameConfigManager::Instance()->tableGlobal.unlockEvent);
}

void EventControler::OnCreate() {
    Singleton::OnCreate();
    Reachability::Changed->Add(this, &EventControler::RequestAPIEvent);
    EventManager::onAfterLoginEvent->Add(this, &EventControler::LoginEvent);
    EventManager::onLogoutEvent->Add(this, &EventControler::LoadAPIEvent);
}

void EventControler::OnEnable() {
    // What is already known is shown at once, without waiting for the answer to the request below.
    SetUIEvent();
    LoadAPIEvent();
    // Who is on the map while a new week begins sees that.
    const auto askForNext = [this] {
        // While an event still runs, this check each minute sends no request.
        if (GameUtils::HasInternet() && APIEventManager::GetTimeRemainingEvent() <= 0) LoadAPIEvent();
    };
    MonoExtensions::InvokeRepeatingSafe(*this, askForNext, 60, 60);
}

void EventControler::RequestAPIEvent(NetworkState status) {
    if (status == NetworkState::Verified) LoadAPIEvent();
}

void EventControler::LoginEvent(const APILoginResult* result, bool) {
    if (result) LoadAPIEvent();
}

void EventControler::LoadAPIEvent() {
    if (!IsAwake() || !IsShowEventBtn()) return;
    // Offline the icon and the time are hidden, even if an event was loaded before.
    if (!GameUtils::HasInternet()) return SetUiOffLine();
    // The button may be gone by the time the answer comes, so the callback holds a Ref and checks
    // it.
    APIEventManager::GetEventData(false, [button = Ref(this)] {
        if (button && button->IsAwake()) button->CountDown();
    });
}

void EventControler::CountDown() {
    // Each answer leads here, so a countdown that already runs is kept and no second one is
    // started beside it.
    if (countdown.IsRunning()) return SetUIEvent();
    countdown = MonoExtensions::Every(this, 1, &EventControler::SetUIEvent);
}

void EventControler::SetUIEvent() {
    const int left = APIEventManager::GetTimeRemainingEvent();
    // An event that is over still counts as one: the button stays visible and says that it has
    // finished.
    Show(APIEventManager::eventModel->has_value());
    if (left > 0)
        txtTime->SetText(CountDownTimeUtil::GetTimeEvent(left));
    else
        txtTime->SetTerm("Finished");
}

void EventControler::Show(bool hasEvent) {
    icon->SetEnabled(hasEvent);
    panelTime->SetActive(hasEvent);
}

void EventControler::OnClickButtonEvent() {
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    EventPictures::Load();
    if (APIEventManager::GetTimeRemainingEvent() > 0) {
        // The window opens at once with the known event, while the request refreshes it in the
        // background.
        LoadAPIEvent();
        return OpenEvent();
    }
    // Another one may have begun since the game has asked.
    const auto end = BeginWaiting({});
    if (!end) return;
    const auto open = [end, button = Ref(this)] {
        end();
        if (button && button->IsAwake()) button->OpenEvent();
    };
    // Success and failure take the same path, as OpenEvent decides by what eventModel holds then.
    APIEventManager::GetEventData(false, open, open);
}

void EventControler::OpenEvent() {
    SetUIEvent();
    if (!*APIEventManager::eventModel) return UIUtils::UnexpectErrorNotice();
    // The time is read again, because it may have run out during the wait, or the answer may have
    // brought no newer event.
    if (APIEventManager::GetTimeRemainingEvent() <= 0) return OpenLeaderBoard();
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIEvent);
}

bool EventControler::CanStartRun() {
    if (APIEventManager::GetTimeRemainingEvent() > 0) return true;
    UIUtils::ShowMsg("Event/title", "Server/EventIsOver", "OK");
    return false;
}

void EventControler::OpenLeaderBoard() {
    const std::optional<ModelEvent>& event = *APIEventManager::eventModel;
    if (!event) return UIUtils::UnexpectErrorNotice();
    const auto end = BeginWaiting({}, [] { UIUtils::UnexpectErrorNotice(); });
    if (!end) return;
    // The first page is a trial whose rows are ignored here: the leaderboard opens only if the
    // backend delivers it, and a failure ends in a notice instead.
    APIEventManager::GetHighScoreGlobal(
        event->Restaurant(event->FirstPlace()), 0,
        [end](const auto&) {
            if (end()) PopupManager::Instance()->OpenPopupWindows(UIConstants::UIEventLeaderBoard);
        },
        [end] {
            if (end()) UIUtils::UnexpectErrorNotice();
        });
}
