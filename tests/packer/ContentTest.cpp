#include "packer/Content.h"

#include <gtest/gtest.h>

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

struct ContentTest : testing::Test {
    TestFolder folder;
    const ContentPlaces places{folder / "assets", folder / "modules", folder / "content"};

    ContentTest() {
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
    std::set<std::string> Build() {
        Faults faults;
        BuildContent(places, faults);
        return faults.All();
    }
    /// All files by name.
    std::map<std::string, std::string> Packed() const {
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
    EXPECT_EQ(app.Open("Map/Shop")->Find("coin")->Size(), (engine::Vec2{8, 8}));
    EXPECT_TRUE(engine::Resources::Load<engine::Template>("man"));
}

TEST_F(ContentTest, OnlyChangesAreMadeAnewAndEqualSourcesGiveEqualBytes) {
    Build();
    const auto first = Packed();
    const auto made = fs::last_write_time(places.content / "index.json");
    Build();
    EXPECT_EQ(fs::last_write_time(places.content / "index.json"), made);
    Write("texts/en.json", R"({"buy": "Buy it"})");
    Build();
    EXPECT_NE(Packed(), first);
    Write("texts/en.json", R"({"buy": "Buy"} // a comment)");
    Build();
    EXPECT_EQ(Packed(), first);
    Files::DeleteFolder(places.content);
    Build();
    EXPECT_EQ(Packed(), first);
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
    EXPECT_EQ(Packed(), before);

    // A sound tree may still lack a text, and a popup its code.
    Write("ui/Map/Shop.xml", "<canvas><StoreController/><node name='root'/><text name='price' term='sell'/></canvas>");
    all.clear();
    for (const std::string& fault : Build()) all += fault + "\n";
    EXPECT_NE(all.find("Shop.xml: \"price\": there is no text for the term \"sell\"\n"), all.npos) << all;
    EXPECT_NE(all.find("Shop.xml: \"Shop\": a popup needs a key_code\n"), all.npos) << all;
}

TEST_F(ContentTest, SourcesMayLieInABundle) {
    Write("bundles.json", R"({"Android/icons": ["pictures/icons.json"]})");
    ASSERT_EQ(Build(), std::set<std::string>());
    EXPECT_FALSE(Packed().contains("pictures/icons.json"));
    EXPECT_TRUE(Packed().contains("Android/icons"));
    {
        engine::TestApp app(Config());
        EXPECT_EQ(app.Open("Map/Shop")->Find("coin")->Size(), (engine::Vec2{8, 8}));
    }
    // It can be taken out of the old bundle.
    const auto first = Packed();
    Write("ui/Other.xml", "<node/>");
    Build();
    EXPECT_EQ(Packed()["Android/icons"], first.at("Android/icons"));
}
