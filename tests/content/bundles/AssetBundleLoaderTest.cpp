/*
 * Checks how screens, atlases, map backgrounds and sounds are found through a catalogue and read
 * from packaged or downloaded bundles. The fixture writes small zip bundles to a temporary content
 * folder and hands the catalogue over with GetListUIModel; the tests then change files, catalogue
 * or download keys and ask the loader again. As the copies of a screen differ in size, the size of
 * what arrives tells which file it was read from. Answers come through callbacks, in most tests
 * inside the call itself.
 */
#include "content/bundles/AssetBundleLoader.h"

#include <gtest/gtest.h>

#include "content/audio/AudioManager.h"
#include "content/bundles/UILoader.h"
#include "content/download/DownloadDefine.h"
#include "content/pictures/EventPictures.h"
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "engine/base/Error.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Texture.h"
#include "engine/scene/Template.h"
#include "engine/storage/Files.h"
#include "packer/sounds/Samples.h"
#include "support/GameApp.h"
#include "support/TestZip.h"

using namespace AssetBundleSupport;

namespace {

std::string Sound() { return std::string(AsText(packer::ToWav(packer::Samples(100)))); }

/// A catalogue with one of everything, and the packaged bundles of it.
struct AssetBundleLoaderTest : testing::Test {
    // Must stand before the app: members are built in the order of their declaration, and Config,
    // called for the next one, uses this folder's path.
    TestFolder content;
    TestApp t{Config()};
    AssetBundleLoader& loader = *GameApp::Add<AssetBundleLoader>();
    DataModel& data = GameApp::Add<DataManager>()->GetDataModel();
    // Callers ask by key_bundle, local_path is the file below the folder Android, and bundle_name
    // is the asset inside it. So UIShop leads to the asset shop in the file shop. No file is ever
    // written for the sounds called gone.
    Catalogue catalogue{{"ui_bundle", {{.key_bundle = "UIShop", .bundle_name = "shop", .local_path = "shop"}}},
                        {"atlas_bundle", {{.key_bundle = "icons", .bundle_name = "icons", .local_path = "shop"}}},
                        {"map_bg", {Map(1), Map(2), Map(3)}},
                        {"sound_bundle", {Sounds("kitchen3", 3), Sounds("kitchen4", 4), Sounds("gone", 5)}}};

    AssetBundleLoaderTest() {
        WriteScreens(Packaged("shop"), 1);
        for (const char* map : {"map1", "map2", "map3"}) WriteScreens(Packaged(map), 1);
        WriteSounds("kitchen3", "sizzle");
        WriteSounds("kitchen4", "ding");
        GetListUIModel(catalogue);
    }
    AppConfig Config() const {
        AppConfig config = TestApp::DefaultConfig();
        config.content = content.path;
        Files::MakeFolder(content / "Android");
        return config;
    }
    std::filesystem::path Packaged(const std::string& name) const { return content / "Android" / name; }

    // Map(2) has the key PrefabMap2, the file map2 and restaurant 2. The asset inside is called
    // shop for each map, because WriteScreens writes the same index everywhere.
    static AssetModel Map(int id) {
        const std::string number = std::to_string(id);
        return {.key_bundle = "PrefabMap" + number, .bundle_name = "shop", .local_path = "map" + number, .id_res = id};
    }
    static AssetModel Sounds(const std::string& bundle, int restaurant, BundleType type = BundleType::Normal) {
        return {.key_bundle = bundle, .local_path = bundle, .id_res = restaurant, .type = type};
    }
    /// The size of the screen tells one copy from another.
    static void WriteScreens(const std::filesystem::path& bundle, int size) {
        // The bundle holds a template and an atlas with the sprite coin, so one file can serve as
        // a screen, a map or a set of pictures.
        WriteZip(bundle, {{"index.json", R"({"assets": [{"name": "shop", "kind": "template", "file": "shop.xml"},
                                                        {"name": "icons", "kind": "atlas", "file": "icons.json"}]})"},
                          {"shop.xml", "<node size='" + std::to_string(size) + "'/>"},
                          {"icons.json", R"({"pages": ["p.png"], "sprites": {"coin": {"rect": [0, 0, 1, 1]}}})"},
                          {"p.png", std::string(AsText(Texture::Solid({})->ToPng()))}});
    }
    void WriteSounds(const std::string& bundle, const std::string& clip) const {
        WriteZip(Packaged(bundle),
                 {{"index.json", R"({"assets": [{"name": ")" + clip + R"(", "kind": "clip", "file": "a.wav"}]})"},
                  {"a.wav", Sound()}});
    }

    // Loads the sounds of a restaurant and returns the names of the clips held afterwards, so
    // leftovers of another kitchen would show. The callback has to come before the loader returns,
    // also when there is nothing to load.
    std::vector<std::string> KitchenSounds(int restaurant) {
        bool isAnswered = false;
        loader.LoadAudioBundleGamePlay(restaurant, [&] { isAnswered = true; });
        EXPECT_TRUE(isAnswered) << restaurant;
        std::vector<std::string> names;
        for (const auto& [name, clip] : *AudioManager::list_clip_game_play) names.push_back(name);
        return names;
    }
};

}  // namespace

