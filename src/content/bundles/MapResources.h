#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/Singleton.h"

/// The icons of what a level of the map asks for.
class MapResources final : public Singleton<MapResources> {
public:
    Field<SpritePtr> spriteLevelCoin{this, "spriteLevelCoin"}, spriteLevelRushHour{this, "spriteLevelRushHour"};
    Field<SpritePtr> spriteNoBurnt{this, "spriteNoBurnt"}, spriteNoCusLeave{this, "spriteNoCusLeave"};
    Field<SpritePtr> spriteNoTrash{this, "spriteNoTrash"};
};
