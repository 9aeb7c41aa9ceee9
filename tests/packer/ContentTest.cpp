/*
 * Builds small source trees in a temporary folder and checks either the packed files or the faults
 * that the build reports. The fixture's constructor writes a sound tree, and each test changes or
 * adds sources before it calls Build. The content folder stays between builds of a test, so later
 * builds can reuse earlier results; Packed takes a snapshot for comparing them. Expected messages
 * start with the source's path below "assets/", which tells where a mistake has to be mended.
 */
#include "packer/Content.h"

#include <gtest/gtest.h>

#include "data/config/EncryptUtils.h"
#include "data/tables/ConfigFile.h"
#include "data/tables/ConfigTables.h"
#include "engine/assets/Resources.h"
#include "engine/base/Bytes.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Template.h"
#include "engine/storage/Files.h"
#include "packer/Faults.h"
#include "support/TestApp.h"

using namespace packer;
namespace Files = engine::Files;
namespace fs = std::filesystem;

namespace {

// The folder is declared before places, which is made from its paths.
struct ContentTest : testing::Test {
    TestFolder folder;
    const ContentPlaces places{folder / "assets", folder / "modules", folder / "content"};

    // The sources lean on one another: Shop uses the style coin, the style and the skeleton use
    // the picture icons/coin, the skeleton's idle uses the motion hop, and Shop's text needs the
    // term buy. Whoever renames one of them here breaks the others and the tests that count
    // faults.
    ContentTest() {
        // The folder exists but is empty, so no emoji picture can be found in it.
        Files::MakeFolder(places.modules / "@lobehub/fluent-emoji-3d/assets");
        Write("pictures/icons.json", R"({"atlas": "icons", "sprites": {"coin": {"box": 8, "fill": "#FFD24A"}}})");
        Write("ui/styles.xml", "<styles><style name='coin' sprite='icons/coin'/></styles>");
        Write("ui/Map/Shop.xml", "<canvas><image name='coin' style='coin'/><text term='buy'/></canvas>");
        Write("ui/motions.json", R"({"hop": {"length": 1, ".": {"y": [[0, 0], [1, 5]]}}})");
        Write("skeletons/man.json", R"({"size": [9, 9], "parts": [{"name": "head", "picture": "icons/coin"}],
                                        "animations": {"idle": {"length": 2, "use": "hop"}}})");
        Write("texts/en.json", R"({"buy": "Buy"} // a comment)");
    }
    void Write(const char* file, std::string_view text) { Files::WriteText(folder / "assets" / file, text); }
    // Each build gets a new list of faults, so none are carried over from the one before. The
    // result is a set: equal messages appear once, in sorted order.
    std::set<std::string> Build() {
        Faults faults;
        BuildContent(places, faults);
        return faults.All();
    }
    /// All files by name.
    std::map<std::string, std::string> Packed() const {
        // Keys are paths relative to the content folder and values are whole files, so comparing
        // two maps finds added, missing and changed files alike.
        std::map<std::string, std::string> all;
        for (const auto& entry : fs::recursive_directory_iterator(places.content))
            if (entry.is_regular_file())
                all[fs::relative(entry.path(), places.content)] = Files::ReadText(entry.path());
        return all;
    }
    engine::AppConfig Config() const {
        auto config = engine::TestApp::DefaultConfig();
        config.content = places.content;
        return config;
    }
};

}  // namespace

TEST_F(ContentTest, TheEngineOpensWhatIsBuilt) {
    ASSERT_EQ(Build(), std::set<std::string>());
    engine::TestApp app(Config());
    // The image names no size of its own; the 8 comes from the sprite's box, through the style.
    EXPECT_EQ(app.Open("Map/Shop")->Find("coin")->Size(), (engine::Vec2{8, 8}));
    EXPECT_TRUE(engine::Resources::Load<engine::Template>("man"));
}

TEST_F(ContentTest, OnlyChangesAreMadeAnewAndEqualSourcesGiveEqualBytes) {
    Build();
    const auto first = Packed();
    // The time of the index shows whether a build wrote it again, which equal bytes alone would
    // not tell.
    const auto made = fs::last_write_time(places.content / "index.json");
    Build();
    EXPECT_EQ(fs::last_write_time(places.content / "index.json"), made);
    Write("texts/en.json", R"({"buy": "Buy it"})");
    Build();
    EXPECT_NE(Packed(), first);
    // The original text returns, comment included, and so must the original bytes, whatever was
    // built in between.
    Write("texts/en.json", R"({"buy": "Buy"} // a comment)");
    Build();
    EXPECT_EQ(Packed(), first);
    // Without old content everything is made from nothing. Equal bytes here mean that reused
    // results don't differ from new ones.
    Files::DeleteFolder(places.content);
    Build();
    EXPECT_EQ(Packed(), first);
}

