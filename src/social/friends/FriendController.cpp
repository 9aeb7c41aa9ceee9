/*
 * Drives the friends tab as a set of panels switched by what is known so far. Sign-in, friend and
 * logout events lead to `Init`, which begins a load and a limited wait. Arriving member or team
 * data, and the end of that wait, lead to `ShowFriends`, which works out every panel anew from
 * FacebookManager and FriendList. The buttons go through `Open`, which needs internet and a
 * network session before a popup takes the tab's place.
 */
#include "social/friends/FriendController.h"

#include "backend/account/APIServerManager.h"
#include "data/stores/DataManager.h"
#include "framework/core/EventManager.h"
#include "framework/core/MonoExtensions.h"
#include "framework/core/NotificationCenter.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/Notices.h"
#include "framework/ui/Rows.h"
#include "social/facebook/FacebookManager.h"
#include "social/friends/FriendItemController.h"
#include "social/friends/FriendList.h"
#include "social/window/StepAside.h"

ENGINE_COMPONENT(FriendController);

void FriendController::OnCreate() {
    for (const char* notice : {NotificationCenterEvent::MEMBER_DATA_LOAD, NotificationCenterEvent::TEAM_DATA_LOAD})
        NotificationCenter::DefaultCenter().AddObserver(this, notice, [this] { ShowFriends(); });
    const auto begin = [this] {
        if (Owner().IsShown()) Init({});
    };
    FacebookManager::WhenFriendsChange(this, begin);
    FacebookManager::onRequestsChanged->Add(this, [this] { UpdateNotes(); });
    EventManager::onLogoutEvent->Add(this, begin);
}

void FriendController::Init(const std::any&) {
    const auto stopWaiting = [this] {
        waits = false;
        ShowFriends();
    };
    // Must be set before `ShowFriends`, or friends still on their way would show as missing
    // internet instead of loading.
    waits = true;
    Run(patience, MonoExtensions::InvokeSafeRoutine(stopWaiting, 5));
    ShowFriends();
    if (!FacebookManager::IsConnected() || FacebookManager::GetFBFriendCount() == 0) return;
    FriendList::Instance().Load();
    UpdateNotes();
}

void FriendController::ShowFriends() {
    std::vector<MemberData> friends = FriendList::Instance().ByStars();
    const bool isConnected = FacebookManager::IsConnected();
    const bool hasFriends =
        isConnected && FacebookManager::GetFBFriendCount() != 0 && !FriendList::Instance().IsEmpty();
    // With 3 friends counted and no backend answer, `hasFriends` is true and `friends` empty, so
    // they are missing. Once the backend answers that none plays, `hasFriends` turns false and the
    // invitation shows, provided the friends are known.
    const bool areMissing = isConnected && (hasFriends ? friends.empty() : !FacebookManager::AreFriendsKnown());
    connectFBMsg->SetActive(!isConnected);
    loading->SetActive(areMissing && waits);
    noInternetMsg->SetActive(areMissing && !waits);
    inviteFriendMsg->SetActive(isConnected && !hasFriends && !areMissing);
    rootBtn->SetActive(hasFriends);
    scrollRect->Owner().SetActive(hasFriends);

    // Count and position are read before the rows are refilled and `friends` is moved away. The
    // position returns only for an equal count, as when just names or teams have arrived.
    const bool isSame = scrollRect->Count() == static_cast<int>(friends.size());
    const float position = scrollRect->Position();
    ShowRows<FriendItemController>(*scrollRect, "friend_item", std::move(friends),
                                   [](auto& row, const MemberData& each, int rank) { row.Init(each, rank); });
    if (isSame) scrollRect->SetPosition(position);
}

void FriendController::UpdateNotes() {
    const auto show = [](const Ref<SceneObject>& note) {
        return [note](bool has) {
            if (note) note->SetActive(has);
        };
    };
    // The pairs cross: a friend's ask marks the sending button, a life sent by a friend the
    // accepting one.
    FacebookManager::HasAskHeartRequest(show(sendHeartNote));
    FacebookManager::HasSendHeartRequest(show(acceptHeartNote));
}

void FriendController::CheckLoginFaceBookStatus(std::function<void()> onSignedIn) {
    if (FacebookManager::IsLoggedIn()) return onSignedIn();
    FacebookManager::OnSignIn([tab = Ref(this), onSignedIn](const services::SocialReply&) {
        FacebookManager::OnGetFBInfo([tab, onSignedIn](const JsonValue& profile, const std::string& error) {
            if (!tab || !IsOpen(*tab) || !error.empty() || !profile["id"] || !profile["name"]) return;
            // Another id means another account, so the popup isn't opened and the profile goes to
            // the login instead.
            if (profile["id"].Text() == DataManager::GetDataModel().social.fbId()) return onSignedIn();
            StepAside(*tab);
            APIServerManager::Instance()->LoginFacebookCallBack(profile);
        });
    });
}

void FriendController::Open(const char* popup) {
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    // The callback holds a bare `this`; it runs either at once or after the check of `tab` above.
    CheckLoginFaceBookStatus(
        [this, popup] { PopupManager::Instance()->OpenPopupWindows(popup, {.onHideCallBack = StepAside(*this)}); });
}
