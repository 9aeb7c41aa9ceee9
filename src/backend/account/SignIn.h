#pragma once

#include <functional>

#include "backend/client/Ask.h"
#include "backend/client/RetryWait.h"
#include "data/account/DataLoginUtils.h"

struct APILoginResult;

/// Signs the player in to the backend, as the stored login type says, and tries until it is answered.
///
/// Only the latest attempt counts, and only as long as the player hasn't changed the way to sign in: a late reply never
/// puts anybody back on another account.
class SignIn final : public Referable {
public:
    using Action = std::function<void()>;

    // The way on, for whoever owns this. The account is stored when the save is settled, never before.

    /// Replaces the save of this device by that of the server, if it can be read.
    std::function<bool(const APILoginResult&)> takeServersSave;
    /// `settle` stores the account; it is to be called after the player has chosen.
    std::function<void(const APILoginResult&, Action settle)> askWhichSave;
    std::function<void(const APILoginResult&, bool isCloud)> onSignedIn;

    void Begin();
    /// Forgets attempts that are on the way or still to come.
    void Cancel();
    /// To be called in each frame.
    void Step();
    /// An attempt is on the way.
    bool IsBusy() const { return onTheWay > 0; }

private:
    void OnReply(LOGIN_TYPE way, APILoginResult reply);
    void OnFailed(LOGIN_TYPE way, const APIFailure& failure);
    void OnUnanswered(LOGIN_TYPE way);
    void TryLater();
    /// At once, after the server has said what has to change first; but it may say so only once.
    void TryAnew(const Action& change);

    int attempt = 0, onTheWay = 0;
    bool isAnew = false;
    std::optional<double> dueAt;  // of the next one, in real time
    RetryWait retries;
};
