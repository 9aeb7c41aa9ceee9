#pragma once

#include <functional>

#include "backend/client/Ask.h"
#include "backend/client/RetryWait.h"

struct APIPushDataResult;
struct ServerSave;

/// Brings what changes in the save to the server, every few seconds and one push at a time.
///
/// Nothing gets lost on the way: after a push that didn't arrive the next one carries the whole save, and unanswered
/// ones are tried again at growing intervals, until one is answered.
class PushLoop final : public Referable {
public:
    /// Another device has written the server's save; the player must choose. The loop has stopped.
    std::function<void(const ServerSave&)> onOtherDevice;
    /// The server doesn't know this device as the player's any more. The loop has stopped.
    std::function<void()> onSignedOut;

    /// The first push leaves at once. Does nothing while it runs.
    void Start();
    /// What is still on the way doesn't count any more, but if it fails the next push knows.
    void Stop() {
        Halt();
        retries.Reset();
    }
    bool IsRunning() const { return state != State::Stopped; }
    /// A push is on the way.
    bool IsBusy() const { return isOnTheWay; }
    /// To be called in each frame.
    void Step();

    /// Sends all that the server doesn't have yet, also while the loop is stopped, and says whether it has arrived.
    /// Several may ask at once.
    void SendRest(std::function<void(bool)> done);

private:
    enum class State { Stopped, Running, BackingOff };
    /// What a push has promised the server, to be struck off the list when it has arrived.
    struct Sent {
        int run;
        bool isWhole, isForced;
    };

    void Halt();
    void SignOut();
    bool Send();
    void OnAccepted(const Sent& sent, const APIPushDataResult& reply);
    void OnFailed(const Sent& sent, const APIFailure& failure);
    void OnRefused(const APIPushDataResult& reply);
    void GoOn();
    void BackOff();
    void GoOnWithRest();
    void EndRest(bool hasArrived);

    State state = State::Stopped;
    double dueAt = 0, period = 0;  // of the next push, in real time
    RetryWait retries;
    int run = 0;                // the loop has been stopped so often
    bool wasSignedOut = false;  // since the last push that was accepted
    bool mustSignIn = false;    // in place of the next push
    bool isOnTheWay = false;
    std::vector<std::function<void(bool)>> onRestSent;
};