TEST_F(AssetBundleLoaderTest, TheDownloadedCopyCountsOnceItsDownloadIsComplete) {
    const AssetModel shop{.local_path = "shop", .download_path = "Downloaded/shop"};
    const auto downloaded = t.folder / "data/Downloaded/shop";
    // An empty file is enough, as only the choice of the path is tested. While no key is stored
    // for BundleUI, the file is passed over as incomplete.
    Files::WriteText(downloaded, "");
    EXPECT_EQ(GetReadPath(shop, "BundleUI"), Packaged("shop"));
    data.downloadKey.SetInt("BundleUI", 202360001);
    EXPECT_EQ(GetReadPath(shop, "BundleUI"), downloaded);
    Files::Delete(downloaded);
    // The key is still stored, but without the file the packaged copy has to serve again.
    EXPECT_EQ(GetReadPath(shop, "BundleUI"), Packaged("shop"));
    // A download path that leads out of the data folder throws instead of falling back to a
    // packaged copy.
    EXPECT_THROW(GetReadPath({.download_path = "../../etc/passwd"}, "BundleUI"), Error);
}

TEST_F(AssetBundleLoaderTest, ADamagedDownloadLeavesThePackagedCopy) {
    catalogue["ui_bundle"][0].download_path = "shop";
    GetListUIModel(catalogue);
    data.downloadKey.SetInt("BundleUI", 202360001);
    // The choice falls on this file, since it exists and the key is stored, but it can't be opened
    // as a bundle. The packaged screen must arrive all the same, and the failure must be logged.
    Files::WriteText(t.folder / "data/shop", "no bundle");
    loader.LoadUIBundle("UIShop", [](const auto& screen) { EXPECT_TRUE(screen); });
    EXPECT_FALSE(t.TakeErrors().empty());
}

TEST_F(AssetBundleLoaderTest, MapsAndEventPicturesComeWithTheScreens) {
    // Neither entry has a packaged file: map4 was never written, and the pictures have no local
    // path. What arrives can therefore come only from the download.
    AssetModel map = Map(4), pictures{.key_bundle = "iconEvent", .bundle_name = "icons"};
    map.download_path = pictures.download_path = "new";
    catalogue["map_bg"].push_back(map);
    catalogue["atlas_bundle"].push_back(pictures);
    GetListUIModel(catalogue);
    WriteScreens(t.folder / "data/new", 1);
    // One key, BundleUI, covers the map and the event pictures as well as the screens.
    data.downloadKey.SetInt("BundleUI", 202360001);
    loader.LoadBundleBgMap(4, [](const auto& place) { EXPECT_TRUE(place); });
    EXPECT_TRUE(EventPictures::Named("coin"));
}

TEST_F(AssetBundleLoaderTest, ACatalogueWithoutAllItsListsIsRefused) {
    EXPECT_EQ(GetPrefabMapByRestId(2), "PrefabMap2");
    // A restaurant outside the catalogue gives an empty name, not an error.
    EXPECT_EQ(GetPrefabMapByRestId(9), "");
    EXPECT_THROW(GetListUIModel({{"ui_bundle", {}}}), Error);
    // The refused catalogue must not have replaced or emptied the one the constructor gave.
    EXPECT_TRUE(GetAssetModelUI("UIShop"));
}

