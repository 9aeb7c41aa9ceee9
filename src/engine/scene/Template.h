#pragma once

#include <memory>
#include <string>
#include <vector>

#include "scene/Binding.h"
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

/// The templates that stand inside a layout, on the object in which they stand there. Others reach them as
/// `Child<Template>`.
class Items final : public Component {
public:
    void Add(std::string itemName, std::shared_ptr<Template> item) {
        list.all.emplace_back(std::move(itemName), std::move(item));
    }
    /// None when there is no such item here.
    Template* Named(std::string_view itemName) const;
    const auto& All() const { return list.all; }

private:
    struct List final : Binding {
        using Binding::Binding;
        void Read(std::string_view) override {}
        void CopyFrom(const Binding& original) override { all = static_cast<const List&>(original).all; }
        std::vector<std::pair<std::string, std::shared_ptr<Template>>> all;
    } list{this, "items"};
};

}  // namespace engine
