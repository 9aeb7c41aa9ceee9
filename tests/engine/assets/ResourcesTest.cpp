/*
 * Runs asset lookup end to end on content written to a temporary folder. The fixture writes the
 * loose files first and then a zipped bundle, and each test starts an app whose configuration
 * points at that folder. Layouts then name styles, sprites and other layouts by text, and the
 * tests look at what those names resolved to. They cover packaged content, a bundle opened by hand
 * that reuses a packaged atlas name, and the release of sprites after a scene change.
 */
#include "assets/Resources.h"

#include <gtest/gtest.h>

#include "draw/Sprite.h"
#include "draw/Texture.h"
#include "scene/Scenes.h"
#include "scene/Template.h"
#include "storage/Files.h"
#include "support/TestApp.h"
#include "support/TestZip.h"

using namespace engine;

namespace {

struct Poster : Component {
    Field<SpritePtr> sprite{this, "sprite"};
};
ENGINE_COMPONENT(Poster);

// The rectangle covers the whole 4 by 2 page, so one PNG can serve each atlas and only the
// sprite's name tells them apart.
std::string Atlas(const char* sprite) {
    return std::string(R"({"pages": ["p.png"], "sprites": {")") + sprite + R"(": {"page": 0, "rect": [0, 0, 4, 2]}}})";
}

/// Packaged content with an atlas of its own, one in a bundle, and layouts that use them.
struct ResourcesTest : testing::Test {
    TestFolder folder;
    const std::string page{AsText(Texture(4, 2, std::vector<Color>(8)).ToPng())};

    ResourcesTest() {
        const std::pair<const char*, std::string> files[]{
            {"index.json", R"({"assets": [{"name": "ui", "kind": "atlas", "file": "ui.json"},
                {"name": "bundled", "kind": "text", "file": "bundled.json"},
                {"name": "ui/styles", "kind": "text", "file": "ui/styles.xml"},
                {"name": "Prefabs/UI/scenes/Town", "kind": "template", "file": "ui/scenes/Town.xml"},
                {"name": "Prefabs/UI/Row", "kind": "template", "file": "ui/Row.xml"}]})"},
            {"bundled.json", R"({"common": "Android/common"})"},
            {"ui.json", Atlas("box")},
            {"p.png", page},
            {"ui/styles.xml", "<styles><style name='gem'><Poster sprite='common/gem'/></style></styles>"},
            {"ui/scenes/Town.xml", "<scene><node name='town'><include name='row' layout='Row'/></node></scene>"},
            {"ui/Row.xml",
             "<node style='gem'><node><Poster sprite='ui/box'/></node>\n<node><Poster "
             "sprite='ui/nothing'/></node></node>"}};
        // The loose files include bundled.json, which maps the bundle name "common" to
        // Android/common, the path where the zip is written below.
        for (const auto& [name, text] : files) Files::WriteText(folder / "content" / name, text);
        Files::MakeFolder(folder / "content/Android");
        WriteZip(folder / "content/Android/common",
                 {{"index.json", R"({"assets": [{"name": "common", "kind": "atlas", "file": "c.json"}]})"},
                  {"c.json", Atlas("gem")},
                  {"p.png", page}});
    }
    AppConfig Config() const {
        AppConfig config = TestApp::DefaultConfig();
        config.content = folder / "content";
        return config;
    }
};

}  // namespace

TEST_F(ResourcesTest, LayoutsFindTheirStylesPicturesAndEachOther) {
    TestApp app(Config());
    // The short name finds the asset listed as Prefabs/UI/scenes/Town, and its include finds
    // Prefabs/UI/Row in the same way.
    app.app.LoadScene("Town");
    EXPECT_EQ(Scenes::Active(), "Town");
    // The row has no Poster of its own. It comes from the style "gem", whose sprite lies in the
    // bundled atlas, so this one check passes through layout, style and bundle.
    EXPECT_EQ(app.Find("row")->Get<Poster>()->sprite.Get()->name, "gem");
    const auto errors = app.TakeErrors();
    ASSERT_EQ(errors.size(), 1u);
    EXPECT_EQ(errors[0], "ui/Row.xml:2: there is no picture \"ui/nothing\"");
    EXPECT_FALSE(Resources::Load<Template>("Prefabs/UI/Nothing"));
    // The bundle that belongs to the packaged content has supplied a sprite by now, yet it is not
    // listed among the open ones.
    EXPECT_TRUE(Bundle::AllOpen().empty());
}

TEST_F(ResourcesTest, ABundlesOwnAtlasComesFirst) {
    TestApp app(Config());
    // The pack names its atlas "ui" like the packaged one but holds only "own", so "ui/box" can
    // only come from the packaged atlas.
    WriteZip(folder / "pack", {{"index.json", R"({"assets": [{"name": "ui", "kind": "atlas", "file": "c.json"},
                 {"name": "row", "kind": "template", "file": "row.xml"}]})"},
                               {"c.json", Atlas("own")},
                               {"p.png", page},
                               {"row.xml",
                                "<node><node name='a'><Poster sprite='ui/own'/></node><node name='b'><Poster "
                                "sprite='ui/box'/></node></node>"}});
    const auto row = Bundle::Open(folder / "pack")->Get<Template>("row")->Make();
    EXPECT_EQ(row->Find("a")->Get<Poster>()->sprite.Get()->name, "own");
    EXPECT_EQ(row->Find("b")->Get<Poster>()->sprite.Get()->name, "box");
    // A lookup from outside the bundle does not see its sprites, even after its template has used
    // them.
    EXPECT_FALSE(Resources::FindSprite("ui/own"));
}

TEST_F(ResourcesTest, ASceneChangeFreesWhatNobodyHolds) {
    TestApp app(Config());
    // The weak pointer watches the sprite without keeping it alive, while box is a real holder.
    std::weak_ptr<const Sprite> gem = Resources::FindSprite("common/gem");
    const SpritePtr box = Resources::FindSprite("ui/box");
    EXPECT_FALSE(gem.expired());
    // The source yields no template, so raising the event by hand plays the part of a scene change
    // without building a scene.
    Scenes::SetSource([](const std::string&) { return Resources::Load<Template>("Prefabs/UI/Nothing"); });
    Scenes::Loaded->Raise("Empty");
    EXPECT_TRUE(gem.expired());
    EXPECT_EQ(Resources::FindSprite("ui/box"), box);
}
