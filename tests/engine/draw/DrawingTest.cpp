/*
 * Puts images on one canvas, captures the screen and reads single pixels back, which takes each
 * scene through its components and the software renderer to a finished picture. Add places an
 * image and At reads a pixel, both counting from the middle of the screen. Some tests go another
 * way: they count the drawing calls of a stepped frame, drive a DrawList by hand, capture one
 * object alone or start an app that asks for a window.
 */
#include "draw/Drawing.h"

#include <gtest/gtest.h>

#include "base/Log.h"
#include "draw/DrawList.h"
#include "draw/Particles.h"
#include "draw/Screen.h"
#include "draw/SoftwareRenderer.h"
#include "draw/Texture.h"
#include "scene/App.h"
#include "scene/SceneObject.h"
#include "ui/Button.h"
#include "ui/Canvas.h"
#include "ui/Image.h"

using namespace engine;

namespace {

constexpr Color Red{255, 0, 0, 255}, Green{0, 255, 0, 255}, Blue{0, 0, 255, 255}, Black{0, 0, 0, 255};

/// A screen on which one canvas unit is one pixel.
struct DrawingTest : testing::Test {
    // Members are made in the order of their declaration, so the app exists before the canvas
    // below and is destroyed after it.
    App app{[] {
        AppConfig config;
        config.width = 1920, config.height = 1080;
        return config;
    }()};
    Ref<SceneObject> canvas = SceneObject::Make("canvas");
    SpritePtr plain = Sprite::Whole(Texture::Solid({}));

    DrawingTest() { canvas->Add<Canvas>(); }

    // The rectangle starts at its lower left corner and counts from the middle of the parent: {5,
    // 0, 10, 10} becomes an object of 10 x 10 at (10, 5).
    Ref<Image> Add(Rect at, Color color, Ref<SceneObject> parent = {}) {
        const auto object = SceneObject::Make("image", parent ? parent : canvas);
        object->SetSize(at.Size());
        object->SetLocalPosition(at.Center());
        const auto image = object->Add<Image>();
        image->sprite = plain;
        image->color = color;
        return image;
    }
    /// Counted like canvas units, from the middle of the screen.
    static Color At(int x, int y, const std::shared_ptr<Texture>& picture = Screen::Capture()) {
        // Rows of a picture count from the top, so y = 0 is row 539, the one just above the middle
        // of 1080. The default argument takes a new capture at each call; tests that read many
        // pixels of one state pass a picture instead.
        return picture->Read(960 + x, 539 - y, 1, 1).at(0);
    }
};

}  // namespace

TEST_F(DrawingTest, LaterOnesCoverAndGroupsFade) {
    Add({0, 0, 10, 10}, Red);
    const auto upper = Add({5, 0, 10, 10}, Green);
    // The upper image begins at 5 and ends before 15, so 4 is the last column of pure red and 15
    // is background again.
    EXPECT_EQ(At(4, 9), Red);
    EXPECT_EQ(At(5, 0), Green);
    EXPECT_EQ(At(15, 0), Black);
    upper->Owner().Add<CanvasGroup>()->alpha = 0.5f;
    const Color mixed = At(5, 5);
    EXPECT_NEAR(mixed.r, 127, 2);
    EXPECT_NEAR(mixed.g, 128, 2);
    EXPECT_EQ(mixed.a, 255);
    upper->SetEnabled(false);
    EXPECT_EQ(At(5, 5), Red);
}

TEST_F(DrawingTest, WhatIsSwitchedOffIsGrey) {
    const auto image = Add({0, 0, 10, 10}, {});
    const auto page = std::make_shared<Texture>(2, 1, std::vector<Color>{{0, 0, 0, 255}, {85, 190, 46, 255}});
    // The sprite is just the second pixel of the page, (85, 190, 46), whose red and blue lie far
    // apart; greyed they come out close together, near 184 and 173.
    image->sprite = std::make_shared<Sprite>(Sprite{{}, page, {1, 0, 1, 1}, 1, {}, {}, {}});
    image->Owner().Add<Button>()->interactable = false;
    const Color grey = At(5, 5);
    EXPECT_NEAR(grey.r, 184, 5);
    EXPECT_NEAR(grey.b, 173, 5);
    // Overwriting that pixel with the black one must darken the grey as well. A grey copy kept
    // from the first capture would still show about 184.
    page->Write(1, 0, 1, 1, page->Read(0, 0, 1, 1));
    EXPECT_LT(At(5, 5).r, 150);
}

