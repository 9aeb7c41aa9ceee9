/*
 * Runs the team connection from the login, save and team events that OnCreate listens to.
 * InitSocket opens a socket, its connect handler introduces the player with SayWhoIsThere, and
 * only an answer with status 0 lets SubscribeSocialEvent attach the handlers of teamReplies and
 * look after the team's topic. Whatever is sent goes through EmitSocket, which drops it while
 * there is no socket; the results come back through teamReplies.
 */
#include "backend/socket/GameSocketManager.h"

#include "backend/client/APIConstants.h"
#include "backend/socket/MessageData.h"
#include "backend/socket/TeamReplies.h"
#include "data/account/DataLoginUtils.h"
#include "data/stores/DataManager.h"
#include "engine/input/Device.h"
#include "framework/core/EventManager.h"
#include "social/team/SocialManager.h"

ENGINE_COMPONENT(GameSocketManager);

void GameSocketManager::OnCreate() {
    SingletonPersistent::OnCreate();
    EventManager::onBeforeLoginEvent->Add(this, &GameSocketManager::DisconnectSocket);
    EventManager::onAfterLoginEvent->Add(this, [this](const APILoginResult* result, bool) {
        // A login without a result opens nothing.
        if (result) InitSocket();
    });
    // The goodbye is sent first; then the handlers go, so that no late reply is booked on another
    // save before InitSocket connects anew.
    EventManager::onBeforeChooseDataEvent->Add(this, [this] {
        DisconnectSocket();
        ShutDownAllEvents();
    });
    EventManager::onAfterChooseDataEvent->Add(this, &GameSocketManager::InitSocket);
    EventManager::onTeamDataEvent->Add(this, [this](const TeamData*, const TeamData*) { NeedJoinOrLeaveTopic(); });
}

void GameSocketManager::InitSocket() {
    // The old socket goes before the address is looked at, so without an address the game is left
    // with no connection at all.
    socialSocket.reset();
    if (APIConstants::API_SOCKET_URL->empty()) return;
    socialSocket = std::make_unique<SocketIo>(APIConstants::API_SOCKET_URL, SocketIo::Options{.reconnectDelay = 2});
    socialSocket->On("connect", [this](const JsonValue&) { SayWhoIsThere(); });
    socialSocket->On("user_connect_socket_result", [this](const JsonValue& reply) {
        if (reply["status"] == JsonValue(0))
            SubscribeSocialEvent();
        else
            Log::Warning("The team's server refuses the player: " + ToText(reply));
    });
    // Opened last, with both handlers in place, so that the first connect can't be missed.
    socialSocket->Open();
}

void GameSocketManager::ShutDownAllEvents() {
    // This takes the connect handler too, so a reconnect no longer introduces the player until
    // InitSocket has run.
    if (socialSocket) socialSocket->OffAll();
}

void GameSocketManager::CloseSocket() {
    if (socialSocket) socialSocket->Close();
}

void GameSocketManager::EmitSocket(const std::string& eventName, const JsonValue::Object& payload) {
    if (socialSocket) socialSocket->Emit(eventName, ToText(payload));
}

void GameSocketManager::SayWhoIsThere() {
    ++connection;
    EmitSocket("user_connect_socket", {{"login_type", DataLoginUtils::SyncLoginType()},
                                       {"username", DataLoginUtils::GetUserName()},
                                       {"user_id", DataLoginUtils::SyncUserId()},
                                       {"device_id", DataLoginUtils::GetDeviceID()},
                                       {"client_type", Device::Platform()},
                                       {"client_version", Device::Version()}});
}

void GameSocketManager::DisconnectSocket() {
    const auto social = SocialManager::Instance();
    // A player without a team sends no goodbye; without a SocialManager it is sent all the same.
    if (social && !social->Team()) return;
    EmitSocket("user_disconnect_socket", {{"login_type", DataLoginUtils::SyncLoginType()},
                                          {"username", DataLoginUtils::SyncUserName()},
                                          {"user_id", DataLoginUtils::SyncUserId()},
                                          {"device_id", DataLoginUtils::GetDeviceID()}});
}

void GameSocketManager::SubscribeSocialEvent() {
    // bind_front puts the event's name before the reply, so one handler can serve several events
    // and still name the right one in the log.
    for (const auto& [event, hear] : teamReplies) socialSocket->On(event, std::bind_front(hear, event));
    NeedJoinOrLeaveTopic();
    EventManager::RaiseTeamSocketEvent();
}

void GameSocketManager::NeedJoinOrLeaveTopic() {
    const auto social = SocialManager::Instance();
    if (!social) return;
    const auto& [now, before] = std::tie(social->Team(), social->PreviousTeam());
    if (social->IsJoinTeam()) EmitTeamJoinTopic();
    // Moving from team 7 to team 9 leaves 7, while a change within team 7 leaves nothing. A former
    // team whose join_status isn't 0 is passed over.
    if (before && before->join_status == 0 && (!now || now->id != before->id)) EmitTeamLeaveTopic();
}

// Without a team the server is sent the id 0.
static JsonValue IdOf(const std::optional<TeamData>& team) { return team ? team->id : 0; }
static JsonValue MyTeam() { return IdOf(SocialManager::Instance()->Team()); }

void GameSocketManager::EmitTeamJoinTopic() { EmitSocket("team_join_topic", {{"team_id", MyTeam()}}); }
void GameSocketManager::EmitTeamLeaveTopic() {
    EmitSocket("team_leave_topic", {{"team_id", IdOf(SocialManager::Instance()->PreviousTeam())}});
}
void GameSocketManager::EmitTeamGetCurrentMsg() { EmitSocket("team_get_current_message", {{"team_id", MyTeam()}}); }
void GameSocketManager::EmitGetUserRequestTime() { EmitSocket("team_user_request_time", {{"team_id", MyTeam()}}); }
// Its result makes AskRequestTime fetch the request times anew, as after SendRequestBoost.
void GameSocketManager::SendRequestHearts() { EmitSocket("team_send_request_heart", {{"team_id", MyTeam()}}); }
void GameSocketManager::SendRequestBoost(int boostId) {
    EmitSocket("team_send_request_boost", {{"team_id", MyTeam()}, {"boost_id", boostId}});
}
// Books nothing yet: HearOfHelp adds the coins when the server's result says that the help went
// through.
void GameSocketManager::AcceptRequestHeart(int requestId) {
    EmitSocket("team_accept_request_heart", {{"team_id", MyTeam()}, {"request_id", requestId}});
}
void GameSocketManager::AcceptRequestBoost(int requestId) {
    EmitSocket("team_accept_request_boost", {{"team_id", MyTeam()}, {"request_id", requestId}});
}

void GameSocketManager::SendChatMsg(const std::string& msg) {
    DataSocial& social = DataManager::GetDataModel().social;
    EmitSocket("team_chat_send_message", {{"team_id", MyTeam()},
                                          {"request_type", static_cast<int>(MESSAGE_TYPE::CHAT)},
                                          {"user_id", DataLoginUtils::SyncUserId()},
                                          {"fullname", DataLoginUtils::SyncFullName()},
                                          {"avatar_id", social.avatarId()},
                                          {"avatar_url", social.avatarUrl()},
                                          {"msg", msg}});
}
