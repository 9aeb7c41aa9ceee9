/*
 * Checks bundles of assets, which an index file describes by name, kind and file. The tests write
 * one small pack as an archive, or as an open folder, and ask for its assets directly or through
 * callbacks in later frames. They also cover sharing between bundles, closing, error messages and
 * damaged data.
 */
#include "assets/Bundle.h"

#include <gtest/gtest.h>

#include <random>

#include "assets/Resources.h"
#include "base/Text.h"
#include "draw/Sprite.h"
#include "draw/Texture.h"
#include "scene/Scenes.h"
#include "scene/Template.h"
#include "skeleton/Skeleton.h"
#include "storage/Files.h"
#include "support/TestApp.h"
#include "support/TestZip.h"

using namespace engine;

namespace {

// A picture of one colour, 4 by 2 pixels, which is where the sizes expected below come from.
std::string Png(Color color) { return std::string(AsText(Texture(4, 2, std::vector<Color>(8, color)).ToPng())); }

// Two assets share page.png, as a texture and as a sprite. The file of "gone" is left out of the
// members on purpose, and that of "broken" has an unknown element in its second line.
const std::string packIndex = R"({"assets": [
  {"name": "note", "kind": "text", "file": "a/note.txt"}, {"name": "page", "kind": "texture", "file": "page.png"},
  {"name": "face", "kind": "sprite", "file": "page.png"}, {"name": "icons", "kind": "atlas", "file": "icons.json"},
  {"name": "man", "kind": "skeleton", "file": "man.json"}, {"name": "row", "kind": "template", "file": "row.xml"},
  {"name": "broken", "kind": "template", "file": "broken.xml"}, {"name": "gone", "kind": "text", "file": "gone.txt"}]})";

const std::vector<ZipMember> members{
    {"index.json", packIndex},
    {"a/note.txt", "Hello"},
    {"page.png", Png({255, 0, 0})},
    {"icons.json", R"({"pages": ["page.png"], "sprites": {"coin": {"page": 0, "rect": [0, 0, 2, 2]}}})"},
    {"man.json", R"({"size": [30, 40], "parts": [{"name": "head", "picture": "coin"}], "animations": {}})"},
    {"row.xml", "<node name='row' size='5'/>"},
    {"broken.xml", "<node>\n<nodde/></node>"}};

struct BundleTest : testing::Test {
    TestFolder folder;
    TestApp app;

    std::filesystem::path Zip(const char* name = "pack") {
        WriteZip(folder / name, members);
        return folder / name;
    }
};

}  // namespace

TEST_F(BundleTest, GivesEachKindByItsExactName) {
    const auto bundle = Bundle::Open(Zip());
    ASSERT_TRUE(bundle);
    EXPECT_EQ(*bundle->Get<std::string>("note"), "Hello");
    // A text can also be had as its raw bytes.
    EXPECT_EQ(bundle->Get<Bytes>("note")->size(), 5u);
    EXPECT_EQ(bundle->Get<Texture>("page")->Width(), 4);
    EXPECT_EQ(bundle->Get<Sprite>("face")->Size(), (Vec2{4, 2}));
    EXPECT_TRUE(bundle->Get<SpriteAtlas>("icons")->Get("coin"));
    EXPECT_EQ(bundle->Get<Skeleton>("man")->size, (Vec2{30, 40}));
    // A skeleton can be asked for as a template too, which makes an object of its size.
    EXPECT_EQ(bundle->Get<Template>("man")->Make()->Size(), (Vec2{30, 40}));
    // A single number in the size attribute stands for both width and height.
    EXPECT_EQ(bundle->Get<Template>("row")->Make()->Size(), (Vec2{5, 5}));

    // A name in the wrong case, an asset of another kind and an unknown name all give null without
    // logging an error.
    EXPECT_FALSE(bundle->Get<std::string>("Note"));
    EXPECT_FALSE(bundle->Get<std::string>("page"));
    EXPECT_FALSE(bundle->Get<Template>("icons"));
    EXPECT_FALSE(bundle->GetAny("nothing"));
    // Names come from the index, so the broken and the missing asset are counted as well.
    EXPECT_EQ(bundle->Names().size(), 8u);
    EXPECT_EQ(bundle->All<Texture>().size(), 1u);
    EXPECT_TRUE(app.TakeErrors().empty());
}

TEST_F(BundleTest, WhatIsBrokenIsLoggedWithItsFileAndGivesNone) {
    const auto bundle = Bundle::Open(Zip());
    EXPECT_FALSE(bundle->Get<Template>("broken"));
    EXPECT_FALSE(bundle->Get<std::string>("gone"));
    // Taken before the second request, so that a repeated error would show up on its own.
    const auto errors = app.TakeErrors();
    EXPECT_FALSE(bundle->Get<Template>("broken"));
    EXPECT_TRUE(app.TakeErrors().empty()) << "it is read again only in the next scene";
    ASSERT_EQ(errors.size(), 2u);
    // The message names the member inside the archive and the line within it.
    EXPECT_NE(errors[0].find("pack/broken.xml:2: there is no element <nodde>"), std::string::npos) << errors[0];
    EXPECT_NE(errors[1].find("pack/gone.txt"), std::string::npos) << errors[1];

    Files::WriteText(folder / "text", "no archive");
    EXPECT_FALSE(Bundle::Open(folder / "text"));
    EXPECT_FALSE(Bundle::Open(folder / "missing"));
    EXPECT_FALSE(Bundle::FromBytes({1, 2, 3}));
    // One error for each of the three: a file that is no archive, a missing path and bytes that
    // can't be read.
    EXPECT_EQ(app.TakeErrors().size(), 3u);
}