TEST_F(DrawingTest, NothingShowsOutsideAClippingRectangle) {
    const auto view = SceneObject::Make("view", canvas);
    view->SetSize({20, 20});
    view->SetClips(true);
    Add({0, 0, 50, 5}, Red, view);
    // The view is 20 wide around the middle and so ends at 10, while the image would reach 50.
    EXPECT_EQ(At(9, 0), Red);
    EXPECT_EQ(At(10, 0), Black);
}

TEST_F(DrawingTest, NeighboursOfOneTextureAreOneCall) {
    for (int i = 0; i < 100; ++i) Add({i * 5.0f, 0, 10, 10}, Red);
    app.Step(0.02);
    EXPECT_EQ(Drawing::Calls(), 1);
    // One image with a texture of its own splits the row: 50 images before it, itself, and 49
    // after it make three calls. The images overlap, so joining those on both sides would change
    // what covers what.
    canvas->Child(50)->Get<Image>()->sprite = Sprite::Whole(Texture::Solid({}));
    app.Step(0.02);
    EXPECT_EQ(Drawing::Calls(), 3);
}

TEST_F(DrawingTest, SlicesKeepTheirSizeAndPadsReachOver) {
    // 4 x 4 pixels: a green rim one wide around blue; the lowest row is a shadow below the object.
    std::vector<Color> pixels(16, Green);
    pixels[5] = pixels[6] = Blue;
    for (int i = 12; i < 16; ++i) pixels[static_cast<std::size_t>(i)] = Red;
    const auto image = Add({0, 0, 30, 20}, {});
    auto rimmed = std::make_shared<Sprite>(*Sprite::Whole(std::make_shared<Texture>(4, 4, pixels)));
    // The pad takes the lowest of the four rows out of the object's rectangle. It is drawn below
    // it, so y = -1 is red and y = -2 is background.
    rimmed->slice = {1, 1, 1, 1}, rimmed->pad.bottom = 1;
    image->sprite = rimmed;
    EXPECT_EQ(At(0, 10), Green);
    EXPECT_EQ(At(29, 10), Green);
    EXPECT_EQ(At(15, 19), Green);
    EXPECT_GT(At(15, 10).b, 240);
    EXPECT_EQ(At(15, -1), Red);
    EXPECT_EQ(At(15, -2), Black);
    image->SetNativeSize();
    // The native size leaves the pad out: 4 wide, and 4 - 1 = 3 high.
    EXPECT_EQ(image->Owner().Size(), (Vec2{4, 3}));
}

TEST_F(DrawingTest, WhatIsDrawnSmallSkipsNoPixels) {
    std::vector<Color> stripes(64 * 64, Black);
    // Every fourth column is white. Drawn at a quarter of the size, each screen pixel covers one
    // white and three black columns, 255 / 4 = 64; taking a single texel for each pixel would give
    // 0 or 255.
    for (std::size_t i = 0; i < stripes.size(); i += 4) stripes[i] = {};
    const auto image = Add({0, 0, 16, 16}, {});
    image->sprite = Sprite::Whole(std::make_shared<Texture>(64, 64, stripes));
    const auto picture = Screen::Capture();
    for (int x = 1; x < 15; ++x) EXPECT_NEAR(At(x, 8, picture).r, 64, 3);
}

TEST_F(DrawingTest, APictureThatKeepsItsAspectLiesInTheMiddle) {
    const auto image = Add({-40, -10, 80, 20}, Red);
    // The square sprite gets the largest square that fits into 80 x 20, which is 20 x 20 from -10
    // to 10. The reads take its outermost pixels and the first ones beside it.
    image->keepAspect = true;
    const auto picture = Screen::Capture();
    EXPECT_EQ(At(-10, 9, picture), Red);
    EXPECT_EQ(At(9, -10, picture), Red);
    EXPECT_EQ(At(-11, 0, picture), Black);
    EXPECT_EQ(At(10, 0, picture), Black);
}

