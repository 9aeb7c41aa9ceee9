#pragma once

#include "content/pictures/IOUtils.h"
#include "engine/scene/Singleton.h"

struct MemberData;

/// Gives every screen the pictures of players and teams: those that come with the game, and those of linked accounts,
/// which are fetched once and then kept. What can't be found is shown as a default picture.
class SocialResouces final : public SingletonPersistent<SocialResouces> {
public:
    using OnSprite = IOUtils::OnSprite;

    const SpritePtr& GetDefaultTeamAvatar() const { return *defaultTeamAvatar; }
    const SpritePtr& GetDefaultUserAvatar() const { return *defaultUserAvatar; }

    SpritePtr GetTeamAvatarSprite(int avatarId) const;
    SpritePtr GetTeamAvatarSprite(const std::string& iconName) const;
    /// That of the player's own team.
    SpritePtr GetCurrentTeamAvatar() const;
    SpritePtr GetProfileAvatarSprite(const std::string& name) const;

    /// A negative id stands for the picture at the address: a built-in one is given at once, and the right one when it
    /// is there.
    void GetMemberAvatar(int avatarId, const std::string& avatarUrl, const OnSprite& onLoaded);
    void GetMemberAvatar(const MemberData& data, const OnSprite& onLoaded);
    void GetMyProfileAvatar(const OnSprite& onLoaded);
    /// Only the picture at the address; not called when there is none.
    void LoadFaceBookOrGoogleAvatar(const std::string& avatarUrl, const OnSprite& onLoaded);

    void OnStart() override;

private:
    SpritePtr LocalAvatar(int avatarId) const;
    void CacheAvatarDict(const std::string& key, const SpritePtr& sprite);
    void ClearAvatarCache() { dictUserProfileAvatars.clear(); }

    Field<SpritePtr> defaultTeamAvatar{this, "defaultTeamAvatar"}, defaultUserAvatar{this, "defaultUserAvatar"};
    std::map<std::string, SpritePtr> dictUserProfileAvatars;  // by the hash of the address
};
