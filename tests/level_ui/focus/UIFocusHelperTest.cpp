/*
 * Checks the cover that darkens the screen except for holes and tells taps in a hole from taps
 * beside it. Hole builds a focus whose three handlers only count, and the tests tap, let time pass
 * and compare the counts. SetFocusOne starts afresh with one hole, AddOneFocus adds another, and
 * ChangeOldFocusPositionSize moves the one already set.
 */
#include "level_ui/focus/UIFocusHelper.h"

#include "support/LevelApp.h"

struct UIFocusHelperTest : testing::Test {
    LevelApp app;
    Ref<UIFocusHelper> cover = UIFocusHelper::Instance();
    int background = 0, single = 0, twice = 0;

    // Takes the place in the units that TapAt uses, so a test can tap where it put the hole; only
    // the centre is divided, the size is passed on as it is.
    Focus Hole(UIFocusType type, Vec2 at, Vec2 size) {
        return {.type = type,
                .center = at / 108,
                .size = size,
                .onClickBackground = [this] { ++background; },
                .onClick = [this] { ++single; },
                .onDoubleClick = [this] { ++twice; }};
    }
};

TEST_F(UIFocusHelperTest, TellsWhatWasTapped) {
    EXPECT_FALSE(cover->IsActiveFocus());
    cover->SetFocusOne(Hole(UIFocusType::Circle1, {300, 100}, {90, 90}));
    app.Step();
    EXPECT_TRUE(cover->IsActiveFocus());

    app.TapAt({300, 100});
    app.Run(0.4);
    EXPECT_EQ(single, 0);  // another one may follow
    app.Run(0.1);
    EXPECT_EQ(single, 1);

    app.TapAt({300, 100});
    app.Run(0.4);
    // The second tap comes 0.4 s after the first, while that is still held back, so the two count
    // as one double tap and no single one.
    app.TapAt({300, 100});
    app.Run(0.6);
    EXPECT_EQ(single, 1);
    EXPECT_EQ(twice, 1);

    EXPECT_EQ(background, 0);
    app.TapAt({-300, 100});
    EXPECT_EQ(background, 1);

    Focus forOneTap = Hole(UIFocusType::Circle1, {300, 100}, {90, 90});
    // Without a handler for two taps there is nothing to wait for, so the single tap counts at
    // once.
    forOneTap.onDoubleClick = nullptr;
    cover->SetFocusOne(forOneTap);
    app.TapAt({300, 100});
    EXPECT_EQ(single, 2) << "nothing else can follow";

    Focus withoutFrame = Hole(UIFocusType::Circle1, {300, 100}, {90, 90});
    // A hole that isn't shown isn't open either: a tap in its place goes to the background.
    withoutFrame.isShowImage = false;
    cover->SetFocusOne(withoutFrame);
    app.TapAt({300, 100});
    EXPECT_EQ(background, 2);
}

TEST_F(UIFocusHelperTest, TheSecondOfTwoTapsMayComeLateWhenOneDoesNothing) {
    Focus forTwoTaps = Hole(UIFocusType::Circle1, {300, 100}, {90, 90});
    forTwoTaps.onClick = nullptr;
    for (const int before : {0, 1}) {
        cover->SetFocusOne(forTwoTaps);
        app.TapAt({300, 100});
        // Without a handler for one tap the first waits for its partner without the usual limit,
        // here for 20 s.
        app.Run(20);
        EXPECT_EQ(twice, before) << "a tap on the last hole is none on this one";
        app.TapAt({300, 100});
        EXPECT_EQ(twice, before + 1);
        // Leaves a single tap open on this hole. The next round's SetFocusOne must forget it, or
        // the first tap there would already complete a pair.
        app.TapAt({300, 100});
    }
}

TEST_F(UIFocusHelperTest, OpensSeveralHoles) {
    const auto isOpen = [this](const char* frame) { return app.Find("frames")->Child(frame)->IsShown(); };
    cover->SetFocusOne(Hole(UIFocusType::Circle1, {-500, 0}, {90, 90}));
    Focus second = Hole(UIFocusType::Rect1, {300, 100}, {200, 80});
    second.handIndex = UIFocusHandAnim::CLICK;
    cover->AddOneFocus(second);
    EXPECT_TRUE(isOpen("circle1") && isOpen("rect1"));
    app.Run(0.35);
    app.Photo("focus.png");

    // A circle and a rectangle were open side by side above, but a second rectangle takes the
    // place of the first.
    cover->SetFocusOne(Hole(UIFocusType::Rect1, {-500, 0}, {90, 90}));
    cover->AddOneFocus(Hole(UIFocusType::Rect2, {300, 100}, {200, 80}));
    EXPECT_FALSE(isOpen("rect1"));
    EXPECT_TRUE(isOpen("rect2"));
}

TEST_F(UIFocusHelperTest, OpensLaterWhereItsThingHasGone) {
    Focus late = Hole(UIFocusType::Circle1, {300, 100}, {90, 90});
    late.delay = 0.5f;
    cover->SetFocusOne(late);
    // Reaches the focus while its delay still runs, so the hole must open at the new place.
    cover->ChangeOldFocusPositionSize(Hole(UIFocusType::Circle1, {-300, 100}, {90, 90}));
    app.Run(0.6);
    app.TapAt({-300, 100});
    // Long enough for the wait for a second tap to run out.
    app.Run(0.6);
    EXPECT_EQ(single, 1);
}

TEST_F(UIFocusHelperTest, HolesHaveALimit) {
    cover->SetFocusOne(Hole(UIFocusType::Circle1, {}, {600, 100}));
    EXPECT_EQ(app.TakeErrors(), std::vector<std::string>{"Set size dimX >500 : 600"});
}

/// What a background tap sets going isn't tapped by the same tap.
TEST_F(UIFocusHelperTest, ATapCountsOnce) {
    Focus next = Hole(UIFocusType::Rect3, {}, {90, 90});
    Focus first = Hole(UIFocusType::Circle1, {}, {90, 90});
    // Replaces the counting handler, so from here on only the next hole could raise the count. The
    // tap lies outside of both holes and would do so if it were passed on.
    first.onClickBackground = [this, next] { cover->SetFocusOne(next); };
    cover->SetFocusOne(first);
    app.TapAt({-600, 0});
    EXPECT_EQ(background, 0);
}
