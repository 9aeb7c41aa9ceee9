/*
 * Runs the packing functions for customers and kitchens over a small made-up source folder and
 * reads the results back as the game would. The fixture writes the emoji pictures and the
 * restaurant files that the tests share. A test adds its own JSON with Write, then Make reads the
 * folder and lets one packing function handle one file. What goes wrong gathers in faults and what
 * is packed gathers in made, where Bundle finds it by its path. Both last for the whole test, so
 * several calls of Make add up.
 */
#include <gtest/gtest.h>

#include "engine/assets/Bundle.h"
#include "engine/draw/Texture.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/storage/Files.h"
#include "packer/Faults.h"
#include "packer/figures/Customers.h"
#include "packer/figures/KitchenArt.h"
#include "packer/Pack.h"
#include "packer/pictures/Supplies.h"
#include "packer/Source.h"
#include "support/TestApp.h"

using namespace packer;
namespace Files = engine::Files;

namespace {

struct FiguresTest : testing::Test {
    TestFolder folder;
    engine::TestApp app;
    Faults faults;
    Pack made;

    FiguresTest() {
        // The tests compare the names and sizes of sprites and not their pixels, so one plain
        // picture will do for every code.
        for (const char* code : {"1f98a", "1f98a-1f3fd", "1f9e5"})
            Files::WriteBytes(folder / "@lobehub/fluent-emoji-3d/assets" / (std::string(code) + ".webp"),
                              engine::Texture::Solid({})->ToPng());
        Write("versions.json", R"({"date": "1/1/2026", "number": 1})");
        Write("restaurants/1-grill/kitchen.json", R"({"dishes": [{"name": "soup"}]})");
        for (const char* file : {"levels", "tutorials", "upgrades"})
            Write(("restaurants/1-grill/" + std::string(file) + ".json").c_str(), "{}");
    }

    void Write(const char* file, std::string_view text) { Files::WriteText(folder / "assets" / file, text); }
    // Sources and supplies are read anew on each call, so a file has to be written before the Make
    // that should see it. Both end with the call, while faults and made live on in the fixture.
    void Make(void (*pack)(const Source&, Pack&), const char* file) {
        Supplies supplies(folder.path);
        const Sources sources = ReadSources(folder / "assets");
        pack({file, sources, supplies, faults}, made);
    }
    // A path that nothing was packed under makes at() throw, which fails the test at once.
    engine::BundlePtr Bundle(const std::string& file) {
        return engine::Bundle::FromBytes(made.files.at("RuntimeData/Downloaded/" + file));
    }
};

// The set "head" is no emoji code: each customer's own head takes its place, so "face" becomes
// "face-1f98a" for the fox. The clothes carry their code as their name, by which a skin asks for
// them.
constexpr const char* rig = R"({
    "size": [9, 9], "scale": 1,
    "pictures": {"head/face": {"set": "head", "size": 8}, "smile/mouth": {"set": "head", "size": 4},
                 "clothes/1f9e5": {"set": "1f9e5", "size": 6}, "brow": {"box": 2, "fill": "#000000"}},
    "parts": [{"name": "body", "picture": "clothes"}, {"name": "head", "picture": "face"}, {"name": "eyes", "at": [0, 3]},
              {"name": "browLeft", "picture": "brow"}, {"name": "browRight", "picture": "brow", "at": [0, 1]}],
    "animations": {"sad": {"length": 1, "head": {"picture": [[0, "mouth"]]}}}})";

}  // namespace