TEST_F(BundleTest, AnAssetIsOneSharedObjectThatOutlivesItsBundle) {
    const auto path = Zip();
    auto bundle = Bundle::Open(path);
    EXPECT_EQ(Bundle::Open(path), bundle);
    EXPECT_EQ(Bundle::AllOpen().size(), 1u);
    const auto page = bundle->Get<Texture>("page");
    EXPECT_EQ(bundle->Get<Texture>("page"), page);
    // Closing with false ends the bundle, which gives nothing from then on, but the loaded texture
    // stays shared: opening the path again gives the same object.
    bundle->Close(false);
    EXPECT_TRUE(Bundle::AllOpen().empty());
    EXPECT_FALSE(bundle->Get<Texture>("page"));
    EXPECT_EQ(Bundle::Open(path)->Get<Texture>("page"), page);
    // Closing with true also lets go of the loaded assets, so the next request makes a new
    // texture. The old one still works for whoever holds it.
    bundle->Close(true);
    EXPECT_NE(Bundle::Open(path)->Get<Texture>("page"), page);
    EXPECT_EQ(page->Width(), 4);

    // A newer file of the same name is read anew in any case.
    Bundle::AllOpen()[0]->Close(false);
    WriteZip(path, {{"index.json", "{}"}});
    EXPECT_TRUE(Bundle::Open(path)->Names().empty());
}

TEST_F(BundleTest, AnswersComeInLaterFramesOneAssetEach) {
    const auto path = Zip();
    std::string answers;
    const auto load =
        Bundle::OpenAsync("file://" + path.string(), [&](const BundlePtr& b) { answers += b ? "open " : "none "; });
    Bundle::OpenAsync("file://" + (folder / "missing").string(),
                      [&](const BundlePtr& b) { answers += b ? "open " : "none "; });
    // The callback doesn't run inside the call, even when the file is there. Each step then
    // delivers one answer, in the order of the requests.
    EXPECT_EQ(answers, "");
    EXPECT_FALSE(load.IsDone());
    app.Step();
    EXPECT_EQ(answers, "open ");
    EXPECT_TRUE(load.IsDone());
    app.Step();
    EXPECT_EQ(answers, "open none ");
    EXPECT_EQ(app.TakeErrors().size(), 1u);

    // The callback gets null for an asset that can't be given, which is written down as "nothing".
    const auto ask = [&](const char* name) {
        return load.Result()->GetAsync<std::string>(name, [&answers](const std::shared_ptr<const std::string>& text) {
            answers += text ? *text + " " : "nothing ";
        });
    };
    answers.clear();
    // Asking twice for one asset gives two answers. "page" is a texture, so it has no text to
    // give.
    ask("note"), ask("note"), ask("page");
    app.Run(0.1);
    EXPECT_EQ(answers, "Hello Hello nothing ");
    const auto dropped = ask("note");
    // Closing the bundle first ends the waiting request: it counts as done, but its callback is
    // not called.
    load.Result()->Close(false);
    app.Run(0.1);
    EXPECT_TRUE(dropped.IsDone());
    EXPECT_EQ(answers, "Hello Hello nothing ");
}

TEST_F(BundleTest, ADamagedBundleIsAnErrorOrGivesNone) {
    // The fixed seed makes each run damage the same places, so a failure can be repeated.
    std::mt19937 random(1);
    // Thousands of errors are expected here and would flood the output.
    Log::SetEcho(false);
    const auto path = Zip();
    const Bytes whole = Files::ReadBytes(path);
    // The same members as an open folder, where a damaged index is read without an archive around
    // it.
    for (const ZipMember& member : members) Files::WriteText(folder / "open" / member.name, member.content);
    for (int i = 0; i < 10000; ++i) {
        BundlePtr bundle;
        // Odd rounds change up to four bytes of the archive. Even rounds replace one character of
        // the index and then erase up to four.
        if (i % 2) {
            Bytes damaged = whole;
            for (int changes = 0; changes < 4; ++changes)
                damaged[random() % damaged.size()] = static_cast<std::uint8_t>(random());
            bundle = Bundle::FromBytes(std::move(damaged));
        } else {
            std::string text = packIndex;
            text[random() % text.size()] = static_cast<char>(random());
            text.erase(random() % text.size(), random() % 5);
            Files::WriteText(folder / "open/index.json", text);
            bundle = Bundle::Open(folder / "open");
        }
        if (!bundle) continue;
        // The results don't matter. The test passes if every asset can be asked for without a
        // crash or an escaping exception.
        for (const std::string& name : bundle->Names()) bundle->GetAny(name);
        // Closing with true keeps the next round from being given assets loaded in this one.
        bundle->Close(true);
    }
    Log::SetEcho(true);
    app.TakeErrors();
}
