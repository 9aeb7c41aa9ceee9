/*
 * Ties sign-in, pushes and the choice between two saves together. OnCreate gives SignIn and
 * PushLoop their callbacks, and OnUpdate steps both in each frame. A question that can't be shown
 * yet waits in doChooseDataCb, and while it waits, or IsChooseData is set, DoSyncAfterSeconds
 * starts no pushes. Connecting Facebook and logging out both end in DoLogin, after the login type
 * has been set for it.
 */
#include "backend/account/APIServerManager.h"

#include <utility>

#include "app/SaveChoice.h"
#include "backend/account/APILoginResult.h"
#include "backend/account/SignInGift.h"
#include "backend/client/APIOperations.h"
#include "backend/event/APIEventManager.h"
#include "backend/scores/APIHighScoreManager.h"
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/sync/DataSyncUtils.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Clock.h"
#include "framework/core/EventManager.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/GiftBox.h"
#include "framework/ui/LoadIndicator.h"
#include "framework/ui/LoadingController.h"
#include "framework/ui/Notices.h"
#include "framework/ui/UITopbarManager.h"
#include "social/facebook/FacebookManager.h"

ENGINE_COMPONENT(APIServerManager);

using namespace DataLoginUtils;

/// Whenever somebody is signed in, and before another save may take the place of the one that they belong to.
static void SendScores() {
    APIHighScoreManager::SendWaiting();
    APIEventManager::SendWaiting();
}

void APIServerManager::OnCreate() {
    SingletonPersistent::OnCreate();
    DataSyncUtils::TakeUpUnsent();
    Scenes::Loaded->Add(this, [this](const std::string&) { InvokeDoChooseData(); });
    signIn.takeServersSave = [](const APILoginResult& reply) { return SaveChoice::TakeServersSave(reply); };
    signIn.askWhichSave = [this](const APILoginResult& reply, const Action& settle) {
        // While the player decides, this device must not write over the server's save.
        pushes.Stop();
        SendScores();
        // Runs when one of the saves has been settled on, which SaveChoice::Ask may do at once
        // without a popup. Friends and scores are sent again then, as they now belong to the
        // account that stays.
        SaveChoice::Ask(reply, reply.userId, [this, settle] {
            settle();
            SendFriends();
            SendScores();
        });
    };
    signIn.onSignedIn = [this](const APILoginResult& reply, bool isCloud) { OnSignedIn(reply, isCloud); };
    pushes.onOtherDevice = [](const ServerSave& save) {
        // Comes first because TellOfOtherDevice may replace the save straight away.
        SendScores();
        SaveChoice::TellOfOtherDevice(save, SyncUserId());
    };
    pushes.onSignedOut = [this] { DoLogin(); };
}

void APIServerManager::OnUpdate() {
    signIn.Step();
    pushes.Step();
    // Takes the question out, and ShowOnceCalm either runs it or puts it back for the next frame.
    if (doChooseDataCb) ShowOnceCalm(std::move(doChooseDataCb));  // a level is built long after its scene has come
}

void APIServerManager::OnSignedIn(const APILoginResult& reply, bool isCloud) {
    DoSyncAfterSeconds();
    SendFriends();
    SendScores();
    EventManager::RaiseAfterLoginEvent(&reply, isCloud);
    if (isCloud) Run(SignInGift::OpenOnMap(reply));
}

/// Not before the player has chosen between two saves: the wrong one could win.
void APIServerManager::DoSyncAfterSeconds() {
    // SaveChoice clears IsChooseData before it calls this; the other way round the pushes would
    // stay off.
    if (!MustChoose()) pushes.Start();
}

Routine APIServerManager::Push() {
    constexpr double longest = 5;
    // The end is computed once and copied into both waits, so they share the five seconds: if the
    // sign-in takes three, two are left for the answer.
    const auto isOver = [end = Clock::Real() + longest] { return Clock::Real() >= end; };
    const std::function<bool()> isSignedIn = [=, this] { return !signIn.IsBusy() || isOver(); };
    co_await Until(isSignedIn);
    // A sign-in that is still busy after the time limit means no push at all.
    if (MustChoose() || signIn.IsBusy()) co_return;
    // The answer may come after the routine has given up, so the flag must outlive it.
    const auto isAnswered = std::make_shared<bool>(false);
    SetSyncAllDatas(1);
    pushes.SendRest([isAnswered](bool) { *isAnswered = true; });
    const std::function<bool()> isDone = [=] { return *isAnswered || isOver(); };
    co_await Until(isDone);
}

void APIServerManager::ShowOnceCalm(Action ask) {
    // Only one question can wait: a later one replaces it.
    doChooseDataCb = std::move(ask);
    if (!GameUtils::InSceneDownloadData() && !LoadingController::Instance()) InvokeDoChooseData();
}

