/*
 * Tries small parts of the UI one at a time on an otherwise empty canvas: timers, texts, effects,
 * stored places and colours. Each test makes its own objects, then lets time pass or calls a
 * helper directly and compares the result. Where something moves, it is looked at in between as
 * well as at the end, since the way there is part of what is promised.
 */
#include "engine/time/Clock.h"
#include "engine/ui/Canvas.h"
#include "framework/ui/EffectUtils.h"
#include "framework/ui/RectTransformData.h"
#include "framework/ui/SmallComponents.h"
#include "framework/ui/UITools.h"
#include "framework/util/Objects.h"
#include "support/TestApp.h"

namespace {

struct WidgetsTest : testing::Test {
    TestApp t;
    Ref<SceneObject> canvas = SceneObject::Make("canvas");

    // The member is already made when the body runs, so all objects below it have a canvas from
    // the start.
    WidgetsTest() { canvas->Add<Canvas>(); }
    template <class T>
    Ref<T> Make(const char* name, const Ref<SceneObject>& parent) {
        return SceneObject::Make(name, parent)->Add<T>();
    }
};

}  // namespace

TEST_F(WidgetsTest, SomethingHidesItselfEachTimeItIsShown) {
    const auto object = SceneObject::Make("note", canvas);
    object->Add<DeActiveByTime>();
    for (int i = 0; i < 2; ++i) {
        object->SetActive(true);
        t.Run(0.6);
        // Off and on again after 0.6 s starts the count anew. The note is still there 0.9 s later,
        // 1.5 s after it was first shown, and gone after another 0.2 s. The second round shows
        // that it also works after the note has hidden itself.
        object->SetActive(false);  // counts anew
        object->SetActive(true);
        t.Run(0.9);
        EXPECT_TRUE(object->IsActive());
        t.Run(0.2);
        EXPECT_FALSE(object->IsActive());
    }
}

TEST_F(WidgetsTest, ATextOnABarChangesItsColourWhenTheBarReachesIt) {
    const auto bar = SceneObject::Make("bar", canvas);
    const auto label = Make<Text>("label", bar);
    const auto fill = Make<Image>("fill", bar);
    const auto colours = bar->Add<ChangeColorTextByProgressBar>();
    colours->colorAfter = Color{1, 2, 3, 255};
    // Exactly half already counts as reached, and the last case shows that the colour also goes
    // back when the bar falls.
    for (const auto& [share, colour] : {std::pair{0.49f, Color{}}, {0.5f, Color{1, 2, 3, 255}}, {0.2f, Color{}}}) {
        fill->fill = share;
        t.Step();
        EXPECT_EQ(label->outline->color, colour) << share;
    }
}

TEST_F(WidgetsTest, ARowGivesItsTextsTheWidthTheyNeedUpToALimit) {
    const auto row = SceneObject::Make("row", canvas);
    const auto begin = Make<Text>("txtBegin", row), end = Make<Text>("txtEnd", row);
    const auto dots = row->Add<TextDot>();
    begin->SetText("Members who help others");
    end->SetText("7");
    dots->UpdateUI();
    // The long text is held at the limit of 150, while the short one gets just the width it needs.
    EXPECT_FLOAT_EQ(begin->Owner().Size().x, 150);
    EXPECT_FLOAT_EQ(end->Owner().Size().x, end->PreferredWidth());
}

TEST_F(WidgetsTest, APopEndsAtTheRightSize) {
    const auto object = SceneObject::Make("icon", canvas);
    bool done = false;
    // The object first grows beyond its size, then falls a little below it, and ends at exactly 1.
    // The callback waits for that end and isn't called at the first crossing.
    EffectUtils::ScaleSimple(object, [&] { done = true; });
    t.Run(0.25);
    EXPECT_GT(object->Scale().x, 1.1f);
    t.Run(0.2);
    EXPECT_LT(object->Scale().x, 0.95f);
    EXPECT_FALSE(done);
    t.Run(0.1);
    EXPECT_EQ(object->Scale(), (Vec2{1, 1}));
    EXPECT_TRUE(done);
}

TEST_F(WidgetsTest, ANumberRunsToItsValueInRealTime) {
    const auto text = Make<Text>("coins", canvas);
    Clock::SetScale(0);
    bool done = false;
    // The number has more digits than a float can hold: 123456789 would become 123456792. The
    // comparison at the end would notice such a detour. With the clock scaled to 0, the count has
    // to run in real time.
    UIUtils::OnPlayCountAnimation(0, 123456789, 1, text, "x", [&] { done = true; });
    t.Run(0.5);
    EXPECT_NE(text->Get(), "x123456789");
    t.Run(0.6);
    EXPECT_EQ(text->Get(), "x123456789");
    EXPECT_TRUE(done);
}

TEST_F(WidgetsTest, AStoredPlaceIsTakenWholeOrWhereItHasValues) {
    const auto place = FromJson<Korvane::RectTransformData>(R"({
        "localPosition": {"x": 30, "y": -40, "z": 0}, "size": {"x": 200, "y": 100}, "scale": {"x": 2, "y": 2, "z": 1},
        "rotation": {"x": 0, "y": 0, "z": 90}, "anchorMax": {"x": 0.5, "y": 1}, "anchorMin": {"x": 0.5, "y": 1},
        "pivot": {"x": 0.5, "y": 0.5}})");
    const auto object = SceneObject::Make("grill", canvas);
    place.ApplyToGo(object);
    EXPECT_EQ(object->LocalPosition(), (Vec2{30, -40}));
    EXPECT_EQ(object->Size(), (Vec2{200, 100}));
    EXPECT_EQ(object->Scale(), (Vec2{2, 2}));
    EXPECT_EQ(object->Rotation(), 90);

    // Nothing is set in this one but x, and each number is judged by itself: x becomes 50, while y
    // keeps its -40 and scale and rotation stay as they were.
    Korvane::RectTransformData change;
    change.localPosition.x = 50;
    change.ApplyToGoIfHasValue(object);
    EXPECT_EQ(object->LocalPosition(), (Vec2{50, -40}));
    EXPECT_EQ(object->Scale(), (Vec2{2, 2}));
    EXPECT_EQ(object->Rotation(), 90);
    // Without an object the call logs an error and returns; it doesn't throw.
    place.ApplyToGo({});
    EXPECT_EQ(t.TakeErrors(), std::vector<std::string>{"GO is null"});
}

TEST_F(WidgetsTest, AColourIsReadFromItsFirstSixDigits) {
    // Two hexadecimal digits per channel: 21 is 33, 61 is 97 and A0 is 160. The digits after the
    // sixth aren't taken as alpha, which stays 255.
    EXPECT_EQ(UIUtils::HexToColor("2161A0"), (Color{33, 97, 160, 255}));
    EXPECT_EQ(UIUtils::HexToColor("2161A080"), (Color{33, 97, 160, 255}));
}

TEST_F(WidgetsTest, ComponentsAndCopiesAreNothingForNoObject) {
    const auto button = SceneObject::Make("button");
    EXPECT_FALSE(SafeGetComponent<TapArea>(button));
    // The first call adds the component, and the second finds it and adds no other.
    const auto made = GetOrCreateComponent<TapArea>(button);
    EXPECT_EQ(GetOrCreateComponent<TapArea>(button), made);
    EXPECT_EQ(Instantiate(button, {5, 6}, 90)->LocalPosition(), (Vec2{5, 6}));
    EXPECT_FALSE(GetOrCreateComponent<TapArea>(nullptr));
    EXPECT_FALSE(Instantiate(nullptr));
}
