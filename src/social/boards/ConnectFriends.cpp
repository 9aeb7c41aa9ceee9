#include "backend/account/APIServerManager.h"
#include "framework/ui/ActionButton.h"

/// In the place of what only friends could fill: connects the player with the network where they are.
class ConnectFriends final : public Component {
    ActionButton btnConnectFB{this, "btnConnectFB", [] { APIServerManager::Instance()->LoginByFacebook(); }};
};
ENGINE_COMPONENT(ConnectFriends);
