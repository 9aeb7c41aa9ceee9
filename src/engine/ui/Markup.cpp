/*
 * Parses XML text into a tree of Markup elements and merges such trees, the stronger over the
 * weaker. Parse uses a Reader for one call: pugixml reads the text, Convert copies its nodes
 * recursively, and Place turns offsets into the file and line that elements, attributes and errors
 * carry. When tags don't match, RefuseTags scans the raw text to find the element at fault.
 * Overlay joins children before attributes, since a dotted attribute is handed to a child through
 * Below.
 */
#include "ui/Markup.h"

#include <algorithm>
#include <pugixml.hpp>
#include <utility>

#include "base/Error.h"
#include "base/FirstWhere.h"
#include "base/Nearest.h"

namespace engine {

namespace {

/// Turns the parser's tree into ours.
class Reader {
public:
    Reader(std::string_view text, const std::string& fileName) : xml(text), file(fileName) {}

    Markup Read() {
        pugi::xml_document document;
        const auto result = document.load_buffer(xml.data(), xml.size(), pugi::parse_default, pugi::encoding_utf8);
        // RefuseTags throws when its own scan finds the culprit; when it doesn't, the result is
        // still a failure and the next line reports it with the parser's offset.
        if (result.status == pugi::status_end_element_mismatch) RefuseTags();
        if (!result) throw PlacedError(Place(result.offset) + ": " + result.description());
        const auto isElement = [](pugi::xml_node node) { return node.type() == pugi::node_element; };
        if (std::count_if(document.begin(), document.end(), isElement) != 1)
            throw PlacedError(file + ": there must be one top element");
        return Convert(*std::find_if(document.begin(), document.end(), isElement), 0);
    }

private:
    /// Offsets are asked for in ascending order, nearly always.
    std::string Place(std::ptrdiff_t offset) {
        if (offset < counted) counted = 0, line = 1;
        const auto end = std::min<std::ptrdiff_t>(offset, static_cast<std::ptrdiff_t>(xml.size()));
        line += std::count(xml.begin() + counted, xml.begin() + end, '\n');
        counted = end;
        return file + ":" + std::to_string(line);
    }

    /// Where the tag or comment ends that begins there.
    std::size_t EndOfTag(std::size_t at) const {
        const auto find = [this](std::string_view what, std::size_t from) {
            return std::min(xml.find(what, from), xml.size());
        };
        if (xml.substr(at).starts_with("<!--")) return find("-->", at);
        // A quoted value is skipped whole, because it may hold a '>'. With a '<' at 0 and a
        // b="x>y" behind it, the quote at 5 leads to its partner at 9, and the '>' at 10 ends the
        // tag. An unclosed quote leads past the end of the text, hence the final min.
        while (at < xml.size() && xml[at] != '>') {
            const bool isQuote = xml[at] == '"' || xml[at] == '\'';
            at = isQuote ? find(xml.substr(at, 1), at + 1) + 1 : at + 1;
        }
        return std::min(at, xml.size());
    }

    /// The parser notices an element without an end only where the one around it ends. Who mends it wants to know where
    /// it begins.
    void RefuseTags() {
        std::vector<std::pair<std::string_view, std::size_t>> open;  // names, and where they begin
        const auto refuse = [this](std::size_t at, const std::string& what) {
            throw PlacedError(Place(static_cast<std::ptrdiff_t>(at)) + ": " + what);
        };
        for (std::size_t at = xml.find('<'); at != xml.npos; at = xml.find('<', at)) {
            const std::size_t begin = std::exchange(at, EndOfTag(at));
            std::string_view tag = xml.substr(begin + 1, at - begin - 1);
            if (tag.starts_with('!') || tag.starts_with('?') || tag.ends_with('/')) continue;
            const bool isEnd = tag.starts_with('/');
            tag = tag.substr(isEnd, tag.find_first_of(" \t\r\n", 1) - isEnd);
            if (!isEnd) {
                open.emplace_back(tag, begin);
            } else if (!open.empty() && open.back().first == tag) {
                open.pop_back();
            } else {
                const bool isOpen = FirstWhere(open, &std::pair<std::string_view, std::size_t>::first, tag);
                // The end tag belongs to an element further out, so the innermost open one lacks
                // its end: with b open inside a, the end of a stops the search and b is refused
                // below.
                if (isOpen) break;
                refuse(begin, "</" + std::string(tag) + "> ends no element" +
                                  (open.empty() ? "" : DidYouMean(tag, {open.back().first})));
            }
        }
        if (!open.empty()) refuse(open.back().second, "<" + std::string(open.back().first) + "> has no end");
    }

