/*
 * Checks which object a tap reaches and what its handlers then hear. The tests stack buttons,
 * canvases and groups at known places, feed presses and releases through the TestApp, and compare
 * the names that the handlers add to one string. Heard() empties that string, so each check covers
 * just the input since the last one. The later tests turn to the order of events, to handlers that
 * change or destroy their own button, and to the look of a pressed one.
 */
#include <gtest/gtest.h>

#include "base/Error.h"
#include "draw/DrawOrder.h"
#include "draw/Screen.h"
#include "support/TestApp.h"
#include "ui/Button.h"
#include "ui/Canvas.h"
#include "ui/TapArea.h"

using namespace engine;

namespace {

/// A canvas with buttons that write down their names when they are clicked.
struct TapsTest : testing::Test {
    TestApp t;
    Ref<SceneObject> canvas = SceneObject::Make("canvas");
    std::string heard;

    TapsTest() { canvas->Add<Canvas>(); }

    Ref<SceneObject> Make(const char* name, const Ref<SceneObject>& parent, Vec2 at = {}, Vec2 size = {100, 100}) {
        const auto object = SceneObject::Make(name, parent);
        object->SetLocalPosition(at);
        object->SetSize(size);
        return object;
    }
    Ref<Button> MakeButton(const char* name, const Ref<SceneObject>& parent, Vec2 at = {}) {
        const auto button = Make(name, parent, at)->Add<Button>();
        // Keeps the pointer and not a copy of the text, so the name has to outlive the button, as
        // a string literal does.
        button->Clicked.Add([this, name] { heard += name; });
        return button;
    }
    std::string Heard() { return std::exchange(heard, {}); }
};

}  // namespace

TEST_F(TapsTest, ATapGoesToTheTopmostObjectThatTakesTaps) {
    const auto low = MakeButton("a", canvas);
    const auto high = MakeButton("b", canvas, {50, 0});
    const auto picture = Make("picture", canvas, {50, 0});
    // The buttons are 100 wide: a covers -50 to 50 and b covers 0 to 100. At 20 both are hit and b
    // was made later; at -20 there is just a.
    t.TapAt({20, 0});
    EXPECT_EQ(Heard(), "b");
    t.TapAt({-20, 0});
    EXPECT_EQ(Heard(), "a");

    picture->SetTaps(true);  // covers b, and nobody handles it
    t.TapAt({20, 0});
    EXPECT_EQ(Heard(), "");
    // A tap that an object takes without handling goes up to its parents, so b hears it through
    // its new child.
    picture->SetParent(&high->Owner(), Keep::World);  // now b does
    t.TapAt({20, 0});
    EXPECT_EQ(Heard(), "b");

    // A button that cannot be used still keeps the tap from a below. One whose component is
    // switched off, as further down, lets it through.
    high->interactable = false;
    t.TapAt({20, 0});
    EXPECT_EQ(Heard(), "");
    picture->SetTaps({});
    high->SetEnabled(false);
    t.TapAt({20, 0});
    EXPECT_EQ(Heard(), "a");
    low->Owner().SetTaps(false);
    t.TapAt({20, 0});
    EXPECT_EQ(Heard(), "");
}

TEST_F(TapsTest, TheRectangleIsHitAsItIsTurnedAndScaled) {
    struct Case {
        Vec2 scale;
        float rotation;
        Vec2 point;
        bool hits;
    };
    const auto button = MakeButton("a", canvas, {300, 200});
    // The button reaches 50 from its middle. Turned by 45 degrees, its corner reaches 70.7, so 65
    // to the side hits, while 45 by 45 lies 63.6 along an axis and misses. A negative scale only
    // mirrors it, and a scale of 0 leaves nothing to hit, not even in the middle.
    for (const Case& c :
         {Case{{1, 1}, 0, {349, 200}, true}, Case{{1, 1}, 0, {351, 200}, false}, Case{{1, 1}, 45, {365, 200}, true},
          Case{{1, 1}, 45, {345, 245}, false}, Case{{2, -1}, 0, {395, 200}, true}, Case{{2, 1}, 0, {395, 255}, false},
          Case{{0, 1}, 0, {300, 200}, false}}) {
        button->Owner().SetScale(c.scale);
        button->Owner().SetRotation(c.rotation);
        t.TapAt(c.point);
        EXPECT_EQ(Heard(), c.hits ? "a" : "") << c.scale.x << " " << c.rotation << " " << c.point.x;
    }
}

