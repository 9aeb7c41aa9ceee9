#include "scene/Template.h"

#include "scene/World.h"

namespace engine {

Ref<SceneObject> Template::Make(const Ref<SceneObject>& parent) const {
    return World::Current().Plant(Build(), parent.Get(), name).front();
}

Template* Items::Named(std::string_view itemName) const {
    for (const auto& [name, item] : list.all)
        if (name == itemName) return item.get();
    return nullptr;
}

}  // namespace engine
