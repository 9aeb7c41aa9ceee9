#include "scene/Template.h"

#include "scene/World.h"

namespace engine {

Ref<SceneObject> Template::Make(const Ref<SceneObject>& parent) const {
    return World::Current().Plant(Build(), parent.Get(), name).front();
}

}  // namespace engine
