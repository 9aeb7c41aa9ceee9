/*
 * Builds trees of scene objects from markup. Each element is first merged with its includes and
 * styles, then gets its components, then its attributes, then a size for the sides still open, and
 * last its children, by recursion. That order matters: attributes look for a taker among the
 * components already attached, and sizing needs to know which sides the attributes settled. One
 * reader serves one layout, and its items too, so faults, depth and the number of objects are
 * shared by the whole tree. Most errors are gathered on the way and thrown together at the end.
 */
#include <algorithm>
#include <map>

#include "base/Log.h"
#include "base/Nearest.h"
#include "draw/Sprite.h"
#include "scene/Binding.h"
#include "skeleton/Skeleton.h"
#include "ui/Canvas.h"
#include "ui/ElementParts.h"
#include "ui/Layout.h"
#include "ui/LayoutPlace.h"
#include "ui/LoopList.h"
#include "ui/Markup.h"
#include "ui/Styles.h"

namespace engine {

namespace {

/// How the sides of an object get their size when the layout gives none.
enum class OpenSides { FillParent, FollowContent, TakePicture };

struct ElementKind {
    std::string_view tag;
    /// Its components. One with a "?" is there only when an attribute is meant for it.
    std::vector<std::string_view> components;
    OpenSides openSides;
    bool isGroup = false;  ///< with taps off it lets those through that are meant for its children, too
};

// Components are attached in the order given here, and whether one with a "?" is needed is judged
// against those attached before it.
const ElementKind elementKinds[]{
    {"node", {}, OpenSides::FillParent, true},
    {"canvas", {"Canvas"}, OpenSides::FillParent},
    {"image", {"Image"}, OpenSides::TakePicture},
    {"text", {"Text"}, OpenSides::FollowContent},
    {"button", {"Button", "Image?"}, OpenSides::TakePicture},
    {"input", {"Image?", "InputField"}, OpenSides::TakePicture},  // the caret stands in front of the picture
    {"slider", {"Slider", "Image?"}, OpenSides::TakePicture},
    {"scroll", {"ScrollView", "Image?"}, OpenSides::FillParent},
    {"list", {"LoopList", "Image?"}, OpenSides::FillParent},
    {"item", {"Image?"}, OpenSides::TakePicture},
    {"hbox", {"HBox", "Image?"}, OpenSides::FollowContent, true},
    {"vbox", {"VBox", "Image?"}, OpenSides::FollowContent, true},
    {"grid", {"Grid", "Image?"}, OpenSides::FollowContent, true},
    {"skeleton", {"SkeletonView"}, OpenSides::TakePicture},
    {"particles", {"Particles"}, OpenSides::FillParent},
};

const ElementKind* KindOf(std::string_view tag) {
    const auto found = std::ranges::find(elementKinds, tag, &ElementKind::tag);
    return found == std::end(elementKinds) ? nullptr : found;
}

/// The members that a layout may set, known without making the component each time.
const std::vector<std::string_view>& MembersOf(const ComponentType& type) {
    // Keyed by the address of the type. Nodes of a map do not move, so references handed out
    // earlier stay valid when more types are added. The names are kept after the sample is gone,
    // so their text must outlive it.
    static std::map<const ComponentType*, std::vector<std::string_view>> known;
    const auto [found, isNew] = known.try_emplace(&type);
    if (isNew) {
        if (const auto sample = type.make())
            for (const Binding* binding : sample->Bindings()) found->second.push_back(binding->Name());
    }
    return found->second;
}

bool Has(const ComponentType& type, std::string_view member) {
    return std::ranges::find(MembersOf(type), member) != MembersOf(type).end();
}

}  // namespace

/// Turns the markup of a layout into the tree that its screens are copies of. It goes on after a fault, so that all of
/// them are told at once.
class LayoutReader {
public:
    // The context is kept by reference and must outlive the reader.
    LayoutReader(std::string layoutName, const Layout::Context& refersTo)
        : name(std::move(layoutName)), context(refersTo) {}

