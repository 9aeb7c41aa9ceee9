/*
 * Connects the attributes of a layout with the members of a component. A binding enters itself in
 * its owner's list when it is constructed, and ReadMember later searches that list for the name of
 * an attribute.
 */
#include "scene/Binding.h"

#include "scene/Template.h"

namespace engine {

// The owner's list holds this bare address, so a binding has to stay where it was constructed.
Binding::Binding(Component* owner, const char* memberName) : name(memberName) { owner->bindings.push_back(this); }

void ThrowMissingChild(const Component& owner, const std::string& path, const std::string& type) {
    throw Error(owner.Type().name + " on \"" + owner.Owner().Name() + "\" needs \"" + path + "\" (" + type + ")");
}

bool ReadMember(Component& component, std::string_view name, std::string_view text) {
    // Kept back until no other name has matched, so a member declared after the free attributes
    // still comes first.
    FreeAttributes* free = nullptr;
    for (Binding* binding : component.Bindings()) {
        if (auto* found = dynamic_cast<FreeAttributes*>(binding)) {
            free = found;
        } else if (binding->Name() == name) {
            binding->Read(text);
            return true;
        }
    }
    if (free) free->Read(name, text);
    return free != nullptr;
}

Template* Part<Template>::Below(const SceneObject& from, const std::string& path) {
    Template* found = nullptr;
    LevelByLevel(from, [&](const SceneObject& object) {
        const auto items = object.Get<Items>();
        return items && (found = items->Named(path));
    });
    return found;
}

void FreeAttributes::Read(std::string_view attribute, std::string_view text) { all.emplace_back(attribute, text); }
void FreeAttributes::CopyFrom(const Binding& original) { all = static_cast<const FreeAttributes&>(original).all; }

}  // namespace engine
