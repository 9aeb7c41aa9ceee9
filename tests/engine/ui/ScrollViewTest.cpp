/*
 * Checks how a view scrolls its content by position, finger, fling and wheel. The constructor
 * leaves a vertical view at its top, and MakeHorizontal() turns the same objects into a horizontal
 * one at its left end. In both cases the content is 1000 units longer than the view, so its local
 * position runs from -500 to 500. Input goes through the TestApp, and handlers write what they
 * hear into a string that Heard() returns and empties.
 */
#include "ui/ScrollView.h"

#include <gtest/gtest.h>

#include "support/TestApp.h"
#include "ui/Button.h"
#include "ui/Canvas.h"

using namespace engine;

namespace {

/// A view of 400 x 300 in the middle of the screen, on content of 400 x 1300 or 1400 x 300.
struct ScrollViewTest : testing::Test {
    TestApp t;
    Ref<SceneObject> view = SceneObject::Make("view", SceneObject::Make("canvas"));
    Ref<SceneObject> content = SceneObject::Make("content", view);
    Ref<ScrollView> scroll;
    std::string heard;

    ScrollViewTest() {
        view->Parent()->Add<Canvas>();
        view->SetSize({400, 300});
        scroll = view->Add<ScrollView>();
        content->SetSize({400, 1300});
        // The top is position 1: content of 1300 at -500 has its upper edge at 650 - 500 = 150,
        // the upper edge of the view.
        scroll->SetPosition(1);
    }
    void MakeHorizontal() {
        scroll->direction = ScrollView::Direction::Horizontal;
        content->SetSize({1400, 300});
        // Clears the offset that the vertical set-up left, as SetPosition() is then to move the
        // content sideways.
        content->SetLocalPosition({});
        scroll->SetPosition(0);
    }
    std::string Heard() { return std::exchange(heard, {}); }
};

}  // namespace

TEST_F(ScrollViewTest, PositionsRunFromTheTopAndFromTheLeft) {
    EXPECT_EQ(content->LocalPosition().y, -500);
    scroll->SetPosition(0);
    EXPECT_EQ(content->LocalPosition().y, 500);
    scroll->SetPosition(0.75f);
    EXPECT_FLOAT_EQ(scroll->Position(), 0.75f);
    MakeHorizontal();
    EXPECT_EQ(content->LocalPosition().x, 500);
    scroll->SetPosition(1);
    EXPECT_EQ(content->LocalPosition().x, -500);
    // Content smaller than the view leaves no range to divide by, and the position is then 0.
    content->SetSize({100, 100});  // nothing to scroll
    EXPECT_EQ(scroll->Position(), 0);
}

TEST_F(ScrollViewTest, ADragMovesTheContentAndTakesTheClickAway) {
    const auto button = SceneObject::Make("button", content)->Add<Button>();
    // At 500 in content that lies at -500, the button is in the middle of the screen, under the
    // finger.
    button->Owner().SetLocalPosition({0, 500});
    button->Clicked.Add([this] { heard += "click "; });
    scroll->BeginDrag.Add([this] { heard += "begin "; });
    scroll->EndDrag.Add([this] { heard += "end "; });

    t.Drag({0, 0}, {0, 19}, 0.1);
    EXPECT_EQ(Heard(), "click ");
    t.Drag({0, 0}, {40, 0}, 0.1);  // across is no drag
    EXPECT_EQ(Heard(), "click ");
    EXPECT_EQ(scroll->Position(), 1);

    t.Press({0, 0});
    // A drag starts between 19 and 21 units, and what it took to start does not scroll: 121 - 21 =
    // 100 takes the content from -500 to -400.
    t.Move({0, 21});
    t.Move({0, 121});
    EXPECT_EQ(content->LocalPosition().y, -400);
    t.Run(0.5);
    t.Release();
    EXPECT_EQ(Heard(), "begin end ");
    t.Run(1);
    EXPECT_NEAR(content->LocalPosition().y, -400, 1);  // it had come to rest under the finger
    scroll->SetPosition(0);
    EXPECT_THROW(t.Tap("button"), std::exception);  // out of the view
}