TEST_F(ContentTest, WhatTakesFromAnotherSourceChangesWithIt) {
    Build();
    const std::string man = "Android/common/skeletons/man.json", before = Packed().at(man);
    // The last key of hop moves from 5 to 9. The skeleton's own source is untouched, but its idle
    // uses hop, so its packed file must change.
    Write("ui/motions.json", R"({"hop": {"length": 1, ".": {"y": [[0, 0], [1, 9]]}}})");
    Build();
    EXPECT_NE(Packed().at(man), before);
    Write("ui/motions.json", "{");
    const std::set<std::string> faults = Build();
    // The skeleton now lacks its motion, but that follows from the broken file and is not reported
    // as a second fault.
    ASSERT_EQ(faults.size(), 1u);
    EXPECT_TRUE(faults.begin()->starts_with("assets/ui/motions.json: ")) << *faults.begin();
}

TEST_F(ContentTest, AllFaultsAreToldAtOnceAndNothingIsWritten) {
    Build();
    const auto before = Packed();
    Write("pictures/icons.json", R"({"atlas": "icons", "sprites": {"coin": {"bxo": 8}, "gem": {"set": "1f48e"}}})");
    Write("ui/Map/Shop.xml", "<canvas>\n<imag/>\n<image sprite='icons/gme'/> <text name='a' term='sell'/></canvas>");
    Write("ui/Other.xml", "<node style='coins'/>");
    Write("skeletons/man.json", R"({"like": "woman"})");
    Write("skeletons/old/man.json", R"({"size": [9, 9], "parts": [], "animations": {}})");
    Write("texts/en.json", "{");
    Write("tables/table_store.json", "{\"heartCfg\":\n{\"durationRestore\": \"long\"}}");
    Write("tables/table_social.json", R"({"totalMembers": 5})");
    Write("notes.txt", "");
    const auto faults = Build();
    // The faults are joined with line ends. An expected text that ends in one therefore fixes the
    // message up to its end, while the others fix only how it begins or a part of it.
    std::string all;
    for (const std::string& fault : faults) all += fault + "\n";
    for (const char* fault :
         {"assets/notes.txt: path: nothing is made of files that lie here\n", "assets/pictures/icons.json: coin: ",
          "assets/pictures/icons.json: gem: ", "assets/skeletons/man.json: text: ",
          "assets/tables/table_store.json: text: heartCfg: durationRestore: a whole number is expected, not \"long\" "
          "(line 2)\n",
          "assets/tables/table_social.json: text: \"totalMembers\" is unknown", "assets/texts/en.json: text: ",
          "assets/ui/Map/Shop.xml: line 2: there is no element <imag>; did you mean \"image\"?\n",
          "assets/ui/Map/Shop.xml: line 3: there is no picture \"icons/gme\"; did you mean",
          "assets/ui/Other.xml: line 1: there is no style \"coins\"; did you mean \"coin\"?\n"})
        EXPECT_NE(all.find(fault), all.npos) << fault << "is missing in\n" << all;
    // A build with faults must leave the earlier content as it was, down to the last byte.
    EXPECT_EQ(Packed(), before);

    // A sound tree may still lack a text, and a popup its code.
    Write("texts/en.json", "{}");
    // The layout and the texts can be read now, so the missing term is reported, by the text's
    // name "price", and the missing key_code by the file's name "Shop". Other sources are still
    // broken, so the checks look for these two messages among the rest.
    Write("ui/Map/Shop.xml", "<canvas><StoreController/><node name='root'/><text name='price' term='sell'/></canvas>");
    all.clear();
    for (const std::string& fault : Build()) all += fault + "\n";
    EXPECT_NE(all.find("Shop.xml: \"price\": there is no text for the term \"sell\"\n"), all.npos) << all;
    EXPECT_NE(all.find("Shop.xml: \"Shop\": a popup needs a key_code\n"), all.npos) << all;
}