TEST_F(FiguresTest, ACustomerIsTheRigWithItsOwnHeadEyesAndClothes) {
    Write("skeletons/customer.json", rig);
    // A skin lists codes that may be clothes or another head. The first skin puts on the coat, the
    // second swaps the head, and the empty third leaves the plain head.
    Write("customers.json", R"({"fox": {"head": "1f98a", "eyes": [4, 2], "male": true, "voice": {"pitch": 200},
                                        "skins": [["1f9e5"], ["1f98a-1f3fd"], []]}})");
    Make(PackCustomers, "customers.json");
    EXPECT_EQ(faults.All(), std::set<std::string>());

    const auto fox = Bundle("Customer/Bundles/fox")->Get<engine::Skeleton>("fox");
    ASSERT_TRUE(fox);
    // An empty slot is listed as "", so the place in the list still tells which slot it is.
    const auto wears = [&](const char* skin) {
        std::vector<std::string> names;
        for (const auto& sprite : fox->SkinNamed(skin)) names.push_back(sprite ? sprite->name : "");
        return names;
    };
    using Names = std::vector<std::string>;  // of clothes, face, brow and mouth
    EXPECT_EQ(wears("skin1"), (Names{"1f9e5", "face-1f98a", "brow", ""}));
    EXPECT_EQ(wears("skin2"), (Names{"", "face-1f98a-1f3fd", "brow", ""}));
    EXPECT_EQ(wears("skin3"), (Names{"", "face-1f98a", "brow", ""}));
    // The empty name stands for the first skin.
    EXPECT_EQ(wears(""), wears("skin1"));
    EXPECT_TRUE(made.files.contains("sounds/fox_greeting.wav"));
    // The numbers in "eyes" shift the rig's own places: the eyes go from (0, 3) up by 2 to (0, 5),
    // and the brows go 4 to either side, the right one from (0, 1) to (4, 1). The eyes are third
    // in the rig's list yet have index 3 here, so one more part comes before them.
    EXPECT_EQ(fox->parts[3].at, (engine::Vec2{0, 5}));
    EXPECT_EQ(fox->parts[4].at, (engine::Vec2{-4, 0}));
    EXPECT_EQ(fox->parts[5].at, (engine::Vec2{4, 1}));
}

TEST_F(FiguresTest, WhatNobodyCanWearOrSayIsAFault) {
    Write("skeletons/customer.json", rig);
    // Four mistakes in one customer have to give four faults, so a fault must not end the checks
    // that follow it. The code "1f3a9" is neither among the rig's clothes nor among the pictures
    // that the fixture wrote.
    Write("customers.json", R"({"fox": {"head": "1f98a", "eyes": [4, 2], "skins": [["1f3a9"], []],
        "voice": {"pitch": 0, "speed": -1}}})");
    Make(PackCustomers, "customers.json");
    EXPECT_EQ(faults.All(),
              (std::set<std::string>{"assets/customers.json: fox: nobody can wear \"1f3a9\"",
                                     "assets/customers.json: fox: three skins are expected",
                                     "assets/customers.json: fox: pitch: it must lie between 40 and 1000",
                                     "assets/customers.json: fox: speed: it must lie between 0.25 and 4"}));
}

TEST_F(FiguresTest, ARestaurantsPicturesGoWhereTheirFolderSays) {
    // The word before the slash decides where a picture goes: none means the restaurant's atlas,
    // "upgrade" an atlas of its own, and "kitchen" the skeletons. "part/rim" must not turn up in
    // the restaurant's atlas either.
    Write("restaurants/1-grill/pictures.json", R"({"atlas": "grill", "sprites": {
        "plate": {"box": 4, "fill": "#FFFFFF"}, "upgrade/plate": {"picture": "plate", "size": 8},
        "kitchen/patty": {"box": 4, "fill": "#804020"}, "part/rim": {"box": 4, "fill": "#804020"}}})");
    Write("restaurants/1-grill/skeletons.json", R"({
        "patty": {"size": [4, 4], "parts": [{"name": "patty", "picture": "patty"}]},
        "bin": {"size": [4, 4], "parts": [{"name": "bin", "picture": "bin"}]}})");
    Make(PackKitchenPictures, "restaurants/1-grill/pictures.json");
    Make(PackKitchenSkeletons, "restaurants/1-grill/skeletons.json");
    // The bin has no picture and is reported, yet the patty beside it is still packed, as the last
    // check shows.
    EXPECT_EQ(faults.All(),
              (std::set<std::string>{"assets/restaurants/1-grill/skeletons.json: bin: there is no picture "
                                     "\"kitchen/bin\""}));
    const std::string place = "Restaurant/Restaurant_1/";
    EXPECT_EQ(Bundle(place + "atlas1")->Get<engine::SpriteAtlas>("atlas1")->Names(), std::vector<std::string>{"plate"});
    // The name loses its folder, so both atlases hold a "plate". The width of 8 proves that this
    // is the enlarged one and not the box of 4.
    EXPECT_EQ(Bundle(place + "upgrade1")->Get<engine::SpriteAtlas>("upgrade1")->Get("plate")->Size().x, 8);
    EXPECT_TRUE(Bundle(place + "kitchen1")->Get<engine::Skeleton>("patty")->SkinNamed("")[0]);
}
