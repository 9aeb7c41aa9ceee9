/*
 * Signs in by the stored way and decides what happens to the save before the account is stored.
 * Begin sends the request, and its answer goes to OnReply or OnFailed if `counts` still accepts
 * it. OnReply leads to a choice, to the server's save or straight to `settle`. Failures set
 * `dueAt`, from which Step begins the next attempt, or change something and begin again at once.
 */
#include "backend/account/SignIn.h"

#include "backend/account/APILoginResult.h"
#include "backend/client/APIOperations.h"
#include "data/stores/DataManager.h"
#include "data/sync/DataSyncUtils.h"
#include "engine/time/Clock.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/core/EventManager.h"
#include "framework/time/TimeUtils.h"

using namespace DataLoginUtils;

/// Everybody without a social account signs in by the device.
static LOGIN_TYPE CurrentWay() {
    // A stored type other than these two, NONE among them, gives DEVICE, and StoreAccount then
    // writes DEVICE back.
    const auto stored = static_cast<LOGIN_TYPE>(SyncLoginType());
    return stored == LOGIN_TYPE::FACEBOOK || stored == LOGIN_TYPE::APPLE ? stored : LOGIN_TYPE::DEVICE;
}

static bool IsCloud(LOGIN_TYPE way) { return way != LOGIN_TYPE::DEVICE; }

static APIQuestion<APILoginResult> QuestionFor(LOGIN_TYPE way) {
    DataSocial& social = DataManager::GetDataModel().social;
    const int user = SyncUserId();
    const std::string client = ClientDataToJson(), basic = BasicDataToJson();
    switch (way) {
        case LOGIN_TYPE::FACEBOOK:
            return APILoginByCloud(static_cast<int>(way), social.fbId(), social.fbName(), social.fbToken(),
                                   social.avatarUrl(), user, client, basic);
        case LOGIN_TYPE::APPLE:
            return APILoginByCloud(static_cast<int>(way), SyncAppleId(), SyncAppleName(), SyncAppleToken(), "", user,
                                   client, basic);
        default:
            return APILoginByDevice(GetDeviceID(), user, client, basic);
    }
}

// A first Facebook sign-in gives -1, a later one or a sign-in by device gives the id in the reply,
// and Apple gives 1 whatever the reply says.
static int AvatarFor(LOGIN_TYPE way, const APILoginResult& reply) {
    if (way == LOGIN_TYPE::APPLE) return 1;
    const bool isNew = way == LOGIN_TYPE::FACEBOOK && reply.firstLoginCloud == 1;
    return isNew ? -1 : reply.avatar_id;  // the picture of the social account
}

static void StoreAccount(LOGIN_TYPE way, const APILoginResult& reply) {
    SetSyncUserId(reply.userId);
    SetSyncLoginType(static_cast<int>(way));
    SetSyncFullName(reply.fullName);
    SetReferralCode(reply.ref_code);
    DataSocial& social = DataManager::GetDataModel().social;
    social.SetavatarId(AvatarFor(way, reply));
    social.SetavatarUrl(reply.avatar_url);
    if (!reply.start_version.empty()) GameAnalyticManager::SetUserProperty("start_version", reply.start_version);
}

static void SyncClock(const std::string& serverTime) {
    DateTime time;
    // A time that can't be parsed leaves the clock as it was, and the sign-in goes on.
    if (!DateTime::ParseExact(serverTime, "yyyy/MM/dd HH:mm:ss", time)) return;
    TimeUtils::SyncServerTime(time);
    DataSyncUtils::TakeServerTime(TimeUtils::StableServerTime);
}

