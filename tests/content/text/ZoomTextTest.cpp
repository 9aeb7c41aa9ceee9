/*
 * Steps a counting text frame by frame and checks its value and letter size: large while it
 * counts, normal again once it ends, is stopped or is destroyed. Watch notes each frame before
 * stepping on, so its first entry shows what the call itself did.
 */
#include "content/text/ZoomText.h"

#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "framework/core/MonoManager.h"
#include "support/TestApp.h"

namespace {

struct ZoomTextTest : testing::Test {
    TestApp app;
    Ref<Korvane::MonoManager> runner = SceneObject::Make("MonoManager")->Add<Korvane::MonoManager>();
    Ref<Text> text = SceneObject::Make("text")->Add<Text>();
    std::string seen;

    // Enlarged by 1.2 this gives 43.2, which Watch cuts to 43.
    ZoomTextTest() { text->fontSize = 36; }
    /// What is shown in so many frames, with the size of the letters.
    std::string Watch(int frames) {
        for (seen.clear(); frames > 0; --frames) {
            seen += text->Get() + "@" + std::to_string(static_cast<int>(*text->fontSize)) + " ";
            app.Step();
        }
        return seen;
    }
};

}  // namespace

TEST_F(ZoomTextTest, CountsInLargerLettersAndEndsOnTheTarget) {
    ZoomText zoom(text, 1.2f);
    zoom.Setup(0, 1, 0, "", "/10");
    EXPECT_EQ(text->Get(), "0/10");
    zoom.Zoom(3);
    EXPECT_EQ(Watch(4), "1/10@43 2/10@43 3/10@43 3/10@36 ");
    EXPECT_FALSE(zoom.IsRunning());
    // Steps of -2 from 3 give 1 and then -1, which is held at the target 0.
    zoom.Setup(3, -2, 0, "x", "");
    zoom.Zoom(0);
    EXPECT_EQ(Watch(3), "x1@43 x0@43 x0@36 ");
}

TEST_F(ZoomTextTest, GoesOnToANewTargetAndStopsWhereItIs) {
    ZoomText zoom(text, 1.2f);
    zoom.Setup(0, 1, 0, "", "");
    zoom.Zoom(3);
    EXPECT_EQ(Watch(1), "1@43 ");
    // The text already shows 2 here, and the new target goes on from there instead of from 0.
    zoom.Zoom(5);
    EXPECT_EQ(Watch(2), "3@43 4@43 ");
    zoom.Stop();
    EXPECT_EQ(Watch(2), "5@36 5@36 ");

    auto brief = std::make_unique<ZoomText>(text, 1.2f);
    brief->Setup(0, 1, 0, "", "");
    brief->Zoom(3);
    brief.reset();
    EXPECT_EQ(Watch(2), "1@36 1@36 ");
}

TEST_F(ZoomTextTest, LogsWhatMakesNoSense) {
    EXPECT_THROW(ZoomText({}, 1), Error);
    ZoomText zoom(text, 1);
    zoom.Zoom(3);
    zoom.Setup(5, 1, 1, "", "");
    // From 5 in steps of 1 the target 5 is already reached and 4 never can be; the two calls log
    // one error together.
    zoom.Zoom(5);
    zoom.Zoom(4);
    zoom.Zoom(7);
    // Refused while counting, so the text keeps the 6 of the first step.
    zoom.Setup(0, 1, 1, "", "");
    EXPECT_EQ(text->Get(), "6");
    EXPECT_EQ(app.TakeErrors(),
              (std::vector<std::string>{"not setup yet", "param invalids", "is running, cant setup now"}));
}
