/*
 * Searches the scene's markers for a configured name; the first match wins.
 */
#include "framework/ui/GetWorldPos.h"

#include "engine/scene/Scenes.h"

ENGINE_COMPONENT(GetWorldPos);

Ref<SceneObject> GetWorldPos::Find(std::string_view name) {
    for (const Ref<GetWorldPos>& anchor : Scenes::FindAll<GetWorldPos>())
        if (*anchor->ConfigureName == name) return &anchor->Owner();
    return {};
}

Vec2 GetWorldPos::Of(std::string_view name) {
    const Ref<SceneObject> marked = Find(name);
    // A marker at zero gives the same result as no marker; `Find` tells them apart.
    return marked ? marked->Position() : Vec2();
}