TEST_F(AssetBundleLoaderTest, GivesAScreenInsideTheCallAndToOneAtATime) {
    const std::string path = "Prefabs/UI/Map/UIShop";
    // This call loads nothing by itself; it gives back what is already there, and so far that is
    // nothing.
    EXPECT_FALSE(loader.LoadUIBundleRuntime(path));
    int answers = 0;
    const auto count = [&](const auto& screen) { answers += bool(screen); };
    // The inner request comes while the outer one is still giving its answer. It is turned away
    // with an error and its callback isn't called, so the count stays at 1.
    loader.LoadUIBundle(path, [&](const auto& screen) {
        count(screen);
        loader.LoadUIBundle(path, count);
    });
    EXPECT_EQ(answers, 1);
    EXPECT_EQ(t.TakeErrors(), std::vector<std::string>{"bundle " + path + " is loading, can not load again now"});

    // With the file gone, the next answer can come only from memory.
    Files::Delete(Packaged("shop"));
    loader.LoadUIBundle(path, count);
    EXPECT_EQ(answers, 2);
    // The last part of the path is the key, so the bare name finds the same screen.
    EXPECT_TRUE(loader.LoadUIBundleRuntime("UIShop"));
}

TEST_F(AssetBundleLoaderTest, WhatAnOfferCallsItsScreenMeansNothingToOthers) {
    Files::MakeFolder(t.folder / "data/events");
    std::vector<float> sizes;
    // Makes the screen without asking whether there is one, so it is meant for answers that carry
    // an asset.
    const auto look = [&](const auto& screen) { sizes.push_back(screen->Make()->Size().x); };
    // Both offers hold an asset called shop and nothing called UIShop. Of the two requests for an
    // offer one is answered, with that offer's own size.
    for (const int size : {2, 3}) {
        const std::string offer = "offer" + std::to_string(size);
        WriteScreens(t.folder / "data/events" / offer, size);
        loader.LoadAssetBundleCustom("events", offer, "UIShop", look);
        loader.LoadAssetBundleCustom("events", offer, "shop", look);
    }
    loader.LoadUIBundle("Prefabs/UI/Map/UIShop", look);
    // The final 1 is the packaged screen: the sizes 2 and 3 of the offers must not have taken its
    // place under the name UIShop.
    EXPECT_EQ(sizes, (std::vector<float>{2, 3, 1}));
}

TEST_F(AssetBundleLoaderTest, WhatIsMissingIsAnsweredWithNone) {
    Files::WriteText(Packaged("map3"), "no bundle");
    std::vector<std::string> answered;
    // Builds a callback that notes its label when it is given nothing, so the list shows which
    // requests were answered empty and in what order.
    const auto hear = [&](const char* what) {
        return [&answered, what](const auto& asset) { answered.push_back(asset ? "an asset" : what); };
    };
    loader.LoadUIBundle("Prefabs/UI/Map/UIUnknown", hear("screen"));
    EXPECT_EQ(t.TakeErrors(), std::vector<std::string>{"not contain bundle UIUnknown"});
    loader.LoadAtlasBundle("unknown", "BundleUI", hear("atlas"));
    loader.LoadBundleBgMap(9, hear("map"));
    loader.LoadBundleBgMap(3, hear("broken map"));
    EXPECT_EQ(answered, (std::vector<std::string>{"screen", "atlas", "map", "broken map"}));
    // The damaged file is answered like a missing one, but the log names its path.
    EXPECT_EQ(t.TakeErrors().back(), "GetMyAssetBundle bundle is null at path " + Packaged("map3").string());

    bool failed = false;
    // Here the folder and name lead out of the place for offers. This method reports a failure
    // through its last callback, not through an empty asset.
    loader.LoadAssetBundleCustom("event_popup", "../../shop", "shop", {}, [&] { failed = true; });
    EXPECT_TRUE(failed);
    // TakeErrors empties the list, so this one error belongs to the last call alone.
    EXPECT_EQ(t.TakeErrors().size(), 1u);
}