TEST_F(DrawingTest, FillShowsAShareFromItsSide) {
    const auto image = Add({-10, -10, 20, 20}, Red);
    // Three quarters of 20 are 15. From the left, -10 to 5 shows, so the corners at x = 8 are
    // missing and those at -9 are there. Radial starts at the top and goes clockwise, which leaves
    // out the left top quarter.
    image->fill = 0.75f;
    using From = Image::From;
    // The corners right top, right bottom, left bottom, left top, and which of them show.
    const std::pair<From, std::string> cases[]{{From::Left, "0011"},
                                               {From::Right, "1100"},
                                               {From::Top, "1001"},
                                               {From::Bottom, "0110"},
                                               {From::Radial, "1110"}};
    for (const auto& [from, expected] : cases) {
        image->fillFrom = from;
        const auto picture = Screen::Capture();
        std::string shown;
        for (const auto& [x, y] : {std::pair{8, 7}, {8, -8}, {-9, -8}, {-9, 7}})
            shown += At(x, y, picture) == Red ? '1' : '0';
        EXPECT_EQ(shown, expected) << NameOf(from);
    }
    // A share that is not a number shows nothing.
    image->fill = std::nanf("");
    EXPECT_EQ(At(0, 0), Black);
}

TEST_F(DrawingTest, AShaderGivesTheShape) {
    // Static, so that the shader can count without a capture. A reference to a local variable
    // would dangle if the registered function were called after this test.
    static int computed;
    Shaders::Register("hole", [](const Material& material) -> Shaders::Alpha {
        ++computed;
        return [center = material.Vector("center"), radius = material.Float("radius")](Vec2 point) {
            return (point - center).Length() < radius ? 0.0f : 1.0f;
        };
    });
    const auto image = Add({-50, -50, 100, 100}, Red);
    image->material.SetShader("hole");
    image->material.SetVector("center", {20, 0});
    // The hole reaches from x = 0 to 40. The point at -10 is 30 away from its center and stays
    // red.
    image->material.SetFloat("radius", 20);
    const auto picture = Screen::Capture();
    EXPECT_EQ(At(20, 0, picture), Black);
    EXPECT_EQ(At(-10, 0, picture), Red);
    EXPECT_EQ(At(-50, 49, picture), Red);
    // Setting a value that the material already has must not make the shape be computed again.
    const int before = computed;
    image->material.SetFloat("radius", 20);
    At(0, 0);
    EXPECT_EQ(computed, before);
    // A shader that nobody registered leaves the image whole, so the place of the hole is red
    // again.
    image->material.SetShader("unknown");
    EXPECT_EQ(At(20, 0), Red);
}

TEST_F(DrawingTest, ParticlesFlyAndAreGoneAndComeAgainWhenShown) {
    const auto particles = SceneObject::Make("sparks", canvas)->Add<Particles>();
    particles->sprite = plain;
    particles->speed = Spread{300, 500};
    particles->gravity = 100;
    particles->SetColor(Red);
    app.Step(0.1);
    app.Step(0.3);
    // Counts the red pixels of a new capture at each call. Nothing else in this scene is red, so 0
    // means that no particle is left.
    const auto flying = [] { return std::ranges::count(Screen::Capture()->Pixels(), Red); };
    EXPECT_GT(flying(), 1000);
    app.Step(1);
    EXPECT_FALSE(particles->IsPlaying());
    EXPECT_EQ(flying(), 0);
    // Switching the object off and on starts the finished effect anew, without a call to play it.
    particles->Owner().SetActive(false);
    particles->Owner().SetActive(true);
    EXPECT_TRUE(particles->IsPlaying());
    particles->SetSorting("UITop", 3);
    EXPECT_EQ(particles->Owner().Get<Canvas>()->order, 3);
}

