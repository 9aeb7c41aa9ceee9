/*
 * Draws small atlases from JSON and checks them pixel by pixel, along with the faults that bad
 * entries give. Check wraps the entries in an atlas, reads it into source and returns what is
 * wrong with it. Build expects no faults, packs that same source and loads the page and index
 * again through the engine, so the tests see what the game would see. Since source stays in the
 * fixture, a test can also call Check alone and then hand source to BuildAtlas itself.
 */
#include "packer/pictures/Atlas.h"

#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/draw/Sprite.h"
#include "engine/storage/Files.h"
#include "packer/Faults.h"
#include "packer/pictures/AtlasSource.h"
#include "packer/pictures/Supplies.h"
#include "support/TestFolder.h"

using namespace packer;
using engine::Color;

namespace {

/// A picture set of one picture, a red square of 4 pixels in a clear frame of 2.
class AtlasTest : public testing::Test {
protected:
    // The red square covers the pixels 2 to 5 both ways, and the tests of cutting count on that.
    // The supplies are made after the file is written, so they find it even if they list the
    // folder at once.
    AtlasTest() {
        engine::Texture picture(8, 8, std::vector(64, Color{0, 0, 0, 0}));
        picture.Write(2, 2, 4, 4, std::vector(16, Red));
        engine::Files::WriteBytes(folder / "@lobehub/fluent-emoji-3d/assets/1f354.webp", picture.ToPng());
        supplies.emplace(folder.path);
    }

    /// The faults of an atlas with these sprites.
    std::set<std::string> Check(const std::string& sprites) {
        // The list of faults is new on each call, so the cases of one test don't mix. The argument
        // is the inside of a JSON object, without its braces.
        Faults faults;
        source = ReadAtlasSource(engine::ParseJson(R"({"atlas": "test", "sprites": {)" + sprites + "}}"), "test.json",
                                 faults);
        CheckAtlas(source, *supplies, faults);
        return faults.All();
    }

    /// The sprite "x" of an atlas with these sprites, as the game reads it.
    engine::SpritePtr Build(const std::string& sprites) {
        // EXPECT_EQ records unexpected faults but doesn't stop, so the atlas is built all the
        // same.
        EXPECT_EQ(Check(sprites), std::set<std::string>());
        const Atlas atlas = BuildAtlas(source, *supplies);
        const auto page = [&](const std::string& file) { return engine::Texture::FromBytes(atlas.Files().at(file)); };
        return engine::SpriteAtlas::FromJson("test", atlas.index, page)->Get("x");
    }

    /// A pixel counted from the sprite's own corner; negative ones lie in the border around it.
    static Color At(const engine::Sprite& sprite, int x, int y) {
        // The sprite lies somewhere on a page, so its corner there is added first. Read gives a
        // list of pixels, here of a single one.
        return sprite.texture->Read(static_cast<int>(sprite.rect.x) + x, static_cast<int>(sprite.rect.y) + y, 1, 1)
            .at(0);
    }

    static constexpr Color Red{255, 0, 0, 255}, Green{0, 255, 0, 255}, Blue{0, 0, 255, 255};

    TestFolder folder;
    std::optional<Supplies> supplies;
    AtlasSource source;
};

}  // namespace

TEST_F(AtlasTest, ABoxHasCrispBandsFromTheEdgeInwards) {
    // Column 5 is clear of the borders at the sides, so it shows the bands alone. From the top
    // come 2 rows of border and 3 of shine, hence red from row 5 on. From the bottom, 20 - 2 - 4 =
    // 14 is the first row of the foot.
    const auto sprite = Build(R"("x": {"box": [10, 20], "tile": true, "fill": "#FF0000", "border": "2 #0000FF",
                                       "shine": "3 #00FF00", "foot": "4 #00FF00"})");
    EXPECT_EQ(sprite->Size(), (engine::Vec2{10, 20}));
    const std::vector<std::pair<int, Color>> down = {{0, Blue}, {1, Blue},   {2, Green},  {4, Green}, {5, Red},
                                                     {13, Red}, {14, Green}, {17, Green}, {18, Blue}, {19, Blue}};
    for (const auto& [y, color] : down) EXPECT_EQ(At(*sprite, 5, y), color) << "at " << y;
}