void APIServerManager::InvokeDoChooseData() {
    // Emptied before the call, so that the question may set a new one while it runs, and
    // MustChoose no longer counts the one being asked.
    if (const auto ask = std::exchange(doChooseDataCb, nullptr)) ask();
}

// The social account

void APIServerManager::LoginByFacebook() {
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    // With the network signed in and the id already in the save, no profile is needed and the
    // backend is asked directly.
    if (FacebookManager::IsLoggedIn() && !DataManager::GetDataModel().social.fbId().empty()) {
        pushes.Stop();
        SetSyncLoginType(static_cast<int>(LOGIN_TYPE::FACEBOOK));
        return DoLogin();
    }
    FacebookManager::OnSignIn([this](const services::SocialReply&) {
        pushes.Stop();
        FacebookManager::OnGetFBInfo([this](const JsonValue& profile, const std::string& error) {
            if (error.empty() && profile["id"] && profile["name"]) return LoginFacebookCallBack(profile);
            // Without a usable profile the old account goes on: the pushes stopped above start
            // again, and listeners get a null reply.
            DoSyncAfterSeconds();
            EventManager::RaiseAfterLoginEvent(nullptr, true);
        });
    });
}

void APIServerManager::LoginFacebookCallBack(const JsonValue& profile) {
    pushes.Stop();
    EventManager::RaiseBeforeLoginEvent();
    SetSyncLoginType(static_cast<int>(LOGIN_TYPE::FACEBOOK));
    DataSocial& social = DataManager::GetDataModel().social;
    social.SetfbId(profile["id"].Text());
    social.SetfbName(profile["name"].Text());
    social.SetavatarUrl(FacebookManager::ProfilePictureUrl(social.fbId()));
    social.SetfbToken(FacebookManager::AccessToken());
    FacebookManager::Instance().ClearFriendDatas();
    // Makes SendFriends fetch the list anew after this sign-in.
    SetFetchFBFriendData(0);
    DoLogin();
}

/// The backend hears once after each sign-in to the network who the player's friends are there.
void APIServerManager::SendFriends() {
    if (!FacebookManager::IsConnected()) return;
    // The flag says that the list has been fetched, and the stored text is what still has to be
    // sent. At 0 the list is fetched, stored, and the method calls itself to send it. The text is
    // cleared only in the answer's callback, so an unanswered list goes out again at the next
    // call. At 1 with no text there is nothing left to do.
    if (FetchFBFriendData() == 1) {
        if (!DataLoginUtils::FBFriendData().empty())
            Ask(this, APIFriendFaceBookAdd(DataLoginUtils::FBFriendData()), [] {
                SetFBFriendData("");
                FacebookManager::onFriendsSent->Raise();
            });
    } else if (FacebookManager::IsLoggedIn()) {
        FacebookManager::Instance().GetAllFBFriend([this] {
            SetFBFriendData(FacebookManager::Instance().FBFriendListToJson());
            SetFetchFBFriendData(1);
            SendFriends();
        });
    }
}

bool APIServerManager::HasRoomForPresent() { return IsSettled() && UIUtils::HasRoomForGiftBox(); }

// Logging out

void APIServerManager::DoLogOut() {
    constexpr double longest = 60;  // it goes with the answer
    UIUtils::ShowLoadIndicator(longest);
    SetSyncAllDatas(1);  // what is wiped here has to be there
    SendScores();
    pushes.SendRest([this](bool hasArrived) {
        UIUtils::HideLoadIndicator();
        if (hasArrived)
            LogOutNow();
        else if (!IsChooseData)
            UIUtils::UnexpectErrorNotice();
    });
}

void APIServerManager::LogOutNow() {
    // Both are halted before anything is wiped, so that no push sends the emptied save and no late
    // sign-in fills it.
    pushes.Stop();
    signIn.Cancel();
    doChooseDataCb = nullptr;
    IsChooseData = false;
    if (FacebookManager::IsConnected()) FacebookManager::OnSignOut();
    DataManager::GetDataModel().social.SetfbToken("");

    DataSyncUtils::DeleteAllKeyWithIgnore();
    SetSyncLoginType(static_cast<int>(LOGIN_TYPE::DEVICE));
    // With no user id IsSettled is false, so no present is given before the next sign-in.
    SetSyncUserId(0);
    SetSyncUserName("");
    SetReferralCode("");
    SetSyncAllDatas(0);
    SetSyncForceLastDeviceId(0);
    SetSyncLastTime("");
    // Follows the wipe and the resets, so that what is in memory matches them before listeners and
    // the map read it.
    DataSyncUtils::ReloadGameDatas();
    DataSyncUtils::ClearSyncDatas();
    EventManager::RaiseLogoutEvent();
    levelState->CurrentRestaurant = 1;
    if (!GameUtils::InSceneDownloadData()) UITopbarManager::Instance()->HideTopbarMap();
    SaveChoice::ReturnToMap();
    // Comes last, when nothing of the old account is left, and signs in by the device.
    DoLogin();
}
