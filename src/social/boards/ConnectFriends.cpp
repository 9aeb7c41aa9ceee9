#include "backend/account/APIServerManager.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/ActionButton.h"
#include "framework/ui/Notices.h"
#include "framework/ui/TipText.h"

// What stands in the place of a list that only friends could fill.

/// Connects the player with the network where they are.
class ConnectFriends final : public Component {
    ActionButton btnConnectFB{this, "btnConnectFB", [] { APIServerManager::Instance()->LoginByFacebook(); }};
};
ENGINE_COMPONENT(ConnectFriends);

/// There are none. Inviting some is still to come.
class InviteFriends final : public Component {
    void OnClickBtnInvite() {
        if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
        TipText::Create(&btnInvite->Owner(), TipDirection::Up, "Social/coming_soon_msg");
    }
    ActionButton btnInvite{this, "btnInvite", &InviteFriends::OnClickBtnInvite};
};
ENGINE_COMPONENT(InviteFriends);