    std::shared_ptr<const Layout> Read(const Markup& top) {
        std::shared_ptr<Layout> layout(new Layout(name));
        if (top.tag == "scene") {
            ReadRoots(top, layout->roots);
        } else {
            layout->roots.push_back(ReadObject(top));
            // A root without a name takes the last part of the layout's: "menu/shop" gives "shop".
            // Without a slash, npos + 1 wraps to 0 and the whole name is used.
            if (layout->roots[0]->Name().empty()) layout->roots[0]->SetName(name.substr(name.rfind('/') + 1));
        }
        // Stands after the whole tree is read, so that faults from every branch are known before
        // the layout is handed out.
        faults.Throw();
        return layout;
    }

private:
    void ReadRoots(const Markup& scene, std::vector<std::unique_ptr<SceneObject>>& roots);
    Markup Expand(Markup element);
    std::unique_ptr<SceneObject> ReadObject(const Markup& written, LayoutPlace::Sides filled = LayoutPlace::None);
    void ReadItem(const Markup& written, SceneObject& parent);
    void ReadComponent(const Markup& element, SceneObject& object);
    void Attach(const Markup& element, const ElementKind& kind, SceneObject& object);
    void ReadAttribute(const Markup::Attribute& attribute, const ElementKind& kind, SceneObject& object,
                       LayoutPlace& place);
    void SizeOpenSides(const Markup& element, const ElementKind& kind, LayoutPlace& place, const SceneObject& object);
    /// What it throws becomes a fault; what is only missing is logged, and the screen does without.
    template <class F>
    void Try(const std::string& place, F read);

