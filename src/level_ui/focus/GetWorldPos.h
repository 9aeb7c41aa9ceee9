#pragma once

#include <string_view>

#include "engine/scene/Binding.h"

/// Marks what a tutorial of the map can point at.
class GetWorldPos final : public Component {
public:
    Field<std::string> ConfigureName{this, "ConfigureName"};

    /// Where the first one of that name is; the middle of the screen when none is shown.
    static Vec2 Of(std::string_view name);
};
