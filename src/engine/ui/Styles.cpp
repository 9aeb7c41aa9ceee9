/*
 * Reads a style sheet into finished styles, keyed by name, with whatever they build on already
 * merged in. The constructor checks the entries, resolves them in rounds and throws the gathered
 * faults together at the end; Find and Names only look things up afterwards.
 */
#include "ui/Styles.h"

#include "base/Nearest.h"

namespace engine {

Styles::Styles(std::string_view xml, const std::string& file) {
    const Markup sheet = Markup::Parse(xml, file);
    MarkupFaults faults;
    std::vector<const Markup*> waiting;
    for (const Markup& style : sheet.children) {
        if (style.tag != "style" || !style.Find("name"))
            faults.Add(style.place, "a style sheet holds only <style name=\"...\">");
        else if (style.Find("style"))
            faults.Add(style.place, "a style builds on another one with \"like\"");
        else
            waiting.push_back(&style);
    }
    // Each round takes those whose base is there already.
    const auto take = [this, &faults](const Markup* style) {
        const std::string name = style->Get("name"), like = style->Get("like");
        const Markup* base = Find(like);
        // Put off to the next round. If "big" builds on "base" but stands before it, round one
        // takes "base" and round two "big"; styles in a circle are never taken and end up as
        // faults.
        if (!base && !like.empty()) return false;
        // A copy, because other styles may build on the same base.
        Markup whole = base ? *base : Markup();
        whole.Overlay(*style);
        whole.Remove("name");
        whole.Remove("like");
        if (!all.emplace(name, std::move(whole)).second)
            faults.Add(style->place, "there are two styles \"" + name + "\"");
        return true;
    };
    while (std::erase_if(waiting, take) > 0) continue;
    for (const Markup* style : waiting) {
        const std::string like = style->Get("like");
        faults.Add(style->place, "there is no style \"" + like + "\" to build on" + DidYouMean(like, Names()));
    }
    faults.Throw();
}

const Markup* Styles::Find(std::string_view name) const {
    const auto found = all.find(name);
    return found == all.end() ? nullptr : &found->second;
}

std::vector<std::string_view> Styles::Names() const {
    std::vector<std::string_view> names;
    for (const auto& [name, style] : all) names.push_back(name);
    return names;
}

}  // namespace engine
