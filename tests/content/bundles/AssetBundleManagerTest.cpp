/*
 * Checks how a bundle is found by path or by bare name, how long it stays open, and what callers
 * learn when something is missing. The direct calls return the asset and set an error value, while
 * the asynchronous one answers through a callback. The tests share one small zip with a single
 * text asset called note, so a request for another name or kind shows the different kinds of
 * failure.
 */
#include "content/bundles/AssetBundleManager.h"

#include <gtest/gtest.h>

#include "engine/assets/Resources.h"
#include "engine/scene/Template.h"
#include "engine/storage/Files.h"
#include "support/TestApp.h"
#include "support/TestZip.h"

namespace Korvane {

using LoadError = AssetBundleManager::LoadError;

static const std::vector<ZipMember> members{
    {"index.json", R"({"assets": [{"name": "note", "kind": "text", "file": "note.txt"}]})"}, {"note.txt", "Hello"}};

struct AssetBundleManagerTest : testing::Test {
    TestApp t;
    AssetBundleManager& bundles = AssetBundleManager::Instance();
    LoadError error{};

    // The name may contain folders, which are made first; the result is the full path.
    std::string Write(const std::string& name) {
        const auto path = t.folder / name;
        Files::MakeFolder(path.parent_path());
        WriteZip(path, members);
        return path;
    }
};

TEST_F(AssetBundleManagerTest, FindsABundleByPathOrNameAndKeepsItOpen) {
    const std::string path = Write("Kitchen.bundle");
    // A bare name such as menu is looked for in this folder, while the other bundle is found by
    // its full path.
    Write("data/AssetBundleBuilds/menu");
    for (const std::string& name : {path, std::string("menu")}) {
        EXPECT_EQ(*bundles.LoadTextAsset(name, "note", error), "Hello");
        EXPECT_FALSE(bundles.LoadGameObject(name, "note", error));
        // The asset exists but is no template. The result is empty and yet no error is set, so a
        // caller has to look at the result as well.
        EXPECT_EQ(error, LoadError::None) << "an asset of another kind";
        EXPECT_FALSE(bundles.LoadAsset(name, "other", error));
        EXPECT_EQ(error, LoadError::AssetNotFound);
    }
    std::string upper = path;
    // Letter case makes no difference when an open bundle is looked up. The parameter is unsigned
    // because toupper is not defined for negative values.
    std::ranges::transform(upper, upper.begin(), [](unsigned char letter) { return std::toupper(letter); });
    EXPECT_EQ(bundles.GetLoadedBundle(upper), bundles.GetLoadedBundle(path));

    bundles.Unload(upper, false);
    EXPECT_FALSE(bundles.GetLoadedBundle(path));
    // Unloading closes the bundle but doesn't bar it: the next request opens it from the file
    // again.
    EXPECT_TRUE(bundles.LoadAsset(path, "note", error));
    bundles.Dispose(true);
    EXPECT_FALSE(bundles.GetLoadedBundle("menu"));
    EXPECT_TRUE(Bundle::AllOpen().empty());
}

TEST_F(AssetBundleManagerTest, TellsWhatIsWrong) {
    Files::WriteText(t.folder / "broken", "no bundle");
    EXPECT_FALSE(bundles.LoadAsset(t.folder / "broken", "note", error));
    // A file that is there but can't be read has its own error value, apart from a missing one.
    EXPECT_EQ(error, LoadError::LoadBundleFail);
    EXPECT_EQ(t.TakeErrors().size(), 1u);
    EXPECT_FALSE(bundles.LoadAsset("nothing", "note", error));
    EXPECT_EQ(error, LoadError::FileNotFound);
}

TEST_F(AssetBundleManagerTest, AnswersAllWhoWaitedWithOneAsset) {
    const std::string path = Write("kitchen");
    std::vector<std::string> heard;
    const auto hear = [&](const Asset& asset) { heard.push_back(asset ? *asset.As<std::string>() : "none"); };
    bundles.LoadAssetAsync(path, "note", hear);
    // The bundle is still being loaded for note, so this request joins the first and gets its
    // asset: Hello twice, although it asked for another name.
    bundles.LoadAssetAsync(path, "other", hear);
    EXPECT_TRUE(heard.empty());
    t.Run(0.1);
    EXPECT_EQ(heard, (std::vector<std::string>{"Hello", "Hello"}));

    bundles.LoadAssetAsync(path, "note", hear);
    // Drops the request that is still waiting, whose callback then never comes. The third answer
    // is the one for the missing file, given at once and empty.
    bundles.Dispose(false);
    bundles.LoadAssetAsync("nothing", "note", hear);
    EXPECT_EQ(heard.size(), 3u);
    t.Run(0.1);
    EXPECT_EQ(heard.size(), 3u);
    EXPECT_EQ(heard.back(), "none");
    EXPECT_EQ(t.TakeErrors(), std::vector<std::string>{"Filepath not existed at LoadAssetAsync! nothing"});
}

}  // namespace Korvane