TEST_F(ContentTest, WhatABrokenSourceMayHoldIsMissedByNobody) {
    Write("ui/Map/Shop.xml",
          "<canvas>\n<image style='coin'/> <image sprite='icons/coin'/> <skeleton skeleton='man'/>\n"
          "<imag/></canvas>");
    for (const std::string broken : {"pictures/icons.json", "skeletons/man.json", "ui/styles.xml"}) {
        const std::string before = Files::ReadText(places.sources / broken);
        Write(broken.c_str(), "<");
        const std::set<std::string> faults = Build();
        ASSERT_EQ(faults.size(), 2u) << broken;
        for (const std::string& place : {broken, std::string("ui/Map/Shop.xml: line 3")})
            EXPECT_EQ(
                std::ranges::count_if(
                    faults, [&](const std::string& fault) { return fault.starts_with("assets/" + place + ": "); }),
                1)
                << place;
        // Mending the source before the next turn keeps one broken at a time.
        Write(broken.c_str(), before);
    }
}

TEST_F(ContentTest, ThePopupsOfTheServerNeedAllThatTheyName) {
    Write("server/offers/Summer.xml", "<canvas/>");
    // Each case has at most one mistake. An empty fault marks the popup that must pass: it names
    // the offer Summer, which was written above.
    const struct {
        const char *popup, *fault;
    } cases[] = {
        {R"({"asset_url": "Summer", "bundle_name": "Summer"})", ""},
        {R"({"asset_url": "Winter", "bundle_name": "Winter"})", "there is no offer \"Winter\" at \"Winter\""},
        {R"({"template_type": 5})", "there is no template 5"},
        {R"({"template_type": 1, "show_condition": {"show_limit_per_day": -1}})",
         "show_limit_per_day: it must not be negative"},
        {R"({"template_type": 1, "show_condition": {"count_down_to": "soon"}})", "count_down_to: \"soon\" is no date"},
        {R"({"template_type": 1, "data": {"keyValueCfg": [{"key": "reward", "value": "[{"}]}})", "reward: "},
        {R"({"template_type": 1, "data": {"colour": 2}})", "data: \"colour\" is unknown"},
    };
    for (const auto& each : cases) {
        Write("server/popups.json", std::string("[") + each.popup + "]");
        const std::set<std::string> faults = Build();
        // The first character of an empty text is the terminator, so "" asks for 0 faults and any
        // other text for exactly 1.
        ASSERT_EQ(faults.size(), *each.fault ? 1u : 0u) << each.popup;
        for (const std::string& fault : faults) EXPECT_NE(fault.find(each.fault), fault.npos) << fault;
    }
}

TEST_F(ContentTest, AnOfferThatHasChangedIsFetchedAnew) {
    Write("server/popups.json", R"([{"asset_url": "Summer", "bundle_name": "Summer"}])");
    std::set<std::string> addresses;
    // The third layout equals the first. Two different results from three builds show that the
    // address follows the offer's content and not the time or number of builds, so an unchanged
    // offer keeps its address.
    for (const char* layout : {"<canvas/>", "<canvas layer='UIManager'/>", "<canvas/>"}) {
        Write("server/offers/Summer.xml", layout);
        ASSERT_EQ(Build(), std::set<std::string>());
        addresses.insert(Packed().at("server/popups.json"));
    }
    EXPECT_EQ(addresses.size(), 2u);
}

TEST_F(ContentTest, AStoreThatCouldNotSellIsRefused) {
    Write("tables/table_store.json", R"({"heartCfg": {"durationRestore": 1, "limitInfinity": 1}})");
    Write("tables/table_bundle.json", "[]");
    // The faults of rotationalTime and infinityIAP are about fields that this file leaves out: a
    // missing value is refused just like a bad one.
    Write("tables/table_store_common.json",
          R"({"rotationalSales": 100, "dailyGiftRewards": [{"type": "GEM", "quantity": 1, "weight": 100}]})");
    std::string all;
    for (const std::string& fault : Build()) all += fault + "\n";
    for (const char* fault : {"table_bundle.json: bundles: ", "table_store_common.json: rotationalSales: ",
                              "table_store_common.json: rotationalTime: ", "table_store_common.json: infinityIAP: "})
        EXPECT_NE(all.find(std::string("assets/tables/") + fault), all.npos) << fault << "is missing in\n" << all;
}

TEST_F(ContentTest, TwoOffersOfOneProductAreRefused) {
    Write("tables/table_store.json",
          R"({"heartCfg": {"durationRestore": 1, "limitInfinity": 1}, "iapPackCfg": [{"id": "lunch"}]})");
    // The product is named three times, in iapPackCfg, in table_iap.json and in a bundle, but the
    // message counts 2 offers, so being named is not in itself an offer.
    Write("tables/table_iap.json", R"([{"name": "buy", "productId": "lunch"}])");
    Write("tables/table_bundle.json", R"([{"name": "buy", "dataCfg": [{"productId": "lunch"}]}])");
    Write("tables/table_starter_pack.json", "[]");
    std::string all;
    for (const std::string& fault : Build()) all += fault + "\n";
    EXPECT_NE(all.find("assets/tables/table_store.json: lunch: 2 offers sell it"), all.npos) << all;
}

TEST_F(ContentTest, TheLocalStoreSellsWhatTheTablesSell) {
    Write("tables/table_iap.json", R"([{"name": "gems", "productId": "gems1", "price": 0.99}])");
    Write("services/products.json",
          R"({"currency": "EUR", "products": [{"id": "offer", "title": "An offer", "price": 2}]})");
    // The product's name "gems" is a term, and its text "Gems" becomes the title in the local
    // store. The term buy stays because Shop still needs it.
    Write("texts/en.json", R"({"buy": "Buy", "gems": "Gems"})");
    ASSERT_EQ(Build(), std::set<std::string>());
    // Products from the tables come first, followed by those that the source lists itself. The
    // currency is kept.
    EXPECT_EQ(Packed().at("services/products.json"),
              R"({"currency":"EUR","products":[{"id":"gems1","title":"Gems","price":0.99},)"
              R"({"id":"offer","title":"An offer","price":2}]})");
}

TEST_F(ContentTest, TheCataloguesListWhatIsPacked) {
    Write("ui/Map/Shop.xml", "<canvas key_code='SH' common='yes'/>");
    Write("ui/Map/PrefabMap2.xml", "<node/>");
    Write("sounds/music.json", R"({"Waltz": {"wave": "bell", "notes": "C4/8", "loop": true}})");
    for (const char* kitchen : {"1-grill", "2-cafe"})
        Write(("restaurants/" + std::string(kitchen) + "/sounds.json").c_str(),
              R"({"pour": {"wave": "drop", "notes": "C4"}})");
    ASSERT_EQ(Build(), std::set<std::string>());
    const auto files = Packed();
    ConfigTables tables;
    // This catalogue is packed enciphered, so it is decrypted before it is read with the same
    // table reader that the game's data uses.
    const std::string catalogue = EncryptUtils::DecryptStringDefault(files.at("FileConfigs/table_bundle_ui.json"));
    ConfigFile::Named("table_bundle_ui").read(engine::ParseJson(catalogue), tables, engine::Lenient);
    auto& lists = tables.tableBundleUI.data;
    // The popup belongs to no restaurant, hence id_res -1. Its key_code and its place in common
    // come from the attributes of the canvas.
    EXPECT_EQ(engine::ToJson(lists["ui_bundle"]),
              R"([{"key_bundle":"Shop","bundle_name":"Prefabs/UI/Map/Shop","local_path":"common",)"
              R"("download_path":"RuntimeData/Downloaded/common","key_code":"SH","id_res":-1,"type":1}])");
    EXPECT_EQ(lists["atlas_bundle"].at(0).key_bundle, "icons");
    // The node is empty, so the 2 can come only from the file name PrefabMap2.
    EXPECT_EQ(lists["map_bg"].at(0).id_res, 2);
    const auto& sounds = lists["sound_bundle"];
    // One bundle for the common music and one for each of the two kitchens, with the common one
    // first.
    ASSERT_EQ(sounds.size(), 3u);
    EXPECT_EQ(sounds[0].type, BundleType::Common);
    EXPECT_EQ(sounds[2].id_res, 2);
    EXPECT_TRUE(files.contains("Android/" + sounds[2].local_path + "/sounds/pour.wav"));

    // It stays right when most of it is taken from the old content.
    Write("texts/en.json", "{}");
    // Just the texts changed, so other packs may be taken over from the old content. They have to
    // appear in the catalogue and the index nonetheless.
    Build();
    EXPECT_EQ(Packed()["FileConfigs/table_bundle_ui.json"], files.at("FileConfigs/table_bundle_ui.json"));
    EXPECT_EQ(Packed()["Android/common/index.json"], files.at("Android/common/index.json"));
}
