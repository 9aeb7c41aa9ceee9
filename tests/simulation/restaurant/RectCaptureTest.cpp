/*
 * Checks how positions are read off scene objects: those of an item, its touch areas, its pieces
 * and its upgrades. Each test builds a few named objects with a different x for each that matters,
 * so a list of x values tells which objects were captured and in what order.
 */
#include "simulation/restaurant/RectCapture.h"

#include "engine/scene/Scenes.h"
#include "engine/skeleton/SkeletonView.h"
#include "engine/ui/Image.h"
#include "framework/ui/PointerHandlers.h"
#include "support/TestApp.h"

namespace {

// An empty parent puts the object at the top of the scene, where upgrades are looked for.
Ref<SceneObject> Add(const char* name, const Ref<SceneObject>& parent, float x) {
    const auto object = SceneObject::Make(name, parent);
    object->SetLocalPosition({x, 0});
    return object;
}
std::vector<float> X(const RectCapture::Rects& rects) {
    std::vector<float> all;
    for (const auto& rect : rects) all.push_back(rect.localPosition.x);
    return all;
}
using Xs = std::vector<float>;

}  // namespace

TEST(RectCapture, AnItemTellsItsPositionsAndTouchAreas) {
    TestApp app;
    const auto item = Add("patty", {}, 7);
    // Without children that mark positions, the item's own place is the only one.
    EXPECT_EQ(X(RectCapture::GetRectTransformDatas(*item)), Xs{7});
    for (const float x : {10.0f, 20.0f, 30.0f}) {
        const auto position = Add("patty", item, x);
        // The third position gets no touch area, so there are three positions but two areas. Size,
        // added below, is no position either.
        if (x < 30) Add("touch", position, x / 10)->Add<Korvane::PointerDownHandler>();
    }
    Add("Size", item, 40);
    EXPECT_EQ(X(RectCapture::GetRectTransformDatas(*item)), (Xs{10, 20, 30}));
    EXPECT_EQ(X(RectCapture::GetTouchAreas(*item)), (Xs{1, 2}));
}

TEST(RectCapture, PiecesKeepTheirIndexAndUpgradesStandBesideTheItem) {
    TestApp app;
    const auto burger = Add("burger", {}, 0), better = Add("burger#1", {}, 0);
    for (const auto& [object, name, x] :
         {std::tuple{burger, "bun", 1.0f}, {better, "bun", 2.0f}, {better, "@beef", 3.0f}})
        Add(name, object, x)->Add<Image>();
    EXPECT_EQ(X(RectCapture::GetRectsOfCollectionItem(*burger).at(0)), Xs{1});
    // The upgrade is no child of the burger; it is found beside it by the name with #1. Of its
    // pieces, @beef at 3 is among the places and the bun at 2 is not.
    const auto upgrades = RectCapture::GetRectsOfUpgradePositions(*burger, true);
    ASSERT_EQ(upgrades.size(), 1u);
    EXPECT_EQ(X(upgrades[0].at(0)), (Xs{0, 3}));

    Add("machine", {}, 0);
    Add("machine#1", {}, 8)->Add<SkeletonView>();
    const auto places = RectCapture::GetRectsOfUpgradePositions(*Scenes::FindObject("machine"), false);
    ASSERT_EQ(places.size(), 1u);
    EXPECT_EQ(X(places[0].at(0)), Xs{8});
}
