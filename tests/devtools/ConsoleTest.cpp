/*
 * Checks the on-screen log console, the switches that choose what is logged, and the message shown
 * after copying. The console collects logged messages, opens by itself on an error and is worked
 * by taps along its lower edge.
 */
#include "devtools/debug/ScreenTextMan.h"
#include "devtools/debug/Toast.h"
#include "engine/base/Error.h"
#include "engine/input/Device.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Text.h"
#include "framework/core/DebugMan.h"
#include "support/GameApp.h"

struct Console : testing::Test {
    Console() {
        const auto object = SceneObject::Make("console");
        // The object stays inactive until the field is set, so that the console starts with
        // message logging already switched on.
        object->SetActive(false);
        const auto console = object->Add<ScreenTextMan>();
        ReadMember(*console, "registerLogMessages", "yes");
        object->SetActive(true);
        app.Step();
    }

    GameApp app;
};

TEST_F(Console, OpensWithErrorsOnly) {
    Log::Warning("the pan is hot");
    EXPECT_FALSE(ScreenTextMan::IsShowing());
    // Fenced catches the exception and logs it, which opens the console with the message and the
    // source file below it.
    Fenced([] { throw Error("the pan burns"); });
    EXPECT_TRUE(ScreenTextMan::IsShowing());
    EXPECT_TRUE(ScreenTextMan::Text().starts_with("\nthe pan burns\nConsoleTest.cpp:")) << ScreenTextMan::Text();
    app.TakeErrors();
}

TEST_F(Console, CopiesClearsAndCloses) {
    Log::Error("the pan burns");
    app.TakeErrors();
    app.Step();
    const std::string text = ScreenTextMan::Text();
    // The three taps share this height: left copies, middle clears but leaves the console open,
    // right closes.
    const float lowest = -525;
    app.TapAt({-640, lowest});
    EXPECT_EQ(Device::Clipboard(), text);
    app.TapAt({0, lowest});
    EXPECT_EQ(ScreenTextMan::Text(), "");
    EXPECT_TRUE(ScreenTextMan::IsShowing());
    app.TapAt({640, lowest});
    EXPECT_FALSE(ScreenTextMan::IsShowing());
}

TEST(DebugMan, ChoosesWhatIsLogged) {
    TestApp app;
    using GlobalKorvanes::DebugMan;
    // Without the component in the scene, the answer is no.
    EXPECT_FALSE(DebugMan::Log_FirebaseStorage());
    const auto switches = SceneObject::Make("switches")->Add<DebugMan>();
    ReadMember(*switches, "log_General", "yes");
    EXPECT_TRUE(DebugMan::Log_FirebaseStorage());
    // The general switch covers the storage messages but not these.
    EXPECT_FALSE(DebugMan::Log_NetMan());
}

TEST(Toast, TellsWhatItCopied) {
    GameApp app;
    const auto field = app.Open("test/Widgets")->GetBelow<InputField>();
    field->SetText("42-A");
    const auto toast = SceneObject::Make("toast")->Add<Toast>();
    app.Step();
    EXPECT_FALSE(Scenes::FindObject("StandInToast"));
    toast->ToAndroidClipBoard(*field);
    EXPECT_EQ(Device::Clipboard(), "42-A");
    EXPECT_TRUE(Scenes::FindObject("StandInToast"));
}
