/*
 * Carries out what a component asks of the world around it, and keeps the register of component
 * classes. Switching and routines go through the current World; the register is filled by
 * ENGINE_COMPONENT and searched by Named.
 */
#include "scene/Component.h"

#include <map>

#include "base/Log.h"
#include "scene/SceneObject.h"
#include "scene/World.h"

namespace engine {

void Component::SetEnabled(bool on) {
    if (enabled == on) return;
    enabled = on;
    if (owner && owner->IsShown()) World::Current().Wake(*this);
}

RoutineHandle Component::Run(Routine routine) {
    RoutineHandle handle;
    Run(handle, std::move(routine));
    return handle;
}

void Component::Run(RoutineHandle& handle, Routine routine) {
    // Emptied before the check, so a refused start leaves a handle that reports nothing running.
    handle = {};
    if (IsDestroyed() || !owner->IsShown()) {
        Log::Error("A routine of " + type->name + " can't start, since \"" + owner->Name() +
                   "\" is hidden or destroyed");
        return;
    }
    hasRun = true;
    World::Current().routines.Start(*this, std::move(routine), handle);
}

void Component::Stop(RoutineHandle& handle) {
    if (const auto run = handle.run.lock()) run->Stop();
    handle = {};
}

void Component::StopRoutines() {
    if (hasRun) World::Current().routines.StopAll(*this);
}

// Made on first use, because classes register from static initialisers in other .cpp files, whose
// order isn't fixed.
static std::map<std::string, const ComponentType*, std::less<>>& Known() {
    static std::map<std::string, const ComponentType*, std::less<>> known;
    return known;
}

const ComponentType* ComponentType::Named(std::string_view name) {
    const auto found = Known().find(name);
    return found == Known().end() ? nullptr : found->second;
}

std::vector<std::string_view> ComponentType::Names() {
    std::vector<std::string_view> names;
    for (const auto& [name, type] : Known()) names.push_back(name);
    return names;
}

// What follows the last colon counts: "game::Shop" is entered as "Shop". Of two classes with the
// same short name the first stays. The constant result lets the macro make this call an
// initialiser.
bool ComponentType::Register(const char* name, const ComponentType& type) {
    const std::string_view full = name;
    const std::size_t colon = full.rfind(':');
    const std::string_view own = colon == full.npos ? full : full.substr(colon + 1);
    if (!Known().emplace(own, &type).second) Log::Error("Two component classes are called " + std::string(own));
    return true;
}

}  // namespace engine
