#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "ui/Markup.h"

namespace engine {

/// The sheet that says how things look, so that a layout only has to say what they are.
class Styles {
public:
    Styles() = default;
    /// Throws, naming file and line, when something in it makes no sense.
    Styles(std::string_view xml, const std::string& file);

    /// The attributes and children of a style, with those of the styles it builds on; none when it is unknown.
    const Markup* Find(std::string_view name) const;
    std::vector<std::string_view> Names() const;

private:
    std::map<std::string, Markup, std::less<>> all;
};

}  // namespace engine
