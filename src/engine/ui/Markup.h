#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// An element of a layout or of the style sheet as it was written, and where it stands.
struct Markup {
    struct Attribute {
        std::string name, value;
        std::string place;  ///< "ui/Map/UIMsgBox.xml:12"
    };

    std::string tag, text, place;
    std::vector<Attribute> attributes;
    std::vector<Markup> children;

    /// Throws, naming file and line, when the text is no XML with one top element.
    static Markup Parse(std::string_view xml, const std::string& file);

    /// None when it isn't given.
    const Attribute* Find(std::string_view name) const;
    /// Empty when it isn't given.
    std::string Get(std::string_view name) const;
    void Set(Attribute attribute);
    /// The nearest child of that name, level by level; none when there is none.
    Markup* Below(std::string_view name);
    bool Remove(std::string_view name);

    /// Adds what a stronger source says of the same element: its attributes replace the ones here, its children come
    /// behind, and a component that both have is one. "icon.sprite" goes to the nearest child called "icon"; it waits
    /// here while there is none, and then counts only where the child doesn't speak for itself.
    void Overlay(const Markup& stronger);

    /// A component, not an object: its name begins with a capital.
    bool IsComponent() const { return tag[0] >= 'A' && tag[0] <= 'Z'; }
};

/// Gathers what is wrong in a file, so that one run tells all of it.
class MarkupFaults {
public:
    void Add(const std::string& place, const std::string& what) { Add(place + ": " + what); }
    void Add(const std::string& placed) { all += (all.empty() ? "" : "\n") + placed; }
    /// Throws when there are any, one a line.
    void Throw() const;

private:
    std::string all;
};

}  // namespace engine
