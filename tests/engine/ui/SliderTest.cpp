/*
 * Checks a slider on a bar of 200 x 40: the values it takes and raises, the handle under a finger,
 * and the width of the fill. The constructor subscribes to Changed, so the values raised by that
 * slider collect in order in one vector.
 */
#include "ui/Slider.h"

#include <gtest/gtest.h>

#include <limits>

#include "support/TestApp.h"
#include "ui/Canvas.h"

using namespace engine;

namespace {

struct SliderTest : testing::Test {
    TestApp t;
    Ref<SceneObject> bar = SceneObject::Make("bar", SceneObject::Make("canvas"));
    Ref<SceneObject> handle = SceneObject::Make("handle", bar);
    Ref<Slider> slider;
    std::vector<float> heard;

    SliderTest() {
        bar->Parent()->Add<Canvas>();
        bar->SetSize({200, 40});
        slider = bar->Add<Slider>();
        slider->Changed.Add([this](float value) { heard.push_back(value); });
    }
};

}  // namespace

TEST_F(SliderTest, ValuesAreClampedAndOnlyChangesAreRaised) {
    // 7 is heard as 1 and -1 as 0, and the second 0.5 is no change. NaN must not be heard, as it
    // would add an entry.
    for (const float value : {0.5f, 0.5f, 7.0f, std::numeric_limits<float>::quiet_NaN(), -1.0f})
        slider->SetValue(value);
    EXPECT_EQ(heard, (std::vector<float>{0.5f, 1, 0}));
}

TEST_F(SliderTest, TheHandleFollowsTheFinger) {
    // The bar runs from -100 to 100, so -50 gives (-50 + 100) / 200 = 0.25. Once pressed, the
    // height of the finger no longer matters.
    t.Press({-50, 0});
    EXPECT_FLOAT_EQ(slider->Value(), 0.25f);
    t.Move({50, 300});
    EXPECT_FLOAT_EQ(slider->Value(), 0.75f);
    EXPECT_FLOAT_EQ(handle->LocalPosition().x, 50);
    t.Move({500, 0});
    t.Release();
    EXPECT_EQ(slider->Value(), 1);
}

TEST_F(SliderTest, TheFillKeepsItsInsetAndItsRoundEnds) {
    const auto fill = SceneObject::Make("fill", bar);
    fill->SetAnchors({0, 0}, {1, 1});
    fill->SetSizeDelta({-8, -8});
    slider = bar->Clone()->Get<Slider>();
    // The fill is 8 narrower than its share of the bar: 0.5 * 200 - 8 = 92. At 0.05 that would be
    // 2, so it stays as wide as it is high, 40 - 8 = 32. Its left edge stays at -96.
    for (const auto& [value, width] : {std::pair{0.5f, 92.0f}, {0.05f, 32.0f}, {1.0f, 192.0f}}) {
        slider->SetValue(value);
        const Rect rect = slider->Owner().Child("fill")->LocalRect();
        EXPECT_FLOAT_EQ(rect.width, width);
        EXPECT_FLOAT_EQ(slider->Owner().Child("fill")->LocalPosition().x + rect.x, -96);
    }
    slider->SetValue(0);
    EXPECT_FALSE(slider->Owner().Child("fill")->IsActive());
}
