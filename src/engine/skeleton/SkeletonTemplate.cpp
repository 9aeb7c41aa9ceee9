/*
 * Builds a single object without life, sized like the skeleton and with its pivot in the middle of
 * the width, and attaches a view that shares the skeleton with this template.
 */
#include "skeleton/SkeletonTemplate.h"

#include "skeleton/SkeletonView.h"

namespace engine {

std::vector<std::unique_ptr<SceneObject>> SkeletonTemplate::Build() const {
    std::vector<std::unique_ptr<SceneObject>> roots;
    SceneObject& object = *roots.emplace_back(std::make_unique<SceneObject>(Name()));
    object.SetPivot({0.5f, 0});
    object.SetSizeDelta(skeleton->size);
    static_cast<SkeletonView&>(object.Attach(ComponentType::Of<SkeletonView>())).SetSkeleton(skeleton);
    return roots;
}

}  // namespace engine
