#pragma once

#include "scene/Template.h"
#include "skeleton/Skeleton.h"

namespace engine {

/// Makes one object of the skeleton's size, standing on its pivot, that shows the skeleton.
class SkeletonTemplate final : public Template {
public:
    explicit SkeletonTemplate(SkeletonPtr shown) : Template(shown->name), skeleton(std::move(shown)) {}

    std::vector<std::unique_ptr<SceneObject>> Build() const override;

private:
    SkeletonPtr skeleton;
};

}  // namespace engine