TEST_F(AtlasTest, ShadowsReachOverTheObjectAndClearPixelsTakeTheColourBesideThem) {
    const auto sprite =
        Build(R"("x": {"box": 10, "fill": "#FF0000", "shadow": "3 #0000FF80", "slice": 4, "scale": 2})");
    // The shadow adds nothing to the size, only to the pad. Half a unit goes around the object,
    // and 3 more lie where the shadow falls, which makes 3.5.
    EXPECT_EQ(sprite->Size(), (engine::Vec2{10, 10}));
    EXPECT_EQ(sprite->pad, (engine::Insets{0.5f, 0.5f, 0.5f, 3.5f}));
    EXPECT_EQ(sprite->slice, (engine::Insets{4, 4, 4, 4}));
    // At scale 2 the pad of half a unit is one pixel, so the box fills rows 1 to 20 and the shadow
    // shows for 3 * 2 = 6 rows below, 21 to 26. Its alpha of 80 in hex is 128.
    EXPECT_EQ(At(*sprite, 5, 22), (Color{0, 0, 255, 128}));
    // Column 0 is the pad and column -2 the border beyond it. Both are clear but keep the red
    // beside them, because a smoothing filter mixes neighbouring pixels and would otherwise draw a
    // dark rim.
    EXPECT_EQ(At(*sprite, 0, 10), (Color{255, 0, 0, 0}));
    EXPECT_EQ(At(*sprite, -2, 10), (Color{255, 0, 0, 0}));
}

TEST_F(AtlasTest, APictureOfTheSetIsCutSizedAndPlaced) {
    // The right half of the red square and the clear pixels beside it, twice as large, right of the middle.
    const auto sprite =
        Build(R"("x": {"frame": 40, "tile": true, "set": "1f354", "cut": [4, 0, 4, 8], "size": 16, "at": [10, 0]})");
    // The cut of 4 by 8 grows to 8 by 16 and has its middle at 20 + 10 = 30, so it covers columns
    // 26 to 33 and rows 12 to 27. Red fills its left half, columns 26 to 29, in rows 16 to 23.
    EXPECT_EQ(At(*sprite, 27, 20), Red);
    EXPECT_EQ(At(*sprite, 32, 20).a, 0);
    EXPECT_EQ(At(*sprite, 27, 10).a, 0);
    const auto mirrored = Build(
        R"("x": {"frame": 40, "tile": true, "set": "1f354", "cut": [4, 0, 4, 8], "size": 16, "at": [10, 0], "mirror": true})");
    // Mirroring turns the cut within its own place: red is now in columns 30 to 33, and the
    // picture doesn't move to the other side of the frame.
    EXPECT_EQ(At(*mirrored, 32, 20), Red);
    EXPECT_EQ(At(*mirrored, 27, 20).a, 0);
}

TEST_F(AtlasTest, LayersRepeatAndStayInsideWhatLiesBelow) {
    // The red box fills rows 5 to 24 of the frame. The blue bar is 4 wide with its middle at 10 -
    // 8 = 2, so it covers columns 0 to 3, and its repeat, 8 further on, covers 8 to 11.
    const auto sprite = Build(R"("x": {"tile": true, "frame": [20, 30], "layers": [{"box": 20, "fill": "#FF0000"},
        {"box": [4, 40], "at": [-8, 0], "fill": "#0000FF", "inside": true, "repeat": 2, "step": [8, 0]}]})");
    EXPECT_EQ(sprite->Size(), (engine::Vec2{20, 30}));
    EXPECT_EQ(At(*sprite, 2, 15), Blue);
    EXPECT_EQ(At(*sprite, 6, 15), Red);
    EXPECT_EQ(At(*sprite, 10, 15), Blue);
    // The bar is 40 high and would reach this row, but "inside" keeps it to the red, which starts
    // at row 5.
    EXPECT_EQ(At(*sprite, 10, 2).a, 0);
}

TEST_F(AtlasTest, EqualSourcesGiveEqualBytes) {
    // Check is called here for the source it leaves behind. The entries bring in a gradient, a
    // blurred shadow and a picture of the set, and two separate builds of them have to agree in
    // every byte.
    Check(
        R"("a": {"ellipse": 40, "fill": ["#FF0000", "#0000FF"], "shadow": "4 9 #00000080"}, "b": [{"set": "1f354"}])");
    EXPECT_EQ(BuildAtlas(source, *supplies).Files(), BuildAtlas(source, *supplies).Files());
}

TEST_F(AtlasTest, FaultsNameTheEntryAndWhatIsWrong) {
    // Each case is the inside of "sprites" and the beginning of the fault expected for it. Some
    // leave the end open, as "x: border: " does, so the wording after it may change freely.
    const std::pair<const char*, const char*> cases[] = {
        {R"("x": {"box": 10, "bordr": "4 #FF0000"})", R"(x: there is no "bordr" here; did you mean "border"?)"},
        {R"("x": {"box": 10, "border": "4 red"})", "x: border: "},
        {R"("x": {"box": 0})", "x: box: a size above 0 is expected"},
        {R"("x": {"fill": "#FF0000"})", "x: a layer needs a box"},
        {R"("x": [{"set": "1f35"}])", R"(x: the set has no picture "1f35"; did you mean "1f354"?)"},
        {R"("x": [{"set": "../1f354"}])", R"(x: the set has no picture "../1f354")"},
        {R"("x": [{"set": "1f354", "cut": [0, 0, 9, 9]}])", "x: the cut reaches out"},
        {R"("plate": {"box": 9}, "x": [{"picture": "plat"}])",
         R"(x: there is no picture "plat"; did you mean "plate"?)"},
        {R"("x": [{"picture": "y"}], "y": [{"picture": "x"}])", "x: it is made of itself"},
        {R"("x": {"box": 4000})", "x: it is too large for a page"},
    };
    for (const auto& [sprites, fault] : cases) {
        const std::set<std::string> faults = Check(sprites);
        // Without this stop, an empty set would be read through begin() below.
        ASSERT_FALSE(faults.empty()) << sprites;
        // The set is sorted, so the first fault is the smallest by its text. Where two pictures
        // are made of each other, the one compared is that of "x".
        EXPECT_EQ(faults.begin()->find(std::string("assets/test.json: ") + fault), 0u) << *faults.begin();
    }
}

TEST_F(AtlasTest, APictureThatReachesOutOfAPageIsRefused) {
    // The frame is only 8 wide, but the layer drawn in it is 2100. What Check finds is left aside,
    // as the refusal is expected from BuildAtlas.
    Check(R"("x": {"frame": 8, "layers": [{"box": [2100, 2], "fill": "#FF0000"}]})");
    EXPECT_THROW(BuildAtlas(source, *supplies), engine::Error);
}
