/*
 * Makes sprites from a whole texture or from an atlas's JSON index, and finds them by name. For an
 * atlas the pages are loaded first, then each entry is checked and bound to its page by number,
 * and the finished sprites go into a sorted map. Sprites share their textures, so many of them may
 * hold the same page.
 */
#include "draw/Sprite.h"

#include "base/Records.h"
#include "draw/Texture.h"

namespace engine {

SpritePtr Sprite::Whole(std::shared_ptr<const Texture> texture, std::string name) {
    auto sprite = std::make_shared<Sprite>();
    sprite->name = std::move(name);
    // The size is read before the pointer is moved away in the next step. The texture must not be
    // null.
    sprite->rect = {0, 0, static_cast<float>(texture->Width()), static_cast<float>(texture->Height())};
    sprite->texture = std::move(texture);
    return sprite;
}

// The grey texture holds just the part inside `rect`, so the new rectangle starts at 0, 0 and
// keeps its size.
Sprite Sprite::Grey() const {
    return {{}, texture->Grey(rect), {0, 0, rect.width, rect.height}, density, pivot, slice, pad};
}

namespace {

struct SpriteEntry {
    std::size_t page = 0;
    std::array<float, 4> rect{}, slice{}, pad{};
    float scale = 1;
    Vec2 pivot{0.5f, 0.5f};

    void Fields(auto& f) { f("page", page)("rect", rect)("scale", scale)("slice", slice)("pad", pad)("pivot", pivot); }
};

Insets ToInsets(const std::array<float, 4>& numbers) { return {numbers[0], numbers[1], numbers[2], numbers[3]}; }

}  // namespace

std::shared_ptr<SpriteAtlas> SpriteAtlas::FromJson(std::string name, std::string_view text, const PageSource& page) {
    const JsonValue index = ParseJson(text);
    std::vector<std::shared_ptr<const Texture>> pages;
    for (const JsonValue& file : index["pages"].Items()) {
        pages.push_back(page(file.Text()));
        if (!pages.back()) file.Fail("The atlas has no page \"" + file.Text() + "\"");
    }
    std::vector<SpritePtr> all;
    for (const auto& [spriteName, value] : index["sprites"].Members()) {
        const auto entry = engine::FromJson<SpriteEntry>(value);
        // Pages count from 0, so with two of them a 2 is refused. The negated comparison also
        // refuses a scale that is not a number, since `Size` divides by it.
        if (entry.page >= pages.size() || !(entry.scale > 0)) value.Fail("\"" + spriteName + "\" is no sprite");
        const auto [x, y, width, height] = entry.rect;
        all.push_back(std::make_shared<Sprite>(Sprite{spriteName,
                                                      pages[entry.page],
                                                      {x, y, width, height},
                                                      entry.scale,
                                                      entry.pivot,
                                                      ToInsets(entry.slice),
                                                      ToInsets(entry.pad)}));
    }
    return std::make_shared<SpriteAtlas>(std::move(name), std::move(all));
}

SpriteAtlas::SpriteAtlas(std::string atlasName, std::vector<SpritePtr> all) : name(std::move(atlasName)) {
    // `emplace` keeps what is already there: of two sprites with the same name the first wins.
    for (SpritePtr& sprite : all) sprites.emplace(sprite->name, sprite);
}

SpritePtr SpriteAtlas::Get(std::string_view spriteName) const {
    // The map's `std::less<>` compares its keys with the view directly, so no string is made for
    // the search.
    const auto found = sprites.find(spriteName);
    return found == sprites.end() ? nullptr : found->second;
}

std::vector<std::string> SpriteAtlas::Names() const {
    std::vector<std::string> names;
    for (const auto& [spriteName, sprite] : sprites) names.push_back(spriteName);
    return names;
}

}  // namespace engine
