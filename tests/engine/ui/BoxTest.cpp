/*
 * Lays out children in rows, columns and grids and compares where they end up, with no frame
 * stepped between a change and the check. Make puts fresh children and a new box with a gap of 10
 * on the one shared parent, and Corners turns the result into text counted from the upper left.
 */
#include "ui/Box.h"

#include <gtest/gtest.h>

#include "base/Error.h"
#include "scene/App.h"

using namespace engine;

namespace {

struct BoxTest : testing::Test {
    App app;
    Ref<SceneObject> parent = SceneObject::Make("box");

    BoxTest() { parent->SetSize({400, 300}); }

    template <class T>
    Ref<T> Make(std::vector<Vec2> sizes, const char* align = "") {
        for (const auto& child : parent->Children()) child->Destroy();
        // The parent is used again within a test, so the earlier box goes first, and the size is
        // set back because fit may have changed it.
        if (const auto old = parent->Get<Box>()) parent->Remove(*old);
        parent->SetSize({400, 300});
        for (const Vec2 size : sizes) SceneObject::Make("item", parent)->SetSize(size);
        const auto box = parent->Add<T>();
        box->gap = 10;
        ReadText(align, *box->align);
        return box;
    }
    /// "x y" of each child's upper left corner, counted from that of the box.
    std::string Corners() const {
        std::string all;
        const Rect box = parent->LocalRect();
        for (const auto& child : parent->Children()) {
            // Local y grows upwards, so the corner is later taken from the box's top edge to count
            // downwards.
            const Vec2 corner = child->LocalPosition() + Vec2{child->LocalRect().x, child->LocalRect().Max().y};
            all += std::to_string(std::lround(corner.x - box.x)) + " " +
                   std::to_string(std::lround(box.Max().y - corner.y)) + ", ";
        }
        return all;
    }
};

}  // namespace

TEST_F(BoxTest, ChildrenStandSideBySide) {
    const std::vector<Vec2> two{{100, 50}, {50, 100}};
    Make<HBox>(two);
    // The row is 100 + 10 + 50 = 160 wide, which leaves (400 - 160) / 2 = 120 on the left. In
    // height each child is centred by itself.
    EXPECT_EQ(Corners(), "120 125, 230 100, ");
    Make<HBox>(two, "left top");
    EXPECT_EQ(Corners(), "0 0, 110 0, ");
    Make<HBox>(two, "right bottom");
    EXPECT_EQ(Corners(), "240 250, 350 200, ");
    Make<VBox>(two, "right bottom");
    EXPECT_EQ(Corners(), "300 140, 350 200, ");
    Make<VBox>(two, "top")->padding = Insets{20, 30, 0, 0};
    // A padding of 20 on the left moves the middle to 210, so the children start at 160 and 185.
    EXPECT_EQ(Corners(), "160 30, 185 90, ");
}

TEST_F(BoxTest, ItFollowsWhatItsChildrenDo) {
    Make<HBox>({{100, 50}, {50, 50}, {50, 50}}, "left top");
    EXPECT_EQ(Corners(), "0 0, 110 0, 170 0, ");
    parent->Child(0)->SetSize({20, 50});
    EXPECT_EQ(Corners(), "0 0, 30 0, 90 0, ");
    parent->Child(1)->SetActive(false);
    // The hidden child takes neither room nor gap: from the left edge at -200 come 20 + 10, then
    // half the width of 50.
    EXPECT_EQ(parent->Child(2)->LocalPosition().x, -200 + 30 + 25);
    parent->Child(1)->Destroy();
    SceneObject::Make("new", parent)->SetSize({40, 40});
    parent->Child(0)->ToFront();
    EXPECT_EQ(Corners(), "0 0, 60 0, 110 0, ");
}

TEST_F(BoxTest, ItMayTakeTheSizeOfItsContent) {
    const auto box = Make<VBox>({{100, 50}, {60, 70}});
    box->fit = Fit{true, true};
    box->padding = Insets{5, 5, 5, 5};
    // The width is that of the widest child plus padding, 100 + 10; the height is the sum 50 + 10
    // + 70 + 10.
    EXPECT_EQ(parent->Size(), (Vec2{110, 140}));
    const auto inner = SceneObject::Make("inner", parent);
    const auto row = inner->Add<HBox>();
    row->fit = Fit{true, true};
    SceneObject::Make("icon", inner)->SetSize({300, 20});
    EXPECT_EQ(parent->Size(), (Vec2{310, 170}));  // the inner one first
}

TEST_F(BoxTest, StretchedChildrenShareTheRestOfTheRoom) {
    Make<HBox>({{100, 50}, {0, 0}, {50, 50}, {0, 0}});
    for (const int spring : {1, 3}) parent->Child(spring)->SetAnchors({0, 0}, {1, 1});
    // The fixed children and three gaps take 180 of 400, and the two stretched ones share the
    // remaining 220 as 110 each.
    EXPECT_EQ(Corners(), "0 125, 110 0, 230 125, 290 0, ");
    EXPECT_EQ(parent->Child(1)->Size(), (Vec2{110, 300}));
    parent->SetSize({500, 300});
    EXPECT_EQ(parent->Child(3)->Size(), (Vec2{160, 300}));
}

TEST_F(BoxTest, AGridHasCellsOfOneSize) {
    const std::vector<Vec2> five{{100, 50}, {100, 50}, {100, 50}, {80, 50}, {100, 50}};
    Make<Grid>(five, "left top")->columns = 2;
    // The cell takes the largest size, 100 x 50, and the fourth child, 80 wide, stands in the
    // middle of its cell, 10 further in.
    EXPECT_EQ(Corners(), "0 0, 110 0, 0 60, 120 60, 0 120, ");
    Make<Grid>(five, "top")->rows = 2;  // the last line keeps to the middle
    // Two rows for five children need three columns, 320 wide, starting at 40. The last row is 210
    // wide and starts at 95.
    EXPECT_EQ(Corners(), "40 0, 150 0, 260 0, 105 60, 205 60, ");
    const auto grid = Make<Grid>(five, "left top");  // as many as fit
    EXPECT_EQ(Corners(), "0 0, 110 0, 220 0, 10 60, 110 60, ");
    grid->SetLines(1);
    grid->fit = Fit{false, true};
    EXPECT_EQ(parent->Size(), (Vec2{400, 290}));
}

TEST_F(BoxTest, FitAndAlignAreWrittenInWords) {
    Align align;
    ReadText("top right", align);
    EXPECT_EQ(align.x + 2 * align.y, 3);
    Fit fit;
    ReadText("height", fit);
    EXPECT_TRUE(fit.height && !fit.width);
    EXPECT_THROW(ReadText("depth", fit), Error);
}
