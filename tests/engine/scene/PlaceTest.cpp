/*
 * Checks the arithmetic of places: anchors and sizes inside a canvas, conversion between local and
 * world space, and sibling order. The app is given a screen of 1920 by 1080, on which a canvas
 * unit is a pixel and 108 of them make one world unit. Local positions count from the parent's
 * middle, so the numbers below start there.
 */
#include <gtest/gtest.h>

#include "draw/Screen.h"
#include "scene/App.h"
#include "scene/SceneObject.h"

using namespace engine;

namespace {

struct PlaceTest : testing::Test {
    App app{[] {
        AppConfig config;
        config.width = 1920, config.height = 1080;
        return config;
    }()};
    Ref<SceneObject> canvas = SceneObject::Make("canvas");
    PlaceTest() { canvas->SetCanvas(); }
};

void ExpectNear(Vec2 a, Vec2 b) {
    EXPECT_NEAR(a.x, b.x, 1e-3);
    EXPECT_NEAR(a.y, b.y, 1e-3);
}

}  // namespace

TEST_F(PlaceTest, AnchorsFollowTheParentAndTheScreen) {
    const auto corner = SceneObject::Make("corner", canvas);
    corner->SetAnchors({1, 1}, {1, 1});
    corner->SetPivot({1, 1});
    corner->SetAnchoredPosition({-12, -12});
    const auto bar = SceneObject::Make("bar", canvas);
    bar->SetAnchors({0, 0}, {1, 0});
    bar->SetSizeDelta({-40, 60});
    // The upper right corner lies at (960, 540) from the middle; 12 off either way gives (948,
    // 528).
    ExpectNear(corner->LocalPosition(), {948, 528});
    ExpectNear(corner->Position(), Vec2{948, 528} / 108);
    // Anchors apart in x stretch the bar, so the delta is added to the parent's width: 1920 - 40 =
    // 1880. In y they coincide, and the delta is the height itself.
    ExpectNear(bar->Size(), {1880, 60});
    Screen::SetSize(1440, 1080);
    ExpectNear(canvas->Size(), {1440, 1080});
    ExpectNear(corner->LocalPosition(), {708, 528});
    ExpectNear(bar->Size(), {1400, 60});
    // The canvas is scaled by the larger of width/1920 and height/1080. Here that is 1.25, giving
    // 1920 by 864; at 1440 by 1080 it was 1, which kept the height.
    Screen::SetSize(2400, 1080);
    ExpectNear(canvas->Size(), {1920, 864});
}

TEST_F(PlaceTest, WorldPlacesSurviveANewParent) {
    const auto turned = SceneObject::Make("turned", canvas);
    turned->SetRotation(90);
    turned->SetScale(2);
    turned->SetLocalPosition({100, 0});
    const auto child = SceneObject::Make("child", turned);
    child->SetLocalPosition({10, 0});
    // 10 units doubled and turned by 90 degrees become (0, 20), added to the parent's (100, 0).
    ExpectNear(child->Position(), Vec2{100, 20} / 108);
    child->SetParent(canvas, Keep::World);
    ExpectNear(child->Position(), Vec2{100, 20} / 108);
    EXPECT_NEAR(child->Rotation(), 90, 1e-3);
    ExpectNear(child->Scale(), {2, 2});
    child->SetPosition({1, 1});
    ExpectNear(child->LocalPosition(), {108, 108});
    // Hanging the canvas below its own grandchild would close a ring.
    EXPECT_THROW(canvas->SetParent(child), std::exception);
}

TEST_F(PlaceTest, SiblingsKeepTheirOrder) {
    for (const char* name : {"a", "b", "c"}) SceneObject::Make(name, canvas);
    const auto order = [&] {
        std::string names;
        for (const auto& child : canvas->Children()) names += child->Name();
        return names;
    };
    // The front is the end of the list, the back its beginning.
    canvas->Child("a")->ToFront();
    EXPECT_EQ(order(), "bca");
    canvas->Child("a")->ToBack();
    EXPECT_EQ(order(), "abc");
    canvas->Child("c")->SetIndex(1);
    EXPECT_EQ(order(), "acb");
}
