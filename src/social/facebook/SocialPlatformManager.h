#pragma once

#include "engine/scene/Singleton.h"

/// Begins the work with the social network when the game starts, and forgets its friends with the account.
class SocialPlatformManager final : public SingletonPersistent<SocialPlatformManager> {
public:
    void OnCreate() override;
};