TEST_F(DrawingTest, TurnedShapesHaveNoSeamAndNoOverlap) {
    // Half transparent white on black gives 128. Where two parts of the shape overlapped, blending
    // twice would give about 191; a seam would leave black pixels and lower the count, which has
    // to stay near 100 x 100.
    const auto image = Add({-50, -50, 100, 100}, {255, 255, 255, 128});
    image->Owner().SetRotation(33);
    const auto picture = Screen::Capture();
    int inside = 0;
    for (const Color color : picture->Pixels()) {
        if (color == Black) continue;
        ++inside;
        EXPECT_NEAR(color.r, 128, 1);
    }
    EXPECT_NEAR(inside, 10000, 60);
}

TEST_F(DrawingTest, AFrameWaitsForNoPictureButACaptureDoes) {
    // So many pixels that decoding outlasts the first frame; with a small picture the first check
    // could find it ready.
    const std::vector<Color> red(2048 * 2048, Red);
    const auto texture = Texture::FromContent(Texture(2048, 2048, red).ToPng());
    const SpritePtr sprite = Sprite::Whole(texture);
    SoftwareRenderer renderer;
    DrawList list;
    const auto isWhole = [&](bool waits) {
        // With waits, the list holds on until the texture is decoded and End returns true. Without
        // it, End returns false while a picture is still pending. The third round no longer waits,
        // yet is whole, since the second one left the texture decoded.
        list.Begin({8, 8, {}, 1}, Black, renderer, waits);
        list.Draw(*sprite, {0, 0, 8, 8}, {});
        return list.End();
    };
    EXPECT_FALSE(isWhole(false));
    EXPECT_TRUE(isWhole(true));
    EXPECT_EQ(renderer.Picture()->Read(4, 4, 1, 1).at(0), Red);
    EXPECT_TRUE(isWhole(false));
}

TEST_F(DrawingTest, OneObjectIsCapturedAloneOnNothing) {
    Add({-50, -50, 100, 100}, Blue);
    const auto image = Add({0, 0, 20, 10}, {255, 0, 0, 128});
    image->Owner().SetScale(3);
    Add({0, 0, 10, 10}, Green, &image->Owner());
    // The picture has the object's own size, without its scale of 3, and no blue from behind it.
    // Its alpha of 128 stays, as nothing lies below to blend with. The child starts at the middle
    // of the image, so it covers column 12 and row 4 but not column 2 and row 8.
    const auto picture = Screen::Capture(image->Owner());
    EXPECT_EQ(picture->Width(), 20);
    EXPECT_EQ(picture->Height(), 10);
    EXPECT_EQ(picture->Read(2, 8, 1, 1).at(0), (Color{255, 0, 0, 128}));
    EXPECT_EQ(picture->Read(12, 4, 1, 1).at(0), Green);
}

TEST_F(DrawingTest, ACaptureShowsTheWholeScreenAtAnyScale) {
    EXPECT_EQ(Screen::Capture(0.25f)->Width(), 480);
    Screen::SetSize(2400, 1080);
    Add({-20, -20, 40, 40}, Blue);
    // Twice 2400 would be 4800, so the scale is lowered until the width fits into 4096. The height
    // follows in proportion: 1080 * 4096 / 2400 = 1843.
    const auto picture = Screen::Capture(2);
    EXPECT_EQ(picture->Width(), Texture::MaxSide) << "it can't be larger";
    EXPECT_EQ(picture->Height(), 1843);
    EXPECT_EQ(picture->Read(2048, 921, 1, 1).at(0), Blue);
}

TEST(WindowTest, WithoutADisplayTheGameRunsWithoutAWindow) {
    // Must be set before the app is made, since SDL reads it when video starts. It is removed at
    // the end because it would hold for later tests of the same process.
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    Log::SetEcho(false);
    AppConfig config;
    config.output = AppConfig::Output::Window;
    App app(config);
    app.Step(0.02);
    EXPECT_EQ(Screen::Width(), config.width);
    Log::SetEcho(true);
    unsetenv("SDL_VIDEODRIVER");
}
