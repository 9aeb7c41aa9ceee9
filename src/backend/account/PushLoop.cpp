/*
 * Pushes the save to the server from a timer that Step checks. Send builds the payload and asks,
 * and the answer ends in OnAccepted or OnFailed, which settle the stored sync flags, pick the next
 * interval and answer whoever waits in SendRest. `isOnTheWay` keeps a second push from leaving,
 * and `run` tells answers of the current run from those sent before a halt.
 */
#include "backend/account/PushLoop.h"

#include "backend/account/APIPushDataResult.h"
#include "backend/client/APIConstants.h"
#include "backend/client/APIOperations.h"
#include "data/account/DataLoginUtils.h"
#include "data/sync/DataSyncUtils.h"
#include "engine/storage/Settings.h"
#include "engine/time/Clock.h"
#include "framework/core/InternetManager.h"

using namespace DataLoginUtils;

static bool HasAccount() { return SyncLoginType() != static_cast<int>(LOGIN_TYPE::NONE) && SyncUserId() != 0; }
// Before there is an InternetManager the device counts as online.
static bool IsOffline() { return InternetManager::IsInstanced() && !InternetManager::HasInternet(); }
static bool HasRest() { return SyncForceLastDeviceId() == 1 || SyncAllDatas() == 1 || DataSyncUtils::IsNeedSync(); }

void PushLoop::Start() {
    // Without this a second call would make a push due at once and cut a back-off short.
    if (IsRunning()) return;
    state = State::Running;
    period = *APIConstants::DEFAULT_TIME_SCHEDULE;
    dueAt = Clock::Real();
}

void PushLoop::Halt() {
    // A push that is still on the way carries the old number, so its answer can't change the state
    // of the next run.
    ++run;
    state = State::Stopped;
    mustSignIn = false;
}

void PushLoop::Step() {
    if (!IsRunning() || Clock::Real() < dueAt) return;
    // Comes after the check of the time, so a repeated sign-out waits for the interval that
    // OnRefused has set.
    if (mustSignIn) return SignOut();
    // Set before the checks below, so a loop without an account or without changes looks again
    // after one period and not in the next frame.
    dueAt = Clock::Real() + period;
    if (isOnTheWay || !HasAccount()) return;
    if (IsOffline())
        SetSyncAllDatas(1);
    else if (HasRest())
        Send();
}

/// False when nothing can leave now; the whole save follows later.
bool PushLoop::Send() {
    const bool isForced = SyncForceLastDeviceId() == 1;
    const Sent sent{run, isForced || SyncAllDatas() == 1, isForced};
    std::string payload;  // an empty one isn't complete
    Fenced([&] { payload = sent.isWhole ? DataSyncUtils::ToJson(isForced) : DataSyncUtils::ToJsonLite(); });
    // The server never knows of something that the end of the program could take from here.
    if (payload.empty() || !Fenced(Settings::Flush)) {
        Log::Error("The save can't be sent");
        SetSyncAllDatas(1);
        return false;
    }
    // These fields go along with a forced push and are left out of any other.
    const auto ifForced = [&](std::string text) { return isForced ? std::optional(std::move(text)) : std::nullopt; };
    isOnTheWay = true;
    const std::string taken = SyncTakenSave();
    Ask(
        this,
        APIPushData(payload, SyncLastTime(), isForced, ifForced(ClientDataToJson()), ifForced(BasicDataToJson()),
                    taken.empty() ? std::nullopt : ifForced(taken)),
        [this, sent](const APIPushDataResult& reply) { OnAccepted(sent, reply); },
        [this, sent](const APIFailure& failure) { OnFailed(sent, failure); });
    // Cleared now and not when the reply comes, so that changes made in between still count as
    // unsent. If the push fails, OnFailed asks for the whole save instead.
    DataSyncUtils::ClearSyncDatas(sent.isWhole && !isForced);
    return true;
}

void PushLoop::OnAccepted(const Sent& sent, const APIPushDataResult& reply) {
    isOnTheWay = wasSignedOut = mustSignIn = false;
    // If a push left in run 4 and Halt has made it 5, the stored flags stay as they are for the
    // next push.
    if (sent.run == run) {
        if (sent.isForced) {
            SetSyncForceLastDeviceId(0);
            SetSyncTakenSave("");
        }
        if (sent.isWhole) SetSyncAllDatas(0);
        SetSyncLastTime(reply.lastTimeSync);
        if (!DataSyncUtils::IsNeedSync()) DataSyncUtils::SetHasUnsent(false);
        GoOn();
    }
    // Also for a push of an earlier run, since callers of SendRest still wait. If something has
    // changed meanwhile, another push leaves before they hear of success.
    GoOnWithRest();
}

void PushLoop::OnFailed(const Sent& sent, const APIFailure& failure) {
    isOnTheWay = false;
    // Holds for an earlier run too: Send has already cleared the single changes, so the whole save
    // has to make up for them.
    SetSyncAllDatas(1);
    if (sent.run == run) {
        // With one of these statuses the loop backs off. Another one that isn't a refusal, such as
        // 500, counts as an answer and keeps the usual interval.
        constexpr long unanswered[] = {0, 404, 408, 502, 504};
        if (failure.IsRefused())
            OnRefused(RefusedWith<APIPushDataResult>(failure));
        else if (std::ranges::find(unanswered, failure.status) != std::end(unanswered))
            BackOff();
        else
            GoOn();
    }
    EndRest(false);
}

void PushLoop::OnRefused(const APIPushDataResult& reply) {
    if (reply.showChoicePopup == 1) {
        if (!DataSyncUtils::IsSave(reply.allDatas)) return BackOff();  // there is nothing to choose
        Stop();
        onOtherDevice(reply);
    } else if (reply.needReLogin == 1) {
        // The first such refusal signs out at once. A second one, with no accepted push in
        // between, finds the flag set and waits for the next due time.
        if (!std::exchange(wasSignedOut, true)) return SignOut();
        BackOff();  // the last sign-in didn't help, and the next one may not either
        mustSignIn = true;
    } else {
        GoOn();
    }
}

void PushLoop::SignOut() {
    // Halt and not Stop, so the retry intervals go on growing if the next sign-in doesn't help
    // either.
    Halt();
    onSignedOut();
}

/// The server answers, so the intervals are the usual ones.
void PushLoop::GoOn() {
    retries.Reset();
    if (state != State::BackingOff) return;
    // Start returns early unless the state is Stopped. It makes the push due now, and the period
    // is added after it: at 100 with a period of 5, the next push is due at 105.
    state = State::Stopped;
    Start();
    dueAt += period;
}

void PushLoop::BackOff() {
    // SendRest can push while the loop is stopped, and a failure of that push must not set the
    // loop going.
    if (!IsRunning()) return;
    state = State::BackingOff;
    period = retries.Next();  // also after a push that can't leave because the device is offline
    dueAt = Clock::Real() + period;
}

void PushLoop::SendRest(std::function<void(bool)> done) {
    onRestSent.push_back(std::move(done));
    GoOnWithRest();
}

void PushLoop::GoOnWithRest() {
    // With a push on the way the callers stay in the list until its answer comes.
    if (onRestSent.empty() || isOnTheWay) return;
    if (!HasRest())
        EndRest(true);
    else if (!HasAccount() || IsOffline() || !Send())
        EndRest(false);
}

void PushLoop::EndRest(bool hasArrived) {
    // The list is emptied before the calls, so a callback may call SendRest again without changing
    // what is being walked through.
    for (const auto& done : std::exchange(onRestSent, {})) done(hasArrived);
}
