#pragma once

#include <memory>
#include <string>

#include "engine/base/Error.h"
#include "engine/draw/Sprite.h"

namespace Korvane {

/// Holds an atlas for those who take pictures from it by name, and lets all of them lose it at once.
class AtlasHub {
public:
    explicit AtlasHub(std::shared_ptr<const SpriteAtlas> wrapped) : atlas(std::move(wrapped)) {
        if (!atlas) throw Error("Atlas null!");
    }
    /// None when there is no such sprite.
    SpritePtr GetSprite(const std::string& name) const { return atlas ? atlas->Get(name) : nullptr; }
    void Dispose() { atlas.reset(); }

private:
    std::shared_ptr<const SpriteAtlas> atlas;
};

}  // namespace Korvane
