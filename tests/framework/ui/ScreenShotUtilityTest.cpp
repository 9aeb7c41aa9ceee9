/*
 * Lays a green strip over a red one, takes a picture of the red one as it is seen on the screen
 * and another of it alone, and compares single pixels. Both calls put their picture into the same
 * list, so the order of the calls decides which index is which.
 */
#include "framework/ui/ScreenShotUtility.h"

#include "engine/draw/Texture.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "framework/core/MonoManager.h"
#include "support/TestApp.h"

TEST(ScreenShotUtility, ShowsAPartAsItIsSeenOrAlone) {
    TestApp t;
    SceneObject::Make("MonoManager")->Add<Korvane::MonoManager>();
    const auto canvas = SceneObject::Make("canvas");
    canvas->Add<Canvas>();
    const auto add = [&](Color color, float width, float x) {
        const auto object = SceneObject::Make("image", canvas);
        object->SetSize({width, 20});
        object->SetLocalPosition({x, 0});
        const auto image = object->Add<Image>();
        image->sprite = Sprite::Whole(Texture::Solid({}));
        image->color = color;
        return object;
    };
    const Color red{255, 0, 0, 255}, green{0, 255, 0, 255};
    // The left edge of the screen is at -960. Red reaches from -970 to -930, so columns 0 to 9 of
    // its picture are off the screen; green reaches from -940 to -930 and covers columns 30 to 39.
    const auto below = add(red, 40, -950);  // a quarter of it is off the screen
    add(green, 10, -935);
    std::vector<std::shared_ptr<Texture>> pictures;
    const auto keep = [&](const std::shared_ptr<Texture>& picture) { pictures.push_back(picture); };
    ScreenShotUtility::GetScreenShot(below, keep);
    ScreenShotUtility::GetScreenShotEx(below, keep);
    // The pictures are handed over through callbacks, which have until here to be called.
    t.Run(0.1);
    ASSERT_EQ(pictures.size(), 2u);
    const auto at = [&](int picture, int x) {
        return pictures[static_cast<std::size_t>(picture)]->Read(x, 10, 1, 1).at(0);
    };
    EXPECT_EQ(pictures[0]->Width(), 40);
    // Off the screen there is nothing to see, so this part is transparent. The picture of the
    // object alone has red there, and also where green covers it.
    EXPECT_EQ(at(0, 5).a, 0);
    EXPECT_EQ(at(0, 20), red);
    EXPECT_EQ(at(0, 35), green);
    EXPECT_EQ(at(1, 5), red);
    EXPECT_EQ(at(1, 35), red);
}
