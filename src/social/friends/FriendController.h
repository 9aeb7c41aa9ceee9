#pragma once

#include <functional>

#include "engine/ui/LoopList.h"
#include "framework/ui/ActionButton.h"
#include "framework/ui/UIConstants.h"
#include "social/window/SocialTabController.h"

/// The friends who play, by their stars, and the ways to give each other lives.
class FriendController final : public SocialTabController {
public:
    void Init(const std::any& data) override;

    void OnCreate() override;

private:
    /// Tells by dots who waits for the player.
    void UpdateNotes();
    /// The friends, or what stands in their place.
    void ShowFriends();
    /// After a sign-in to the network, if it has forgotten the player. Somebody else there goes on with his own
    /// account.
    void CheckLoginFaceBookStatus(std::function<void()> onSignedIn);
    void Open(const char* popup);

    Child<LoopList> scrollRect{this, "scrollRect"};
    Child<SceneObject> loading{this, "loading"}, rootBtn{this, "rootBtn"};
    Child<SceneObject> connectFBMsg{this, "connectFBMsg"}, inviteFriendMsg{this, "inviteFriendMsg"};
    Child<SceneObject> noInternetMsg{this, "noInternetMsg"};
    Child<SceneObject> acceptHeartNote{this, "acceptHeartNote"}, sendHeartNote{this, "sendHeartNote"};
    ActionButton btnAsk{this, "btnAsk", [this] { Open(UIConstants::UIAskHeart); }};
    ActionButton btnSend{this, "btnSend", [this] { Open(UIConstants::UISendHeart); }};
    ActionButton btnAccept{this, "btnAccept", [this] { Open(UIConstants::UIAcceptHeart); }};

    bool waits = false;  // for friends that may still come
    RoutineHandle patience;
};
