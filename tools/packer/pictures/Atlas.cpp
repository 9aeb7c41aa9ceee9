/*
 * Draws the sprites of one folder of an atlas source, packs them onto pages and describes in a
 * JSON index where each one lies. BuildAtlas draws first, because the packer needs the finished
 * sizes, and only then makes the pages and copies the sprites onto them. Sprites, sizes and spots
 * are matched by their position in three lists, so these must keep the same order. Each sprite is
 * copied with a border of repeated edge pixels, which the index leaves out of its rectangle.
 */
#include "packer/pictures/Atlas.h"

#include <algorithm>
#include <optional>

#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "packer/Faults.h"
#include "packer/Pack.h"
#include "packer/pictures/RectanglePacker.h"
#include "packer/pictures/SpriteArtist.h"
#include "packer/pictures/Supplies.h"

namespace packer {

using engine::Color;
using engine::JsonValue;
using engine::Texture;

/// Repeated around each sprite, so that smooth scaling never meets its neighbour.
static constexpr int Border = 2;

/// The mean colour of the known pixels around one, itself clear; none when there are none.
static std::optional<Color> ColorBeside(const std::vector<Color>& pixels, const std::vector<char>& known, Size size,
                                        int x, int y) {
    // The window is cut off at the picture's edges, so a corner pixel looks at three neighbours
    // only. The mean is rounded down: reds of 10 and 15 give 12.
    int r = 0, g = 0, b = 0, count = 0;
    for (int v = std::max(y - 1, 0); v <= std::min(y + 1, size.height - 1); ++v) {
        for (int u = std::max(x - 1, 0); u <= std::min(x + 1, size.width - 1); ++u) {
            const auto at = static_cast<std::size_t>(v * size.width + u);
            if (known[at]) r += pixels[at].r, g += pixels[at].g, b += pixels[at].b, ++count;
        }
    }
    if (count == 0) return {};
    const auto mean = [count](int sum) { return static_cast<std::uint8_t>(sum / count); };
    return Color{mean(r), mean(g), mean(b), 0};
}

/// Clear pixels have a colour too, and smooth scaling mixes it into the edge beside them. So they take over the colour
/// of what they touch.
static void SpreadColors(std::vector<Color>& pixels, Size size) {
    std::vector<char> known(pixels.size());
    // Even the faintest pixel counts as known and keeps its colour; only wholly clear ones are
    // filled.
    for (std::size_t i = 0; i < pixels.size(); ++i) known[i] = pixels[i].a > 0;
    // Each pass carries the colours one pixel further, slantwise too, so clear pixels more than
    // three away from a visible one stay as they are.
    for (int pass = 0; pass < 3; ++pass) {
        // Newly filled pixels are noted apart and count from the next pass on. Noted in `known` at
        // once, a colour would run along a whole row in a single pass.
        std::vector<char> next = known;
        for (int y = 0; y < size.height; ++y) {
            for (int x = 0; x < size.width; ++x) {
                const auto at = static_cast<std::size_t>(y * size.width + x);
                const auto color = known[at] ? std::nullopt : ColorBeside(pixels, known, size, x, y);
                if (color) pixels[at] = *color, next[at] = true;
            }
        }
        known = std::move(next);
    }
}

/// The sprite's pixels with its border around them.
static std::vector<Color> Bordered(const Picture& picture) {
    const Area area = picture.Covers(), wide = area.Grown(Border);
    std::vector<Color> pixels;
    for (int y = wide.top; y < wide.bottom; ++y) {
        const Pixel* row = picture.Row(std::clamp(y, area.top, area.bottom - 1));
        // Counts from the area's left edge, while y counts in the picture's own coordinates. With
        // a width of 10, x runs from -2 to 11 and reads pixels 0, 0, 0, 1 and so on to 9, 9, 9: 14
        // in all.
        for (int x = -Border; x < area.Width() + Border; ++x)
            pixels.push_back(row[std::clamp(x, 0, area.Width() - 1)].ToColor());
    }
    // Comes after the border is added, so that clear pixels in the border take over colours as
    // well.
    SpreadColors(pixels, {wide.Width(), wide.Height()});
    return pixels;
}

static JsonValue::List ToList(std::initializer_list<float> numbers) { return {numbers.begin(), numbers.end()}; }

static JsonValue ToList(engine::Insets insets) {
    return ToList({insets.left, insets.top, insets.right, insets.bottom});
}

static JsonValue Describe(const DrawnSprite& sprite, const Packing::Spot& spot) {
    const Area area = sprite.picture.Covers();
    JsonValue entry;
    entry.Set("page", spot.page);
    // The spot is the corner of the bordered sprite, so one packed at 0, 0 has a `rect` that
    // begins at 2, 2.
    entry.Set("rect", JsonValue::List{spot.x + Border, spot.y + Border, area.Width(), area.Height()});
    if (sprite.scale != 1) entry.Set("scale", sprite.scale);
    if (!sprite.slice.IsZero()) entry.Set("slice", ToList(sprite.slice));
    if (!sprite.pad.IsZero()) entry.Set("pad", ToList(sprite.pad));
    if (sprite.pivot != engine::Vec2{0.5f, 0.5f}) entry.Set("pivot", ToList({sprite.pivot.x, sprite.pivot.y}));
    return entry;
}

/// The name without the folder; none when it lies in another one.
static std::optional<std::string> NameIn(std::string_view folder, const std::string& sprite) {
    // Only the first slash divides: "a/b/c" lies in "a" and is called "b/c" there.
    const std::size_t slash = sprite.find('/');
    const bool isOpen = slash == sprite.npos;
    if (folder != (isOpen ? "" : std::string_view(sprite).substr(0, slash))) return {};
    return isOpen ? sprite : sprite.substr(slash + 1);
}

Atlas BuildAtlas(const AtlasSource& source, Supplies& supplies, std::string_view folder) {
    // Gets the whole source, not just the folder, since a sprite may be made of sprites from
    // elsewhere in it.
    SpriteArtist artist(source, supplies);
    std::vector<DrawnSprite> sprites;
    std::vector<Size> sizes;
    for (const SpriteSource& sprite : source.sprites) {
        const auto name = NameIn(folder, sprite.name);
        if (!name) continue;
        sprites.push_back(artist.Draw(sprite));
        sprites.back().name = *name;
        const Area area = sprites.back().picture.Covers().Grown(Border);
        // The border counts too, so a picture may be 2044 pixels long at most. CheckAtlas measures
        // only the frame, so what reaches far beyond it is first noticed here.
        if (std::max(area.Width(), area.Height()) > Atlas::LargestPage)
            throw engine::Error("\"" + sprite.name + "\" is too large for a page with all that reaches over its edges");
        sizes.push_back({area.Width(), area.Height()});
    }
    const Packing packing = PackRectangles(sizes, Atlas::LargestPage);

    Atlas atlas{source.name, {}, {}};
    JsonValue::List files;
    for (const Size& page : packing.pages) {
        // A single page is "ui.png"; with two they are "ui1.png" and "ui2.png". `files` holds the
        // pages named so far.
        const std::string number = packing.pages.size() > 1 ? std::to_string(files.size() + 1) : "";
        const auto count = static_cast<std::size_t>(page.width) * static_cast<std::size_t>(page.height);
        atlas.pages.push_back(
            {source.name + number + ".png", {page.width, page.height, std::vector(count, Color{0, 0, 0, 0})}});
        files.push_back(atlas.pages.back().file);
    }
    JsonValue entries = JsonValue::Object();
    for (std::size_t i = 0; i < sprites.size(); ++i) {
        const Packing::Spot& spot = packing.spots[i];
        // The sizes already include the border, and Bordered returns just as many pixels, row by
        // row.
        atlas.pages[spot.page].picture.Write(spot.x, spot.y, sizes[i].width, sizes[i].height,
                                             Bordered(sprites[i].picture));
        entries.Set(sprites[i].name, Describe(sprites[i], spot));
    }
    JsonValue index;
    index.Set("pages", std::move(files));
    index.Set("sprites", std::move(entries));
    atlas.index = engine::ToText(index);
    return atlas;
}

void AddAtlas(const AtlasSource& source, Supplies& supplies, std::string_view folder, Pack& bundle) {
    // The index is stored by Files as the name with ".json", and the asset below must point to
    // that same name.
    bundle.files.merge(BuildAtlas(source, supplies, folder).Files());
    bundle.assets.push_back({source.name, "atlas", source.name + ".json"});
}

// Encodes the pages as PNG anew at each call.
std::map<std::string, engine::Bytes> Atlas::Files() const {
    std::map<std::string, engine::Bytes> files;
    for (const Page& page : pages) files[page.file] = page.picture.ToPng();
    files[name + ".json"].assign(index.begin(), index.end());
    return files;
}

}  // namespace packer
