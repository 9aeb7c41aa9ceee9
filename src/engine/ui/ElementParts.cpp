#include "ui/ElementParts.h"

#include <algorithm>
#include <iterator>

#include "ui/Markup.h"

namespace engine {

static Markup Part(const Markup& whole, const char* tag, const char* name) {
    Markup part;
    part.tag = tag, part.place = whole.place;
    part.Set({"name", name, whole.place});
    return part;
}

/// Hands the text of a button on to its label, which is made if there is none.
static void AddLabel(Markup& button) {
    Markup parts;
    for (const std::string own : {"text", "term"}) {
        const Markup::Attribute* given = button.Find(own);
        if (!given) continue;
        if (parts.attributes.empty() && !button.Below("label")) parts.children.push_back(Part(button, "text", "label"));
        parts.attributes.push_back({"label." + own, given->value, given->place});
        button.Remove(own);
    }
    button.Overlay(parts);
    // Without a label there is no use for what a style says of it.
    if (!button.Below("label"))
        std::erase_if(button.attributes, [](const auto& attribute) { return attribute.name.starts_with("label."); });
}

/// Gives an input its two texts: what the player types, and what shows before.
static void AddLines(Markup& input) {
    Markup parts;
    Markup& lines = parts.children.emplace_back(Part(input, "node", "lines"));
    lines.Set({"margin", "28 0 28 0", input.place});
    for (const std::string name : {"label", "placeholder"}) {
        if (input.Below(name)) continue;
        Markup& line = lines.children.emplace_back(Part(input, "text", name.c_str()));
        for (const auto& [what, value] : {std::pair{"anchor", "fill"}, {"align", "left"}, {"wrap", "no"}})
            if (!input.Find(name + "." + what)) line.Set({what, value, input.place});
    }
    if (const Markup::Attribute* given = input.Find("placeholder")) {
        parts.attributes.push_back({"placeholder.term", given->value, given->place});
        input.Remove("placeholder");
    }
    input.Overlay(parts);
}

/// Puts what stands in a scroll view into one object, side by side, so that it can be moved.
static void AddContent(Markup& view) {
    if (view.Below("content")) return;
    Markup parts;
    if (view.tag == "list") {
        parts.children.push_back(Part(view, "node", "content"));
    } else {
        const bool isLevel = view.Get("direction") == "horizontal";
        Markup& content = parts.children.emplace_back(Part(view, isLevel ? "hbox" : "vbox", "content"));
        content.Set({"anchor", isLevel ? "left tall" : "top wide", view.place});
        for (const char* own : {"gap", "padding", "align"}) {
            if (const Markup::Attribute* given = view.Find(own)) content.Set(*given);
            view.Remove(own);
        }
        const auto moves = [](const Markup& child) { return !child.IsComponent() && child.tag != "item"; };
        std::ranges::copy_if(view.children, std::back_inserter(content.children), moves);
        std::erase_if(view.children, moves);
    }
    view.Overlay(parts);
}

void AddParts(Markup& element) {
    if (element.tag == "button") AddLabel(element);
    if (element.tag == "input") AddLines(element);
    if (element.tag == "scroll" || element.tag == "list") AddContent(element);
}

}  // namespace engine
