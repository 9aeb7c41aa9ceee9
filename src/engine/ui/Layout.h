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

/// A screen as its XML file in assets/ui describes it: objects, the components that drive them, and their looks.
///
///     <canvas layer="UIManager">
///       <Dialog timeTween="0.3"/>
///       <image name="window" style="window" anchor="fill" margin="40">
///         <button name="btnYes" style="green big" text="Yes" anchor="bottom" at="0 24"/>
///         <vbox name="rows"> <item name="row" size="600 90"> <text name="txtName"/> </item> </vbox>
///       </image>
///     </canvas>
///
/// - Small letters make an object: node, canvas, image, text, button, input, slider, scroll, list, hbox, vbox,
///   grid, skeleton or particles. `<include layout="Map/Card" .../>` stands for another layout, with these
///   attributes on top. A `<scene>` holds several roots.
/// - A capital makes a component on the object around it. Its attributes fill its members: Field, Child, Children.
///   A long value may stand in `<field name="...">`. What else an object takes are the members of the components
///   that its element brings, such as Image or Text: see their headers.
/// - Each object has a name, a style, active, alpha, taps and a place. `anchor` takes left, right, top and bottom
///   (the middle without one), wide, tall and fill (over the parent, less the `margin`), or four shares of the
///   parent: left, bottom, right, top. Then there are size, width, height, at, pivot, scale and rotate. Without a
///   size it is as large as its picture, its content or its parent.
/// - `style` names entries of styles.xml. Later ones are stronger, and what is written here is strongest.
///   `icon.size="60"` reaches the nearest object below that is called "icon", also one that the style has made.
/// - `Child<Text> txtName{this, "txtName"}` finds the nearest object of that name below its component, and the Text
///   on it. `txtName="header/title"` gives another path, "." the component's own object. A screen that lacks one
///   can't be made, unless the member is Optional.
/// - An `<item>` isn't shown: it is a template, from which `Child<Template> row{this, "row"}` makes rows.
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
