#pragma once

#include <memory>
#include <string>
#include <vector>

#include "scene/SceneObject.h"

namespace engine {

/// A tree of objects that can be made again and again: a layout, a scene, or an item inside a layout.
class Template : public Referable {
public:
    explicit Template(std::string templateName) : name(std::move(templateName)) {}

    const std::string& Name() const { return name; }
    /// Makes it and brings it to life inside the call. Throws when a member of a component finds no child.
    Ref<SceneObject> Make(const Ref<SceneObject>& parent = {}) const;

    /// The objects and components without life; a scene has several roots.
    virtual std::vector<std::unique_ptr<SceneObject>> Build() const = 0;

private:
    std::string name;
};

}  // namespace engine
