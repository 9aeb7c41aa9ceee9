/*
 * Copies the layout's tree for each screen, and arranges a branch on demand.
 */
#include "ui/Layout.h"

#include "scene/World.h"

namespace engine {

std::vector<std::unique_ptr<SceneObject>> Layout::Build() const {
    std::vector<std::unique_ptr<SceneObject>> copies;
    for (const auto& root : roots) copies.push_back(root->Copy());
    return copies;
}

void Layout::RebuildNow(const SceneObject& object) {
    World& world = World::Current();
    // All are asked for first, so that one call to Arrange takes them together.
    for (const auto& component : object.AllBelow<Component>())
        if (auto* arranger = dynamic_cast<Arranger*>(component.Get())) world.AskForArrange(*arranger);
    world.Arrange();
}

}  // namespace engine
