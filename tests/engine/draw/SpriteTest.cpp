/*
 * Reads sprite atlases from JSON text, with Page standing in for the loader of their textures, and
 * checks names, sizes and the refusal of broken ones.
 */
#include "draw/Sprite.h"

#include <gtest/gtest.h>

#include "base/Error.h"
#include "draw/Texture.h"

using namespace engine;

// Returns null for any other file, which is how the test below gets a missing page.
static std::shared_ptr<const Texture> Page(const std::string& file) {
    return file == "ui.png" ? Texture::Solid({}) : nullptr;
}

TEST(SpriteTest, AnAtlasIsReadAsThePackerWritesIt) {
    const auto atlas = SpriteAtlas::FromJson("ui", R"({"pages": ["ui.png"], "sprites": {
        "coin": {"page": 0, "rect": [2, 4, 128, 64]},
        "green": {"page": 0, "rect": [140, 4, 98, 126], "scale": 2, "slice": [10, 11, 12, 13], "pad": [1, 1, 2, 9],
                  "pivot": [0.5, 0]}}})",
                                             Page);
    EXPECT_EQ(atlas->Names(), (std::vector<std::string>{"coin", "green"}));
    EXPECT_FALSE(atlas->Get("Coin"));
    EXPECT_EQ(atlas->Get("coin")->Size(), (Vec2{128, 64}));
    const SpritePtr green = atlas->Get("green");
    // The rectangle is divided by the scale and then loses its pads: 98 / 2 - 1 - 2 = 46 and 126 /
    // 2 - 1 - 9 = 53.
    EXPECT_EQ(green->Size(), (Vec2{46, 53}));
    EXPECT_EQ(green->slice, (Insets{10, 11, 12, 13}));
    EXPECT_EQ(green->pivot, (Vec2{0.5f, 0}));
}

TEST(SpriteTest, ABrokenAtlasThrows) {
    // In turn: no JSON at all, a page that can't be loaded, a sprite without a list of pages, and
    // a scale of 0.
    for (const char* text : {"", R"({"pages": ["other.png"]})", R"({"sprites": {"a": {"page": 0}}})",
                             R"({"pages": ["ui.png"], "sprites": {"a": {"page": 0, "scale": 0}}})"})
        EXPECT_THROW(SpriteAtlas::FromJson("ui", text, Page), Error) << text;
}
