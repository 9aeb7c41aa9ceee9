#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/draw/Sprite.h"

/// The short way to the three atlases that the screens share: rewards and currencies, badges of teams, and faces of
/// players. All answer inside the call.
namespace ResourceManager {

using OnAtlas = std::function<void(const std::shared_ptr<const SpriteAtlas>&)>;

void LoadCommonAtlas(const OnAtlas& onLoaded);
void LoadTeamAvatarAtlas(const OnAtlas& onLoaded);
void LoadUserAvatarAtlas(const OnAtlas& onLoaded);

/// Calls back only when there is such a sprite.
void LoadSpriteFromCommonAtlas(const std::string& nameSprite, const std::function<void(const SpritePtr&)>& onLoaded);
// None when there is no such sprite.
SpritePtr LoadTeamAvatarSprite(const std::string& spriteName);
SpritePtr LoadUserAvatarSprite(const std::string& spriteName);

}  // namespace ResourceManager
