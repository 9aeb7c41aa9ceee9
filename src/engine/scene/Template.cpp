/*
 * Builds a tree and plants it in the current world, handing back the first root even when there
 * are several, and finds nested templates by a linear search in which the first match wins.
 */
#include "scene/Template.h"

#include "base/Error.h"
#include "scene/World.h"

namespace engine {

Ref<SceneObject> Template::Make(const Ref<SceneObject>& parent) const {
    const auto roots = World::Current().Plant(Build(), parent.Get(), name);
    if (roots.empty()) throw Error(name + " has no objects");
    return roots.front();
}

Template* Items::Named(std::string_view itemName) const {
    for (const auto& [name, item] : list.all)
        if (name == itemName) return item.get();
    return nullptr;
}

}  // namespace engine
