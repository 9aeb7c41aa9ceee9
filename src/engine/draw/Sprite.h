#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "assets/FindAsset.h"
#include "base/Geometry.h"

namespace engine {

class Texture;

/// A picture, or a part of an atlas page, with what is needed to draw it into a rectangle.
struct Sprite {
    std::string name;
    std::shared_ptr<const Texture> texture;
    Rect rect;          ///< pixels of the texture, counted from its upper left corner, `pad` included
    float density = 1;  ///< pixels per canvas unit
    Vec2 pivot{0.5f, 0.5f};
    Insets slice;  ///< canvas units that keep their size when the sprite is stretched; zero: it scales whole
    Insets pad;    ///< canvas units of shadow or glow that reach over the object's rectangle

    /// All of a texture.
    static std::shared_ptr<const Sprite> Whole(std::shared_ptr<const Texture> texture, std::string name = "");

    /// In canvas units, without the pad.
    Vec2 Size() const {
        return Vec2{rect.width, rect.height} / density - Vec2{pad.left + pad.right, pad.top + pad.bottom};
    }
    /// The same without its colours and its name.
    Sprite Grey() const;
};
using SpritePtr = std::shared_ptr<const Sprite>;

/// The sprites of one atlas, by exact name.
class SpriteAtlas {
public:
    using PageSource = std::function<std::shared_ptr<const Texture>(const std::string& file)>;
    /// Reads an atlas as the packer writes it. Throws when it makes no sense or a page is missing.
    static std::shared_ptr<SpriteAtlas> FromJson(std::string name, std::string_view text, const PageSource& page);

    SpriteAtlas(std::string atlasName, std::vector<SpritePtr> all);

    const std::string& Name() const { return name; }
    /// None when there is no such sprite.
    SpritePtr Get(std::string_view spriteName) const;
    std::vector<std::string> Names() const;

private:
    std::string name;
    std::map<std::string, SpritePtr, std::less<>> sprites;
};

}  // namespace engine
