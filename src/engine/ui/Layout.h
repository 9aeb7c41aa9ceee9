#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "scene/Template.h"

namespace engine {

class Styles;
struct Markup;

/// A screen as its XML file describes it: objects, the components that drive them, and their looks by style.
///
/// The file is read once, into a tree that never lives; each screen made from it is a copy of that tree.
class Layout final : public Template {
public:
    /// What a layout refers to.
    struct Context {
        const Styles& styles;
        /// The layout that an `include` names. Throws when there is none.
        std::function<Markup(const std::string& name)> include;
    };

    /// Throws when something in it is unknown or makes no sense, with a line "file:line: what" for each.
    static std::shared_ptr<const Layout> Read(const std::string& name, const Markup& markup, const Context& context);

    std::vector<std::unique_ptr<SceneObject>> Build() const override;

    /// Brings boxes, grids and texts below the object to their sizes and places at once.
    static void RebuildNow(const SceneObject& object);

private:
    friend class LayoutReader;
    using Template::Template;

    std::vector<std::unique_ptr<SceneObject>> roots;
};

}  // namespace engine
