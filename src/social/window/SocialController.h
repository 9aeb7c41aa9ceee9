#pragma once

#include "engine/scene/Singleton.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"
#include "social/window/SocialBtn.h"
#include "social/window/SocialTabController.h"

/// The window for all that players do together, with a tab for each: teams, friends and the chat. Who is in a team
/// finds other tabs there than who looks for one. `UIUtils::OpenSocial({SOCIAL_TAB::FRIENDS})` opens it on a tab.
class SocialController final : public Singleton<SocialController, UIPopWindows> {
public:
    /// Also a tab whose button is hidden; one that there isn't shows nothing.
    void OnClickBtnSocial(SOCIAL_TAB tab, const std::any& data = {});

    void OnCreate() override;
    void OnShow() override;

private:
    void ShowMembership();
    void OnTeamData();
    bool IsLookingForTeam() const;

    Child<SceneObject> objJoined{this, "objJoined"}, imgNotJoin{this, "imgNotJoin"};
    Child<Image> imgAvatar{this, "objJoined/imgAvatar"};
    Child<Text> txtTeamName{this, "objJoined/txtTeamName"};
    Child<SceneObject> btnChat{this, "btnChat"}, btnMyTeam{this, "btnMyTeam"};
    Child<SceneObject> btnCreateTeam{this, "btnCreateTeam"}, btnJoinTeam{this, "btnJoinTeam"};
    Children<SocialBtn> socialButtons{this, "socialButtons"};
    Children<SocialTabController> listSocialTab{this, "listSocialTab"};
};