TEST_F(ScrollViewTest, AFlingGlidesOnUnlessInertiaIsOff) {
    // 200 units in 0.1 s are about 2000 a second, well above the 1000 asked for below.
    t.Drag({0, -100}, {0, 100}, 0.1);
    const float released = content->LocalPosition().y;
    EXPECT_GT(scroll->Velocity().y, 1000);
    t.Run(0.2);
    const float later = content->LocalPosition().y;
    EXPECT_GT(later, released + 100);
    t.Press({0, 0});  // a finger stops it
    t.Run(0.2);
    EXPECT_EQ(content->LocalPosition().y, later);
    t.Release();

    scroll->inertia = false;
    t.Drag({0, -100}, {0, 100}, 0.1);
    const float still = content->LocalPosition().y;
    t.Run(0.5);
    EXPECT_EQ(content->LocalPosition().y, still);
}

TEST_F(ScrollViewTest, AFingerThatStopsAFlingTapsNothing) {
    content->Add<Button>()->Clicked.Add([this] { heard += "click"; });
    // Waits, taps the middle and tells what was heard. The content is itself the button, so the
    // tap meets it wherever the fling has got to.
    const auto tapAfter = [this](double seconds) {
        t.Run(seconds);
        t.TapAt({0, 0});
        return Heard();
    };
    t.Drag({0, -100}, {0, 100}, 0.1);
    EXPECT_EQ(tapAfter(0.3), "");
    // The tap before this one stopped the fling, so this one is a click again.
    EXPECT_EQ(tapAfter(0.1), "click");
    t.Drag({0, -100}, {0, 100}, 0.1);
    EXPECT_EQ(tapAfter(2), "click") << "it hardly moves any more";
    Input::Feed({InputEvent::Kind::Wheel, {0, 1}});
    EXPECT_EQ(tapAfter(0.1), "click") << "with a mouse, that lies still";
}

TEST_F(ScrollViewTest, PulledBeyondAnEndItComesBack) {
    MakeHorizontal();
    t.Press({0, 0});
    t.Move({21, 0});
    // The finger goes 100 beyond the left end, but the content follows by less than that, between
    // 30 and 100.
    t.Move({121, 0});
    EXPECT_GT(content->LocalPosition().x, 530);
    EXPECT_LT(content->LocalPosition().x, 600);
    t.Run(0.3);
    t.Release();
    t.Run(1);
    EXPECT_FLOAT_EQ(content->LocalPosition().x, 500);
    scroll->SetVelocity({-30000, 0});
    // One frame at 30000 units a second would cover 102000 units, a hundred times the range. The
    // content must still end exactly at its right end.
    t.app.Step(3.4);  // however long a frame lasts
    t.Run(1);
    EXPECT_FLOAT_EQ(content->LocalPosition().x, -500);
}

TEST_F(ScrollViewTest, TheInnerOfTwoViewsTakesItsOwnDirectionOnly) {
    const auto row = SceneObject::Make("row", content);
    row->SetLocalPosition({0, 500});
    row->SetSize({400, 200});
    const auto cards = SceneObject::Make("content", row);
    cards->SetSize({800, 200});
    const auto inner = row->Add<ScrollView>();
    inner->direction = ScrollView::Direction::Horizontal;
    inner->SetPosition(0);
    // The cards can move by 800 - 400 = 400. After some 20 units to start the drag, about 80
    // remain, a position near 0.2.
    t.Drag({0, 0}, {-100, 0}, 0.3);
    EXPECT_GT(inner->Position(), 0.1f);
    EXPECT_EQ(scroll->Position(), 1);
    // The inner view lies under the finger here too, but leaves a vertical drag to the outer one.
    t.Drag({0, 0}, {0, 100}, 0.3);
    EXPECT_LT(scroll->Position(), 1);
}

TEST_F(ScrollViewTest, TheWheelTurnsIt) {
    // The pointer has to be over the view for the wheel to reach it. One step down then moves the
    // content by about 150, spread over several frames.
    t.Move({0, 0});
    Input::Feed({InputEvent::Kind::Wheel, {0, -1}});
    t.Run(2);
    EXPECT_NEAR(content->LocalPosition().y, -350, 10);
}
