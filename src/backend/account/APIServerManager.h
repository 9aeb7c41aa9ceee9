#pragma once

#include <functional>

#include "backend/account/PushLoop.h"
#include "backend/account/SignIn.h"
#include "engine/scene/Singleton.h"

/// The player's account: every start signs the player in, every change of the save goes to the server, and a new device
/// brings everything back.
///
/// `SignIn` and `PushLoop` speak with the backend, `SaveChoice` with the player. What comes of it the game hears from
/// `EventManager`.
class APIServerManager final : public SingletonPersistent<APIServerManager> {
public:
    using Action = std::function<void()>;

    /// By the device, or by the social account that the player has connected.
    void DoLogin() { signIn.Begin(); }
    /// What the buttons for it call, in all screens.
    void LoginByFacebook();
    /// Goes on with the profile of a player who is signed in to the network: {"id", "name"}.
    void LoginFacebookCallBack(const JsonValue& profile);

    /// First the whole save is sent: without an answer the player stays signed in.
    void DoLogOut();
    /// What hasn't been sent is lost.
    void LogOutNow();

    /// Pushes, also when nothing has changed: only then the server says that another device has played since. Over with
    /// the answer, or after some seconds without one. If the player has to choose now, `MayTakeSave` is true, and
    /// whoever gives something waits until it isn't.
    Routine Push();

    void DoSyncAfterSeconds();
    void StopSyncAfterSeconds() { pushes.Stop(); }

    bool IsChooseData = false;  ///< the player is choosing between two saves
    /// Waits until there is a screen to ask on.
    Action doChooseDataCb;
    void InvokeDoChooseData();
    /// A save from the server may still take the place of this one, and with it what the player gets now.
    bool MayTakeSave() const { return MustChoose() || AwaitsAnswer(); }
    /// The server is to say whether, and not the player.
    bool AwaitsAnswer() const { return !MustChoose() && (signIn.IsBusy() || !DataLoginUtils::SyncTakenSave().empty()); }
    /// The player has an account, and this save stays: the account's presents belong into it.
    static bool IsSettled() { return DataLoginUtils::SyncUserId() != 0 && !Instance()->MayTakeSave(); }
    /// One of them may come by itself now.
    static bool HasRoomForPresent();
    /// Now, or when the next scene is there if the player is on the way to one.
    void ShowOnceCalm(Action ask);

    void OnCreate() override;
    void OnUpdate() override;

private:
    bool MustChoose() const { return IsChooseData || doChooseDataCb; }
    void OnSignedIn(const APILoginResult& reply, bool isCloud);
    void SendFriends();

    SignIn signIn;
    PushLoop pushes;
};
