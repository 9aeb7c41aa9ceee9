/*
 * Turns avatar ids, icon names and addresses into sprites, with a default where the lookup finds
 * none. Built-in pictures are handed over at once; those at an address come from a cache in memory
 * or else through IOUtils, and are then cached. Callers must be ready for their callback to run
 * twice, first with a built-in picture and then with the fetched one. Logging out empties the
 * cache.
 */
#include "social/profile/SocialResouces.h"

#include <algorithm>

#include "content/bundles/ResourceManager.h"
#include "content/pictures/Md5Utils.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "framework/core/EventManager.h"
#include "social/team/MemberData.h"
#include "social/team/SocialManager.h"

ENGINE_COMPONENT(SocialResouces);

void SocialResouces::OnStart() { EventManager::onLogoutEvent->Add(this, &SocialResouces::ClearAvatarCache); }

SpritePtr SocialResouces::GetTeamAvatarSprite(int avatarId) const {
    const auto& avatars = GameConfigManager::Instance()->tableSocialAvatar.config;
    const auto found = std::ranges::find(avatars, avatarId, &SocialAvatarData::id);
    return found == avatars.end() ? *defaultTeamAvatar : GetTeamAvatarSprite(found->icon);
}

SpritePtr SocialResouces::GetTeamAvatarSprite(const std::string& iconName) const {
    const SpritePtr sprite = ResourceManager::LoadTeamAvatarSprite(iconName);
    return sprite ? sprite : *defaultTeamAvatar;
}

SpritePtr SocialResouces::GetCurrentTeamAvatar() const {
    const auto social = SocialManager::Instance();
    // Both the manager and the team may be absent; either way the default is shown.
    return social && social->Team() ? GetTeamAvatarSprite(social->Team()->avatar_id) : *defaultTeamAvatar;
}

SpritePtr SocialResouces::GetProfileAvatarSprite(const std::string& name) const {
    const SpritePtr sprite = ResourceManager::LoadUserAvatarSprite(name);
    return sprite ? sprite : *defaultUserAvatar;
}

SpritePtr SocialResouces::LocalAvatar(int avatarId) const {
    const UserAvatarData* avatar = GameConfigManager::Instance()->tableUserAvatar.GetUserAvatarData(avatarId);
    return avatar ? GetProfileAvatarSprite(avatar->icon) : *defaultUserAvatar;
}

void SocialResouces::GetMemberAvatar(int avatarId, const std::string& avatarUrl, const OnSprite& onLoaded) {
    // From 0 upwards the id alone decides: one call, and the address is ignored.
    if (avatarId >= 0) return onLoaded(LocalAvatar(avatarId));
    // Avatar 1 is final for a player without an address, while avatar 0 fills the time until the
    // picture at the address is there.
    onLoaded(LocalAvatar(avatarUrl.empty() ? 1 : 0));
    if (!avatarUrl.empty()) LoadFaceBookOrGoogleAvatar(avatarUrl, onLoaded);
}

void SocialResouces::GetMemberAvatar(const MemberData& data, const OnSprite& onLoaded) {
    // With an id of 0 the address isn't tried: the negative avatar id is looked up as it is, which
    // gives the default picture unless the table has a row for it.
    if (data.id == 0 && data.avatar_id < 0) return onLoaded(LocalAvatar(data.avatar_id));
    GetMemberAvatar(data.avatar_id, data.avatar_url, onLoaded);
}

void SocialResouces::GetMyProfileAvatar(const OnSprite& onLoaded) {
    DataSocial& social = DataManager::GetDataModel().social;
    GetMemberAvatar(social.avatarId(), social.avatarUrl(), onLoaded);
}

void SocialResouces::LoadFaceBookOrGoogleAvatar(const std::string& avatarUrl, const OnSprite& onLoaded) {
    // The hash also serves as the file name below, which an address with its slashes couldn't.
    const std::string key = Md5Utils::CreateMD5Hash(avatarUrl);
    if (const auto known = dictUserProfileAvatars.find(key); known != dictUserProfileAvatars.end())
        return onLoaded(known->second);
    IOUtils::LoadPicture(*this, avatarUrl, IOUtils::USER_PROFILE_AVATAR() / (key + ".jpg"),
                         [this, key, onLoaded](const SpritePtr& sprite) {
                             CacheAvatarDict(key, sprite);
                             onLoaded(sprite);
                         });
}

void SocialResouces::CacheAvatarDict(const std::string& key, const SpritePtr& sprite) {
    // Once 50 pictures are kept, the next one empties the whole map and goes in alone. Those
    // thrown out go through IOUtils again when they are next asked for.
    if (dictUserProfileAvatars.size() >= 50) ClearAvatarCache();
    dictUserProfileAvatars[key] = sprite;
}