TEST_F(AssetBundleLoaderTest, KeepsTheBackgroundOfOneMap) {
    // The state of loading must last through the callback and be over after it, also after three
    // maps in a row.
    for (int id : {1, 2, 3}) loader.LoadBundleBgMap(id, [](const auto&) { EXPECT_TRUE(CheckHasMapLoading()); });
    EXPECT_FALSE(CheckHasMapLoading());
    // Rewrites the map's file with size 70 and loads it again. Size 1 means that the copy in
    // memory was used, 70 that the file was read anew.
    const auto isKept = [&](int id) {
        WriteScreens(Packaged("map" + std::to_string(id)), 70);  // what is read anew has another size
        Vec2 size;
        loader.LoadBundleBgMap(id, [&](const auto& map) { size = map->Make()->Size(); });
        return size.x == 1;
    };
    levelState->CurrentRestaurant = 2;
    // With -1 the map of the current restaurant is spared, here number 2, and the others are
    // dropped.
    loader.RemoveCacheMap(-1);
    EXPECT_FALSE(isKept(1));
    EXPECT_TRUE(isKept(2));
    EXPECT_FALSE(isKept(3));
}

TEST_F(AssetBundleLoaderTest, HasTheSoundsOfOneKitchen) {
    using Names = std::vector<std::string>;
    EXPECT_EQ(KitchenSounds(3), Names{"sizzle"});
    Files::Delete(Packaged("kitchen3"));
    // The file has been deleted, so the same kitchen is served from memory. The next kitchen
    // replaces these clips and doesn't add to them.
    EXPECT_EQ(KitchenSounds(3), Names{"sizzle"});
    EXPECT_EQ(KitchenSounds(4), Names{"ding"});

    // Without sounds the level starts all the same.
    EXPECT_EQ(KitchenSounds(1), Names());
    EXPECT_EQ(t.TakeErrors(), Names{"not contain bundle audio 1"});
    // Restaurant 5 is in the catalogue but its file is missing, whereas restaurant 1 has no entry.
    // Both leave an empty list, with different errors.
    EXPECT_EQ(KitchenSounds(5), Names());
    EXPECT_EQ(t.TakeErrors().back(), "load audio fail in rest 5");
}

TEST_F(AssetBundleLoaderTest, TheStartLoadsAllThatIsCommonAndGoesOnPastWhatIsBroken) {
    int completions = 0;
    loader.OnGetAllAssetBundle([&] { ++completions; });
    EXPECT_EQ(completions, 1);  // with nothing to load, too
    t.TakeErrors();

    catalogue["ui_bundle"][0].type = BundleType::Common;
    catalogue["atlas_bundle"][0].type = BundleType::Common;
    // The missing bundle stands between two good ones, so the clip of kitchen4 can be there only
    // if loading went on after the failure.
    for (const char* bundle : {"kitchen3", "gone", "kitchen4"})
        catalogue["sound_bundle"].push_back(Sounds(bundle, -1, BundleType::Common));
    GetListUIModel(catalogue);
    loader.OnGetAllAssetBundle([&] { ++completions; });
    EXPECT_EQ(completions, 2);
    // Nobody asked for this screen before: the start has loaded it because its type is Common.
    EXPECT_TRUE(loader.LoadUIBundleRuntime("UIShop"));
    EXPECT_TRUE(loader.LoadAtlasBundleRunTime("icons")->Get("coin"));
    // One clip each from kitchen3 and kitchen4, and none from the missing bundle.
    EXPECT_EQ(AudioManager::list_clip_basic->size(), 2u);
    t.TakeErrors();
}

TEST_F(AssetBundleLoaderTest, ButtonsOfTheMapTakeTheirPicturesFromABundle) {
    // The folder for the button pictures comes from save_path of this entry, so the bundle below
    // must lie in the same folder.
    DownloadDefine::ListFileConfigure->Set("BundleUI", {.save_path = "Downloaded"});
    data.downloadKey.SetInt("BundleUI", 202360001);
    Files::MakeFolder(t.folder / "data/Downloaded");
    WriteScreens(t.folder / "data/Downloaded/uibuttonmap.android", 1);
    // Builds a button with a child called imgButton, sets the picture's name as if it were read
    // from data, and lets one step pass before it looks for the sprite.
    const auto makeButton = [&] {
        const Ref<SceneObject> button = SceneObject::Make("button");
        const Ref<Image> picture = SceneObject::Make("imgButton", button)->Add<Image>();
        ReadMember(*button->Add<UILoader>(), "imageName", "coin");
        t.Step();
        return bool(picture->sprite.Get());
    };
    EXPECT_FALSE(makeButton());
    // The first button came before the pictures were loaded and stayed without one. A button made
    // after the loading has its sprite.
    GameApp::Add<ListUILoader>()->OnLoadSpriteMap();
    t.Run(0.1);
    EXPECT_TRUE(makeButton());
}