TEST_F(TapsTest, CanvasesAndGroupsCanLetTapsThrough) {
    MakeButton("a", canvas);
    const auto popup = SceneObject::Make("popup")->Add<Canvas>();
    popup->layer = "UIManager";
    const auto group = Make("group", &popup->Owner())->Add<CanvasGroup>();
    MakeButton("b", &group->Owner());
    t.Tap("b");
    EXPECT_EQ(Heard(), "b");
    // Tap() by name throws when something else would get the tap, here b in the layer above.
    EXPECT_THROW(t.Tap("a"), Error);
    group->taps = false;
    t.Tap("a");
    EXPECT_EQ(Heard(), "a");
    group->taps = true;
    popup->taps = false;
    t.Tap("a");
    EXPECT_EQ(Heard(), "a");
}

TEST_F(TapsTest, ALockedGroupKeepsTheTaps) {
    MakeButton("a", canvas);
    const auto group = Make("group", canvas)->Add<CanvasGroup>();
    const auto button = MakeButton("b", &group->Owner());
    button->Clicked.Add([&] { group->locked = true; });
    t.TapAt({});
    // The first click locked the group. The second is heard by neither button: a locked group
    // holds taps back from what lies below, unlike one with taps switched off.
    t.TapAt({});
    EXPECT_EQ(Heard(), "b");

    group->locked = false;
    t.Press({});
    group->locked = true;  // too late to be a click
    t.Release();
    group->locked = false;
    EXPECT_EQ(Heard(), "");
    t.TapAt({});
    EXPECT_EQ(Heard(), "b");
}

TEST_F(TapsTest, AClickIsPressAndReleaseOnOneHandler) {
    MakeButton("a", canvas);
    MakeButton("b", canvas, {200, 0});
    t.Drag({0, 0}, {200, 0}, 0.1);
    EXPECT_EQ(Heard(), "");
    // 60 units are far enough for a drag, but nothing here takes drags, so press and release on
    // one button remain a click.
    t.Drag({-30, 0}, {30, 0}, 0.1);
    EXPECT_EQ(Heard(), "a");

    for (const float x : {0.0f, 200.0f})  // two taps in one frame
        for (const auto kind : {InputEvent::Kind::Press, InputEvent::Kind::Release})
            Input::Feed({kind, Screen::ToPixels(Vec2{x, 0} / Screen::UnitsPerWorldUnit)});
    // All four events wait for this one frame and must be handled in the order they came, or a
    // press would meet the wrong release.
    t.Step();
    EXPECT_EQ(Heard(), "ab");
}

TEST_F(TapsTest, HandlersMayRemoveHandlersAndDestroyTheButton) {
    const auto button = MakeButton("a", canvas);
    // Changes the list of handlers while it is being gone through. The click under way still
    // reaches "c", and the new handler is first called by the next one.
    button->Clicked.Add([&] {
        button->Clicked.Clear();
        button->Clicked.Add([this] { heard += "new"; });
    });
    button->Clicked.Add([this] { heard += "c"; });
    t.Tap("a");
    EXPECT_EQ(Heard(), "ac");
    t.Tap("a");
    EXPECT_EQ(Heard(), "new");

    button->Clicked.Add([&] { button->Owner().Destroy(); });
    // Sits on the object that the button's handler destroys, so its own handler must not be called
    // any more.
    const auto area = button->Owner().Add<TapArea>();
    area->Click.Add([this] { heard += "gone"; });
    t.Tap("a");
    EXPECT_EQ(Heard(), "new");
    EXPECT_FALSE(button);
}

