#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Geometry.h"
#include "draw/Sprite.h"
#include "time/Motion.h"

namespace engine {

class FieldList;

/// A figure made of pictures that hang on each other, with the animations it knows. Many views show the same one.
struct Skeleton {
    struct Part {
        std::string name;
        std::string in;  ///< the part it hangs on; none: the figure itself
        std::string picture;
        Vec2 at;                    ///< from the pivot of that part to its own
        std::optional<Vec2> pivot;  ///< where on the picture; by default at the picture's own
        Vec2 scale{1, 1};
        float rotate = 0, alpha = 1;

        void Fields(FieldList& f);

        // Worked out from the names
        std::size_t parent = 0;
        int sprite = -1;  ///< in each skin; -1: none
    };
    /// The sprites by number; what a picture track gives is such a number.
    using Skin = std::vector<SpritePtr>;
    template <class T>
    using ByName = std::map<std::string, T, std::less<>>;

    std::string name;
    Vec2 size;
    /// Later ones are drawn in front. The first is the figure itself, which all others hang on.
    std::vector<Part> parts;
    std::vector<std::size_t> parentsFirst;
    /// "" has the pictures as the parts name them.
    ByName<Skin> skins;
    /// Their parts are those above, one for one; some have no track.
    ByName<Motion> animations;

    using Pictures = std::function<SpritePtr(const std::string& picture)>;
    /// Throws when something in it makes no sense. What `pictures` doesn't find stays empty.
    static std::shared_ptr<const Skeleton> Read(std::string name, std::string_view json, const Pictures& pictures);

    // These throw for an unknown name.
    const Skin& SkinNamed(std::string_view skin) const;
    const Motion& AnimationNamed(std::string_view animation) const;
};
using SkeletonPtr = std::shared_ptr<const Skeleton>;

}  // namespace engine