void SignIn::Begin() {
    // Makes older requests outdated and removes a planned retry, which would otherwise start a
    // second attempt beside this one.
    Cancel();
    const LOGIN_TYPE way = CurrentWay();
    ++onTheWay;
    // Has to run exactly once for an answer, since it also lowers `onTheWay`. If attempt 3 is
    // still out when attempt 4 begins, the late answer to 3 takes the count from 2 to 1 and is
    // then dropped.
    const auto counts = [this, way, number = attempt] {
        --onTheWay;
        return number == attempt && way == CurrentWay();
    };
    Ask(
        this, QuestionFor(way),
        [this, way, counts](const APILoginResult& reply) {
            if (counts()) OnReply(way, reply);
        },
        [this, way, counts](const APIFailure& failure) {
            if (counts()) OnFailed(way, failure);
        });
}

void SignIn::Cancel() {
    ++attempt;
    dueAt.reset();
}

void SignIn::Step() {
    if (!dueAt || Clock::Real() < *dueAt) return;
    // After a wait the server may again ask for one change that is tried at once.
    isAnew = false;
    Begin();
}

/// The player has chosen that very save already, and the server doesn't know yet.
static bool IsTaken(const APILoginResult& reply) {
    return !SyncTakenSave().empty() && reply.lastTimeSync == SyncTakenSave() && reply.userId == SyncUserId();
}

void SignIn::OnReply(LOGIN_TYPE way, APILoginResult reply) {
    if (IsTaken(reply)) reply.showChoicePopup = 0;
    // Keeps its own copy of the reply, because the player may take a while to choose.
    const auto settle = [way, reply] { StoreAccount(way, reply); };
    // A forced push outweighs a pull: with both set, the save of this device stays and goes out
    // whole.
    const bool mustChoose = reply.showChoicePopup == 1, mustPull = reply.needPull == 1 && reply.needForcePush != 1;
    // Without a save to choose or to take, going on would put this one over it.
    if (reply.userId <= 0 || ((mustChoose || mustPull) && !DataSyncUtils::IsSave(reply.allDatas)))
        return OnUnanswered(way);
    if (!IsCloud(way)) retries.Reset();
    isAnew = false;
    SyncClock(reply.serverTime);
    if (mustChoose) {
        // Listeners hear of the sign-in before the choice is made. The present holds back, as
        // SignInGift::Open returns false while `showChoicePopup` is 1.
        if (IsCloud(way)) EventManager::RaiseAfterLoginEvent(&reply, true);
        return askWhichSave(reply, settle);
    }
    if (reply.needForcePush == 1) SetSyncAllDatas(1);
    // Comes before `settle`, so a save that can't be taken leaves the old account stored and the
    // sign-in is tried later.
    if (mustPull && !takeServersSave(reply)) return OnUnanswered(way);
    settle();
    onSignedIn(reply, IsCloud(way));
}

void SignIn::OnFailed(LOGIN_TYPE way, const APIFailure& failure) {
    if (!failure.IsRefused()) return OnUnanswered(way);
    const auto reply = RefusedWith<APILoginResult>(failure);
    if (!IsCloud(way)) retries.Reset();
    // By the device a new device id is made; with a social account the user id is set to 0, so
    // that the next request no longer names the old user.
    if (!IsCloud(way) && reply.needCreateNewDeviceId == 1)
        TryAnew(CreateNewDeviceID);
    else if (IsCloud(way) && reply.reloginAsNew == 1)
        TryAnew([] { SetSyncUserId(0); });
    else
        TryLater();
}

void SignIn::TryAnew(const Action& change) {
    // The first refusal sets the flag and begins again at once. A second one in a row finds it set
    // and waits, which prevents an endless loop of requests.
    if (std::exchange(isAnew, true)) return TryLater();
    change();
    Begin();
}

void SignIn::OnUnanswered(LOGIN_TYPE way) {
    TryLater();
    // The null reply tells the screens that the social sign-in has failed for now, though a retry
    // is already planned.
    if (IsCloud(way)) EventManager::RaiseAfterLoginEvent(nullptr, true);
}

void SignIn::TryLater() { dueAt = Clock::Real() + retries.Next(); }