TEST_F(TapsTest, AnErrorInAHandlerEndsOnlyThatEvent) {
    const auto button = MakeButton("a", canvas);
    button->Clicked.Add([] { throw Error("broken handler"); });
    button->Clicked.Add([this] { heard += "never"; });
    // "a" is heard before the throw and "never" is skipped. The second tap shows that the button
    // still works afterwards.
    t.Tap("a");
    t.Tap("a");
    EXPECT_EQ(Heard(), "aa");
    EXPECT_EQ(t.TakeErrors(), (std::vector<std::string>{"broken handler", "broken handler"}));
}

TEST_F(TapsTest, SwitchedOffInputGivesThePressUp) {
    const auto area = Make("area", canvas)->Add<TapArea>();
    area->Down.Add([this] { heard += "down "; });
    area->Up.Add([this] { heard += "up "; });
    area->Click.Add([this] { heard += "click "; });
    t.Press({});
    // The area gets its Up here and no Click. The release that follows finds no press to belong
    // to.
    Input::SetUi(false);
    Input::SetUi(true);
    t.Release();
    EXPECT_EQ(Heard(), "down up ");
    Input::SetUi(false);
    t.TapAt({0, 0});
    EXPECT_EQ(Heard(), "");
    Input::SetUi(true);
    t.Tap("area");
    EXPECT_EQ(Heard(), "down up click ");
}

TEST_F(TapsTest, ATapAreaTakesDragsWhenSomebodyListens) {
    const auto area = Make("area", canvas)->Add<TapArea>();
    area->Click.Add([this] { heard += "click "; });
    // Without a listener for drags, 30 units are still a click. With listeners they become a drag,
    // and 15 are too short for one.
    t.Drag({}, {30, 0}, 0.1);
    EXPECT_EQ(Heard(), "click ");
    area->BeginDrag.Add([this] { heard += "begin "; });
    area->EndDrag.Add([this] { heard += "end "; });
    t.Drag({}, {30, 0}, 0.1);
    EXPECT_EQ(Heard(), "begin end ");
    t.Drag({}, {15, 0}, 0.1);
    EXPECT_EQ(Heard(), "click ");
}

TEST_F(TapsTest, ASharedClickIsTheOthers) {
    const auto close = MakeButton("close", canvas, {200, 0});
    const auto outside = MakeButton("outside", canvas);
    outside->ShareClicks(*close);
    // Added after the sharing and still heard, so both buttons use one list. The handler that
    // "outside" had of its own is not called.
    close->Clicked.Add([this] { heard += "!"; });
    t.Tap("outside");
    EXPECT_EQ(Heard(), "close!");
}

TEST_F(TapsTest, APressedButtonShrinksAndDarkensWithoutMovingItsPlace) {
    const auto button = MakeButton("a", canvas, {100, 0});
    Make("label", &button->Owner());
    button->Owner().SetPivot({1, 1});  // its middle is at 50, -50
    // The label is drawn last, on top of its button, so it shows that the press also acts on what
    // lies inside the button.
    const auto label = [] {
        std::vector<DrawnObject> drawn;
        CollectDrawn(drawn);
        return drawn.back();
    };
    const Vec2 place = button->Owner().Position();
    t.Press({50, -50});
    t.Run(0.05);
    EXPECT_FLOAT_EQ(label().moved.a, 0.96f);
    // Shrinking goes towards the middle of the rectangle and not towards the pivot at its corner,
    // so the middle is mapped onto itself.
    EXPECT_NEAR(label().moved.Apply(Vec2{50, -50} / 108).x, 50 / 108.0f, 1e-5);
    EXPECT_LT(label().light, 0.9f);
    // Only the drawing changes; the object's own position stays as it was.
    EXPECT_EQ(button->Owner().Position(), place);
    t.Release();
    t.Run(0.1);
    EXPECT_EQ(label().moved, Matrix());
    EXPECT_FALSE(label().grey);
    button->interactable = false;
    EXPECT_TRUE(label().grey);
}
