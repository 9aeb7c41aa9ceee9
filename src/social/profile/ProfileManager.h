#pragma once

#include <string>

#include "engine/draw/Sprite.h"
#include "engine/scene/Singleton.h"

/// Looks up the faces among which players choose.
class ProfileManager final : public Singleton<ProfileManager> {
public:
    /// None when there is no face of that name.
    SpritePtr GetAvatarSprite(const std::string& name) const;
    /// The photo of a linked account doesn't come with the game.
    SpritePtr GetFaceBookAvatar() const { return {}; }
};
