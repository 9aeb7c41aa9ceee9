#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Static.h"
#include "engine/time/DateTime.h"

struct APILoginResult;
struct MessageData;
struct TeamData;

/// What happens to the player's account and team, for all who care: `EventManager::onLogoutEvent->Add(this,
/// &Screen::OnLogout)`. Whoever makes it happen calls the function that follows the event.
namespace EventManager {

// The account

inline Static<Event<>> onBeforeLoginEvent;
inline void RaiseBeforeLoginEvent() { onBeforeLoginEvent->Raise(); }

/// The reply is absent when the sign-in failed. `loginCloud` tells a sign-in with a social account.
inline Static<Event<const APILoginResult*, bool>> onAfterLoginEvent;
inline void RaiseAfterLoginEvent(const APILoginResult* result, bool loginCloud) {
    onAfterLoginEvent->Raise(result, loginCloud);
}

/// The server holds other progress than this device, and the player is going to choose between them.
inline Static<Event<>> onBeforeChooseDataEvent;
inline void RaiseBeforeChooseDataEvent() { onBeforeChooseDataEvent->Raise(); }

/// The chosen progress is in place.
inline Static<Event<>> onAfterChooseDataEvent;
inline void RaiseAfterChooseDataEvent() { onAfterChooseDataEvent->Raise(); }

inline Static<Event<>> onLogoutEvent;
inline void RaiseLogoutEvent() { onLogoutEvent->Raise(); }

inline Static<Event<>> onUserChangeProfile;
inline void RaiseOnUserChangeProfileEvent() { onUserChangeProfile->Raise(); }

// The player's team

/// From the old team to the new one; both are absent when loading it failed.
inline Static<Event<const TeamData*, const TeamData*>> onTeamDataEvent;
inline void RaiseTeamDataEvent(const TeamData* oldData, const TeamData* newData) {
    onTeamDataEvent->Raise(oldData, newData);
}

inline Static<Event<>> onTeamEditEvent;
inline void RaiseOnTeamEditEvent() { onTeamEditEvent->Raise(); }

/// Whether the team that the player asked to join said yes.
inline Static<Event<bool>> onAcceptOrRejectEvent;
inline void RaiseAcceptOrRejectEvent(bool accept) { onAcceptOrRejectEvent->Raise(accept); }

/// The team can be heard, from now on or again: what was said meanwhile has to be asked for.
inline Static<Event<>> onTeamSocketEvent;
inline void RaiseTeamSocketEvent() { onTeamSocketEvent->Raise(); }

/// All that the team's chat holds at the moment.
inline Static<Event<const std::vector<MessageData>&>> onGetChatCurrentMsgEvent;
inline void RaiseGetChatCurrentMsgEvent(const std::vector<MessageData>& datas) {
    onGetChatCurrentMsgEvent->Raise(datas);
}

/// A new message, or a request for help that has changed.
inline Static<Event<const MessageData&>> onNewMsgRecieveEvent;
inline void RaiseNewMsgRecieveEvent(const MessageData& datas) { onNewMsgRecieveEvent->Raise(datas); }

/// The ids of requests that are gone.
inline Static<Event<const std::vector<int>&>> onTeamHasRemoveEvent;
inline void RaiseTeamHasRemoveEvent(const std::vector<int>& datas) { onTeamHasRemoveEvent->Raise(datas); }

/// Somebody helped with this request.
inline Static<Event<const MessageData&>> onAcceptItemResultEvent;
inline void RaiseAcceptItemEvent(const MessageData& datas) { onAcceptItemResultEvent->Raise(datas); }

/// Until when the player can't ask for boosters and for lives, and the server's time.
inline Static<Event<DateTime, DateTime, DateTime>> onGetRequestTimeEvent;
inline void RaiseGetTimeRequestEvent(DateTime boostExpriedTime, DateTime heartExpriedTime, DateTime serverTime) {
    onGetRequestTimeEvent->Raise(boostExpriedTime, heartExpriedTime, serverTime);
}

}  // namespace EventManager