    Markup Convert(pugi::xml_node node, int depth) {
        constexpr int deepest = 100;
        Markup element;
        element.tag = node.name();
        element.place = Place(node.offset_debug());
        // The top element has depth 0, so 100 levels pass and the next one throws. This bounds the
        // recursion, and with it the stack.
        if (depth == deepest) throw PlacedError(element.place + ": elements are nested too deeply");
        for (const pugi::xml_attribute attribute : node.attributes()) {
            // The parser accepts a repeated attribute, and Find would only see the first.
            if (element.Find(attribute.name()))
                throw PlacedError(element.place + ": \"" + attribute.name() + "\" is given twice");
            element.attributes.push_back({attribute.name(), attribute.value(), element.place});
        }
        for (const pugi::xml_node child : node.children()) {
            // Besides elements only character data and CDATA come here, as the default parse mode
            // drops comments. Pieces around child elements are joined without a separator.
            if (child.type() == pugi::node_element)
                element.children.push_back(Convert(child, depth + 1));
            else
                element.text += child.value();
        }
        return element;
    }

    std::string_view xml;
    const std::string& file;
    std::ptrdiff_t counted = 0, line = 1;
};

}  // namespace

Markup Markup::Parse(std::string_view xml, const std::string& file) { return Reader(xml, file).Read(); }

const Markup::Attribute* Markup::Find(std::string_view name) const {
    return FirstWhere(attributes, &Attribute::name, name);
}

std::string Markup::Get(std::string_view name) const {
    const Attribute* found = Find(name);
    return found ? found->value : "";
}

void Markup::Set(Attribute attribute) {
    Remove(attribute.name);  // the later one also comes later: "size", then "width"
    attributes.push_back(std::move(attribute));
}

bool Markup::Remove(std::string_view name) {
    return std::erase_if(attributes, [name](const Attribute& attribute) { return attribute.name == name; }) > 0;
}

Markup* Markup::Below(std::string_view name) {
    std::vector<Markup*> level{this}, next;
    while (!level.empty()) {
        for (Markup* element : level) {
            for (Markup& child : element->children) {
                if (child.Get("name") == name) return &child;
                next.push_back(&child);
            }
        }
        level.swap(next);
        next.clear();
    }
    return nullptr;
}

void Markup::Overlay(const Markup& stronger) {
    // Only children present before the merge are candidates, so two equal components of the
    // stronger side don't merge with each other when there is none here.
    const auto known = static_cast<std::ptrdiff_t>(children.size());
    for (const Markup& child : stronger.children) {
        // Worked out anew for each child, because push_back may have moved the vector.
        const auto end = children.begin() + known;
        const auto same = child.IsComponent() ? std::ranges::find(children.begin(), end, child.tag, &Markup::tag) : end;
        if (same == end)
            children.push_back(child);
        else
            same->Overlay(child);
    }
    enum class Strength { Replaces, Fills };
    // Splits at the first dot: "icon.sprite" sets "sprite" on the child "icon". False means no dot
    // or no such child, and leaves the attribute to this element.
    const auto reach = [this](const Attribute& attribute, Strength strength) {
        const std::size_t dot = attribute.name.find('.');
        Markup* child = dot == std::string::npos ? nullptr : Below(attribute.name.substr(0, dot));
        if (!child) return false;
        const std::string name = attribute.name.substr(dot + 1);
        if (strength == Strength::Replaces || !child->Find(name)) child->Set({name, attribute.value, attribute.place});
        return true;
    };
    // Runs after the children were joined, because a new one may be what an attribute waited for.
    // reach changes only attributes of elements below, never the vector being erased from.
    std::erase_if(attributes, [&](const Attribute& waiting) { return reach(waiting, Strength::Fills); });
    for (const Attribute& attribute : stronger.attributes)
        if (!reach(attribute, Strength::Replaces)) Set(attribute);
}

void MarkupFaults::Throw() const {
    if (!all.empty()) throw PlacedError(all);
}

}  // namespace engine
