#include "map/pager/WorldMapController.h"

#include "data/level/LevelState.h"
#include "map/screen/MapTest.h"

struct WorldMapControllerTest : MapTest {
    std::vector<int> reported;
    WorldMapControllerTest() {
        WorldMapController::onMapChangeEvent->Add([this](int restaurant) { reported.push_back(restaurant); });
    }
    int Shown() const { return levelState->CurrentRestaurant; }
    void Swipe(float way, double seconds) {
        reported.clear();
        app.Drag({400 - way / 2, 200}, {400 + way / 2, 200}, seconds);
        app.Run(2);
    }
};

TEST_F(WorldMapControllerTest, OpensOnTheLastRestaurantThatCanBePlayedAndLaterOnTheOneThatWasLeft) {
    Open(2);
    Enter();
    EXPECT_EQ(Shown(), 2);
    EXPECT_EQ(reported, std::vector{2});
    app.Tap("btnPrevious");
    app.Run(2);
    EXPECT_EQ(Shown(), 1);
    app.app.LoadScene("SceneMap");
    app.Run(1);
    EXPECT_EQ(Shown(), 1);
}

TEST_F(WorldMapControllerTest, SwipesTurnPagesUpToTheLastOpenRestaurant) {
    Open(2);
    Enter();
    struct {
        float way;
        double seconds;
        std::vector<int> turnsTo;
    } const swipes[]{{150, 0.2, {1}},   // to the right leads back
                     {-150, 0.2, {2}},  // a quick one turns the page
                     {150, 0.6, {}},    // a slow one only if it goes half the way
                     {1100, 0.8, {1}},
                     {150, 0.2, {}}};  // there is none before the first
    for (const auto& [way, seconds, turnsTo] : swipes) {
        Swipe(way, seconds);
        EXPECT_EQ(reported, turnsTo) << way << " in " << seconds;
    }
    Swipe(-150, 0.2);
    for (const int width : {2400, 1440, 1920}) {
        app.Resize(width, 1080);
        for (const auto& [way, seconds] : {std::pair{-150, 0.2}, {-1100, 0.2}, {-1100, 0.8}}) {
            Swipe(static_cast<float>(way), seconds);
            EXPECT_EQ(Shown(), 2) << "the third one is locked";
            EXPECT_NEAR(app.Find("pages/content")->Child(1)->Position().x, app.Find("pages")->Position().x, 0.01f)
                << "its page glides back";
        }
        app.Photo("map-locked-" + std::to_string(width) + ".png");
    }
    Swipe(150, 0.2);
    EXPECT_EQ(reported, std::vector{1}) << "the next swipe turns one page";
}

TEST_F(WorldMapControllerTest, APageWhosePackHasComeGetsItsPlace) {
    Enter();
    const auto places = [&] { return app.Find("pages/content")->Child(1)->ChildCount(); };
    const int before = places();
    Open(2);
    WorldMapController::Instance()->SrollToPageWorldMap(2);
    EXPECT_EQ(places(), before + 1);
    EXPECT_EQ(Shown(), 2);
    WorldMapController::Instance()->SrollToPageWorldMap(7);
    EXPECT_EQ(Shown(), 2) << "there is no such restaurant";
}

TEST_F(WorldMapControllerTest, ADotStandsOutForThePageInView) {
    Open(2);
    Enter();
    const auto largest = [&] {
        const auto dots = app.Find("pageSelectionIcons")->Children();
        const auto width = [](const Ref<SceneObject>& dot) { return dot->Size().x; };
        return std::ranges::max_element(dots, {}, width) - dots.begin();
    };
    EXPECT_EQ(largest(), 1);
    app.Tap("btnPrevious");
    app.Run(2);
    EXPECT_EQ(largest(), 0);
}

TEST_F(WorldMapControllerTest, WhatAPageHidesIsNotDrawn) {
    Enter();
    const auto sky = app.Find("CanvasMap")->Find("sky");
    const auto pages = app.Find("pages/content");
    EXPECT_FALSE(sky->IsShown());
    EXPECT_FALSE(pages->Child(0)->Find("land")->IsShown()) << "a restaurant stands there";
    EXPECT_TRUE(pages->Child(1)->Find("land")->IsShown());
    app.Press({400, 200});
    app.Move({450, 200});
    app.Move({750, 200});
    EXPECT_TRUE(sky->IsShown()) << "it lies before the first page";
    app.Photo("map-before-first.png");
    app.Release();
    app.Run(2);
    EXPECT_FALSE(sky->IsShown());
}
