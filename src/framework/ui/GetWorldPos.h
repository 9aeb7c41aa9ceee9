#pragma once

#include <string_view>

#include "engine/scene/Binding.h"

/// Marks what a tutorial of the map can point at.
class GetWorldPos final : public Component {
public:
    Field<std::string> ConfigureName{this, "ConfigureName"};

    /// What the first one of that name marks; none when it isn't shown.
    static Ref<SceneObject> Find(std::string_view name);
    /// Where that is; the middle of the screen for none.
    static Vec2 Of(std::string_view name);
};
