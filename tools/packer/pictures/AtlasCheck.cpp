/*
 * Finds out whether the sprites of an atlas source can be drawn, and reports why not. CheckAtlas
 * gives each sprite a SpriteCheck of its own, which walks through its layers and on into the
 * sprites that these show. Only a sprite that passes this walk has its frame measured against the
 * size of a page.
 */
#include <algorithm>

#include "engine/base/Nearest.h"
#include "packer/Faults.h"
#include "packer/pictures/Atlas.h"
#include "packer/pictures/SpriteArtist.h"
#include "packer/pictures/Supplies.h"
#include "packer/SourceObject.h"

namespace packer {

namespace {

/// Follows the layers of one sprite through everything they are made of.
class SpriteCheck {
public:
    SpriteCheck(const AtlasSource& atlasSource, PictureSet& pictureSet, const SpriteSource& sprite, Faults& allFaults)
        : atlas(atlasSource), set(pictureSet), faults(allFaults), within{&sprite} {}

    /// Whether the sprite can be drawn.
    bool Passes() {
        Check(within.front()->layers);
        return good;
    }

private:
    // Faults are reported under the sprite where the walk began, so a fault in a shared part shows
    // up for each sprite that uses it.
    void Fault(const std::string& what) {
        faults.Add(atlas.file, within.front()->name, what);
        good = false;
    }

    // The kind of content picks the overload; a group comes back to this one, so groups may be
    // nested.
    void Check(const Group& layers) {
        for (const Layer& layer : layers) std::visit([this](const auto& content) { Check(content); }, layer.content);
    }

    // Nothing to check, but std::visit needs an overload for every kind of content.
    void Check(const Shape&) {}
    void Check(const Lettering& words) {
        if (words.text.empty() || words.fontSize < 1) Fault("a text needs letters and a font size");
    }

    void Check(const SetPicture& picture) {
        if (!set.Has(picture.code)) {
            const std::vector<std::string> names = set.Names();
            return Fault("the set has no picture \"" + picture.code + "\"" +
                         engine::DidYouMean(picture.code, {names.begin(), names.end()}));
        }
        const Area whole = set.Get(picture.code).Covers();
        // Joining the cut with the whole picture changes nothing unless the cut sticks out
        // somewhere.
        if (picture.cut && (picture.cut->IsEmpty() || picture.cut->Joined(whole) != whole))
            Fault("the cut reaches out of \"" + picture.code + "\"");
    }

    void Check(const SpritePicture& picture) {
        const SpriteSource* sprite = atlas.Find(picture.name);
        if (!sprite) {
            std::vector<std::string_view> names;
            for (const SpriteSource& known : atlas.sprites) names.push_back(known.name);
            return Fault("there is no picture \"" + picture.name + "\"" + engine::DidYouMean(picture.name, names));
        }
        // If A shows B and B shows A, `within` holds A and B when A turns up again. Without this
        // the walk would never end.
        if (std::ranges::find(within, sprite) != within.end()) return Fault("it is made of itself");
        within.push_back(sprite);
        Check(sprite->layers);
        // Taken off again, so that a sprite may be used twice side by side without seeming to
        // contain itself.
        within.pop_back();
    }

    const AtlasSource& atlas;
    PictureSet& set;
    Faults& faults;
    // The way from the checked sprite, always in front, down to the one whose layers are being
    // looked at.
    std::vector<const SpriteSource*> within;
    bool good = true;
};

}  // namespace

void CheckAtlas(const AtlasSource& source, Supplies& supplies, Faults& faults) {
    Place{source.file, "atlas", &faults}.ExpectPlain(source.name);
    const SpriteArtist artist(source, supplies);
    for (const SpriteSource& sprite : source.sprites) {
        if (!SpriteCheck(source, supplies.set, sprite, faults).Passes()) continue;
        const engine::Rect frame = artist.Frame(sprite);
        // A frame of 1000 by 300 at scale 2 makes 2000 pixels, which is over the limit of 1948
        // below.
        const float pixels = std::max(frame.width, frame.height) * sprite.scale.value_or(source.scale);
        if (!(frame.width > 0 && frame.height > 0)) faults.Add(source.file, sprite.name, "it has no size");
        // Shadows and borders need some room too.
        if (pixels > Atlas::LargestPage - 100) faults.Add(source.file, sprite.name, "it is too large for a page");
    }
}

}  // namespace packer
