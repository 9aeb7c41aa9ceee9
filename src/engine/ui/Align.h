#pragma once

#include <string_view>

namespace engine {

/// Where content lies in a rectangle that is larger: "left", "top right"; a missing word means the middle.
struct Align {
    float x = 0.5f, y = 0.5f;
};
void ReadText(std::string_view text, Align& out);

/// Which sides of an object follow its content: "width", "height" or "width height".
struct Fit {
    bool width = false, height = false;
};
void ReadText(std::string_view text, Fit& out);

}  // namespace engine
