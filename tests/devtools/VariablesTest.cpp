/*
 * Checks that tuned values pass from the variables panel to the code through a file. The first app
 * edits and saves a value. A second app on the same data folder then binds variables to their keys
 * by calling Init.
 */
#include "devtools/tuning/ReferenceVariable.h"
#include "devtools/tuning/VariablesMan.h"
#include "engine/input/Device.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Files.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Text.h"
#include "support/TestApp.h"

static void Type(TestApp& app, const char* text) {
    app.Find("variables")->Child(0)->Find("InputField")->Get<InputField>()->SetText(text);
}

TEST(Variables, AreTunedBeforeAnyCodeKnowsThem) {
    TestFolder folder;
    // Both apps use this configuration, so the second one finds what the first one saved.
    AppConfig config = TestApp::DefaultConfig();
    config.data = folder / "data";
    {
        TestApp app(config);
        Files::WriteText(VariablesMan::Filepath(), R"([{"_Key": "speed", "_Value": 1.5}, {"_Key": "", "_Value": 3}])");
        VariablesMan::Show();
        app.Step();
        app.Photo("variables.png");
        EXPECT_EQ(app.Find("variables")->Child(0)->Find("InputField")->Get<InputField>()->Get(), "1.5");
        // This isn't a number, so saving keeps 1.5, as the copy on the clipboard shows.
        Type(app, "fast");
        app.Tap("save");
        EXPECT_NE(Device::Clipboard().find("1.5"), std::string::npos);
        // Saving closes the panel, so it has to be shown again.
        VariablesMan::Show();
        app.Step();
        Type(app, "2.5");
        app.Tap("save");
        EXPECT_FALSE(Scenes::FindObject("variables"));
    }
    TestApp app(config);
    ReferenceVariable speed(1), second(4), other(7);
    // A variable has no value to give before Init, not even its default.
    EXPECT_THROW(speed.GetFloat(), Error);
    speed.Init("speed");
    second.Init("speed");  // what is stored goes to the first one
    other.Init("other");
    // The stored 2.5 is cut to 2 as an integer. Nothing is stored for "other", so it keeps its
    // default of 7.
    EXPECT_EQ(std::tuple(speed.GetFloat(), speed.GetInt(), second.GetFloat(), other.GetFloat()),
              std::tuple(2.5f, 2, 4.0f, 7.0f));
}