    std::string name;
    const Layout::Context& context;
    MarkupFaults faults;
    // The depth goes up only while children are read and is 0 for a root; the count never goes
    // down.
    int depth = 0, count = 0;
};

/// A scene may include another one with all its objects.
void LayoutReader::ReadRoots(const Markup& scene, std::vector<std::unique_ptr<SceneObject>>& roots) {
    for (const Markup& root : scene.children) {
        Markup included;
        // Loaded here only to learn whether it is a scene, whose roots are then added in place.
        // Any other include goes to ReadObject as it was written, and Expand loads it there.
        if (root.tag == "include") Try(root.place, [&] { included = context.include(root.Get("layout")); });
        if (included.tag == "scene")
            ReadRoots(included, roots);
        else
            roots.push_back(ReadObject(root));
    }
}

template <class F>
void LayoutReader::Try(const std::string& place, F read) {
    // The first handler that fits wins, so the general one must stand last. A PlacedError already
    // names its place in its text and is added without one.
    try {
        read();
    } catch (const NotFound& missing) {
        Log::Error(place + ": " + missing.what());
    } catch (const PlacedError& error) {
        faults.Add(error.what());
    } catch (const std::exception& error) {
        faults.Add(place, error.what());
    }
}

/// Adds all that the file it includes and its styles say of the element.
Markup LayoutReader::Expand(Markup element) {
    constexpr int longestChain = 20;
    // What is included may be an include itself, hence the loop. It follows up to 20 of them; one
    // more counts as a circle.
    for (int chain = 0; element.tag == "include"; ++chain) {
        if (chain == longestChain) throw PlacedError(element.place + ": the layout includes itself");
        Markup included;
        // If loading fails, this plain node stays, which ends the loop and still carries what the
        // element says.
        included.tag = "node";
        Try(element.place, [&] { included = context.include(element.Get("layout")); });
        // Removed before the overlay, so that it cannot take the place of the "layout" of an
        // included element that is an include as well.
        element.Remove("layout");
        included.Overlay(element);
        element = std::move(included);
    }
    // Starts without attributes or children. The styles are laid on in the order they are named
    // and the element itself last, so that its own word lies over theirs.
    Markup whole;
    whole.tag = element.tag, whole.place = element.place, whole.text = element.text;
    // Held in a variable of its own because the words are views into it.
    const std::string styles = element.Get("style");
    for (const std::string_view style : Words(styles)) {
        if (const Markup* found = context.styles.Find(style))
            whole.Overlay(*found);
        else
            faults.Add(element.place,
                       "there is no style \"" + std::string(style) + "\"" + DidYouMean(style, context.styles.Names()));
    }
    whole.Overlay(element);
    // It has done its work, and ReadAttribute has no reading for it.
    whole.Remove("style");
    return whole;
}

std::unique_ptr<SceneObject> LayoutReader::ReadObject(const Markup& written, LayoutPlace::Sides filled) {
    constexpr int mostObjects = 20000, deepest = 100;
    // No Try stands around the calls of ReadObject, so this ends the whole reading at once instead
    // of joining the other faults. Depths 0 to 99 are allowed.
    if (++count > mostObjects || depth == deepest)
        throw PlacedError(written.place +
                          ": too many objects, or too deep a tree; does a layout or style hold itself?");
    auto object = std::make_unique<SceneObject>("");
    Markup element = Expand(written);
    const ElementKind* kind = KindOf(element.tag);
    if (!kind) {
        std::vector<std::string_view> known{"include"};
        for (const ElementKind& each : elementKinds) known.push_back(each.tag);
        faults.Add(element.place, "there is no element <" + element.tag + ">" + DidYouMean(element.tag, known));
        // The caller still gets an object to own, but the children of the unknown element are not
        // read, and their faults not told.
        return object;
    }
    if (!Words(element.text).empty()) faults.Add(element.place, "no text may stand between the tags");
    AddParts(element);
    object->SetName(element.Get("name"));
    // Must come before the attributes, which are offered to the components attached here.
    Try(element.place, [&] { Attach(element, *kind, *object); });
    LayoutPlace place;
    for (const Markup::Attribute& attribute : element.attributes) {
        // At a root these two are passed over without a fault; deeper down they are treated like
        // any other attribute.
        const bool isForCatalogue = depth == 0 && (attribute.name == "key_code" || attribute.name == "common");
        if (attribute.name != "name" && !isForCatalogue) ReadAttribute(attribute, *kind, *object, place);
    }
    // Runs before SizeOpenSides, so that a row stretches along its list instead of taking the size
    // of its content there. A width or height that the item gives itself is kept.
    place.FillParent(filled);
    SizeOpenSides(element, *kind, place, *object);
    place.Apply(*object);
    ++depth;
    // Components written as children come after the sizing, so a picture in one of them does not
    // size the object.
    for (const Markup& child : element.children) {
        if (child.IsComponent())
            Try(child.place, [&] { ReadComponent(child, *object); });
        else if (child.tag == "item")
            ReadItem(child, *object);
        else
            object->Own(ReadObject(child));
    }
    --depth;
    return object;
}

/// Attaches the element's own components, and a "?" one when an attribute is meant for nothing else.
void LayoutReader::Attach(const Markup& element, const ElementKind& kind, SceneObject& object) {
    const auto isMeant = [&](const ComponentType& type) {
        // True when the type has a member for some attribute that no component attached so far
        // has. A list with gap="4" gets no Image for it, since LoopList is attached first and has
        // a gap.
        return std::ranges::any_of(element.attributes, [&](const Markup::Attribute& attribute) {
            const auto takes = [&](const auto& component) { return Has(component->Type(), attribute.name); };
            return Has(type, attribute.name) && std::ranges::none_of(object.Components(), takes);
        });
    };
    for (std::string_view component : kind.components) {
        const bool always = component.back() != '?';
        if (!always) component.remove_suffix(1);
        const ComponentType* type = ComponentType::Named(component);
        // Only a component that the kind cannot do without is a fault; an optional one that the
        // program lacks is left out silently.
        if (!type && always) throw Error("the program has no component " + std::string(component));
        if (type && (always || isMeant(*type))) object.Attach(*type);
    }
}

void LayoutReader::ReadAttribute(const Markup::Attribute& attribute, const ElementKind& kind, SceneObject& object,
                                 LayoutPlace& place) {
    const std::string& what = attribute.name;
    Try(attribute.place, [&] {
        bool taken = false;
        std::vector<std::string_view> known{"active", "alpha", "name", "style", "taps"};
        // Does not stop at the first taker: a member that two components share is set in both.
        for (const auto& component : object.Components()) {
            if (Has(component->Type(), what)) taken = ReadMember(*component, what, attribute.value);
            std::ranges::copy(MembersOf(component->Type()), std::back_inserter(known));
        }
        // Components go first, so a member named like an attribute of the place hides it.
        if (taken || place.Read(what, attribute.value)) return;
        // The type of the argument decides how the text is read.
        const auto read = [&](auto value) {
            ReadText(attribute.value, value);
            return value;
        };
        if (what == "active") return object.SetActive(read(true));
        if (what == "alpha") return CanvasGroup::Of(object).alpha.Read(attribute.value);
        if (what == "taps") {
            const bool on = read(true);
            // Off at a group goes to its CanvasGroup, which covers the children; all other cases
            // concern the object alone.
            if (on || !kind.isGroup) return object.SetTaps(on);
            CanvasGroup::Of(object).taps = false;
            return;
        }
        // A dotted name that found no taker above is told by its first part: "title.color" reports
        // that there is no part "title".
        if (const std::size_t dot = what.find('.'); dot != what.npos)
            throw Error("there is no part \"" + what.substr(0, dot) + "\" below, for \"" + what + "\"");
        std::ranges::copy(LayoutPlace::Attributes(), std::back_inserter(known));
        throw Error("there is no attribute \"" + what + "\" here" + DidYouMean(what, known));
    });
}

/// Sides with neither a size nor a stretching anchor: groups fill their parent, the others go by what they show.
void LayoutReader::SizeOpenSides(const Markup& element, const ElementKind& kind, LayoutPlace& place,
                                 const SceneObject& object) {
    if (kind.openSides == OpenSides::FillParent) place.FillParent(LayoutPlace::Both);
    const std::string sides = place.OpenSides();
    // An element with its own "fit" has already said how it is sized. Kinds that fill their parent
    // end here too, as no side is open any more.
    if (sides.empty() || element.Find("fit")) return;
    for (const auto& component : object.Components()) {
        // Only the open sides are passed on: a text with a width but no height gets "height".
        if (kind.openSides == OpenSides::FollowContent && Has(component->Type(), "fit"))
            ReadMember(*component, "fit", sides);
        // The first picture or skeleton found settles the open sides; TakeSize then leaves them
        // alone for later ones.
        for (const Binding* binding : component->Bindings()) {
            if (kind.openSides != OpenSides::TakePicture) continue;
            const auto* sprite = dynamic_cast<const Field<SpritePtr>*>(binding);
            // A picture with a slice is made to be stretched, so its sides do not follow from each
            // other.
            if (sprite && sprite->Get()) place.TakeSize(sprite->Get()->Size(), sprite->Get()->slice.IsZero());
            const auto* skeleton = dynamic_cast<const Field<SkeletonPtr>*>(binding);
            if (skeleton && skeleton->Get()) place.TakeSize(skeleton->Get()->size, false);
        }
    }
}

/// A row is as wide as its list, or as high when they stand side by side.
static LayoutPlace::Sides FilledByRows(const SceneObject& parent) {
    const auto list = parent.Get<LoopList>();
    if (!list) return LayoutPlace::None;
    // The direction is known by now, because a list's attributes are read before its children.
    return list->direction == ScrollView::Direction::Vertical ? LayoutPlace::Across : LayoutPlace::Upright;
}

void LayoutReader::ReadItem(const Markup& written, SceneObject& parent) {
    const std::string itemName = written.Get("name");
    if (itemName.empty()) return faults.Add(written.place, "an item needs a name");
    // Each item becomes a layout of its own, named like "shop/row", and is not a child in the
    // tree. It is still read by this reader, so its faults and objects count with the rest.
    std::shared_ptr<Layout> item(new Layout(name + "/" + itemName));
    item->roots.push_back(ReadObject(written, FilledByRows(parent)));
    auto items = parent.Get<Items>();
    // Attached with the first item; later ones find it again.
    if (!items) items = static_cast<Items*>(&parent.Attach(ComponentType::Of<Items>()));
    items->Add(itemName, std::move(item));
}

void LayoutReader::ReadComponent(const Markup& element, SceneObject& object) {
    const ComponentType* type = ComponentType::Named(element.tag);
    if (!type) {
        return faults.Add(element.place, "there is no component <" + element.tag + ">" +
                                             DidYouMean(element.tag, ComponentType::Names()));
    }
    Component& component = object.Attach(*type);
    const auto give = [&](const std::string& member, const std::string& text, const std::string& place) {
        // Each member has its own Try, so one bad value does not keep the others from being read.
        Try(place, [&] {
            if (!ReadMember(component, member, text))
                throw Error(element.tag + " has no field \"" + member + "\"" + DidYouMean(member, MembersOf(*type)));
        });
    };
    for (const Markup::Attribute& attribute : element.attributes)
        give(attribute.name, attribute.value, attribute.place);
    // Fields come after the attributes, so a member given both ways is read from its field last.
    for (const Markup& field : element.children) {
        if (field.tag == "field")
            give(field.Get("name"), field.text, field.place);
        else
            faults.Add(field.place, "a component holds only <field name=\"...\">");
    }
}

std::shared_ptr<const Layout> Layout::Read(const std::string& name, const Markup& markup, const Context& context) {
    return LayoutReader(name, context).Read(markup);
}

}  // namespace engine
