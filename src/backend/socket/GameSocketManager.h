#pragma once

#include <memory>
#include <string>

#include "engine/net/SocketIo.h"
#include "engine/scene/Singleton.h"

struct APILoginResult;
struct MessageData;
struct TeamData;

/// The one connection to the server of the player's team: chat lines, requests for lives and boosters, and the help
/// that is given. What arrives goes on as an event of `EventManager`.
class GameSocketManager final : public SingletonPersistent<GameSocketManager> {
public:
    /// Connects anew.
    void InitSocket();
    /// Tells the server that the player goes; the connection stays open.
    void DisconnectSocket();
    /// The connection stays, and nobody hears of it.
    void ShutDownAllEvents();
    void CloseSocket();
    /// What is sent without a connection is lost, so a screen asks first.
    bool IsConnected() const { return socialSocket && socialSocket->IsConnected(); }
    /// Counts them: what was sent over an earlier one may have got lost.
    int Connection() const { return connection; }

    void EmitSocket(const std::string& eventName, const JsonValue::Object& payload);
    void EmitTeamJoinTopic();
    void EmitTeamLeaveTopic();
    void EmitTeamGetCurrentMsg();
    void EmitGetUserRequestTime();
    void SendRequestHearts();
    void SendRequestBoost(int boostId);
    void AcceptRequestHeart(int requestId);
    void AcceptRequestBoost(int requestId);
    void SendChatMsg(const std::string& msg);

    void OnCreate() override;

private:
    void SayWhoIsThere();
    void SubscribeSocialEvent();
    /// Hears of the player's team, and no longer of the one before it.
    void NeedJoinOrLeaveTopic();

    std::unique_ptr<SocketIo> socialSocket;
    int connection = 0;
};
