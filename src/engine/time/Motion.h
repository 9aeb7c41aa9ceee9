#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "base/Geometry.h"
#include "time/Ease.h"

namespace engine {

class JsonValue;

/// How a thing differs at one moment from the way it was set up.
struct Pose {
    Vec2 offset;
    float rotation = 0;
    Vec2 scale{1, 1};
    float alpha = 1;
    bool shown = true;
    int picture = -1;  ///< among the pictures of the motion; -1: its own one

    bool operator==(const Pose&) const = default;
};

/// Key frames: how a thing and its parts move. Skeletons have their own, screens share some by name.
///
///     {"length": 0.3, ".": {"scale": [[0, 0.7], [0.2, 1.06, "out-quad"], [0.3, 1]], "alpha": [[0, 0], [0.15, 1]]}}
///
/// A key is a time, a value and the ease of the way there. Places and turns add to how the thing was set up, scales and
/// alpha multiply it, pictures and visibility switch. "." is the thing itself.
struct Motion {
    enum class Channel : std::uint8_t { X, Y, Rotate, Scale, ScaleX, ScaleY, Alpha, Picture, Show };
    struct Key {
        float time, value;
        Ease ease;
    };
    struct Track {
        Channel channel;
        std::vector<Key> keys;  // one at least, in the order of time
    };
    struct Part {
        std::string name;
        std::vector<Track> tracks;

        Pose At(float time) const;
    };

    float length = 0;
    float end = 0;  ///< when it counts as complete; the length unless something else is said
    std::vector<Part> parts;
    std::vector<std::string> pictures;  ///< what the values of picture tracks stand for
};
void ReadJson(const JsonValue& from, Motion& to);

/// The motions that all screens and skeletons share, from "ui/motions.json".
namespace Motions {

/// None when there is no such motion.
std::shared_ptr<const Motion> Named(std::string_view name);
void Read(std::string_view json);

}  // namespace Motions

}  // namespace engine
