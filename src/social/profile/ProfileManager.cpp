/*
 * Finds an avatar's sprite by its name, by passing the request on to ResourceManager.
 */
#include "social/profile/ProfileManager.h"

#include "content/bundles/ResourceManager.h"

ENGINE_COMPONENT(ProfileManager);

SpritePtr ProfileManager::GetAvatarSprite(const std::string& name) const {
    return ResourceManager::LoadUserAvatarSprite(name);
}
