/*
 * Checks the texts that errors carry and the log that is kept during a level. Errors are built
 * from loose values, paths or file contents and compared after the lines about the build are cut
 * off. The log needs a hub in the scene, collects while it is active, and goes to its file when
 * the app is paused.
 */
#include <gtest/gtest.h>

#include "data/config/EncryptUtils.h"
#include "engine/storage/Files.h"
#include "framework/core/ExceptionMan.h"
#include "framework/core/LogMan.h"
#include "framework/core/MonoManager.h"
#include "support/TestApp.h"

using namespace GlobalKorvanes;
using Korvane::LogMan;

namespace {

/// Without the mark of the build at its beginning and the information on the build at its end.
std::string Told(const Error& error) {
    // The search for the end runs backwards, so the same words inside the message would not cut it
    // short.
    const std::string text = error.what(), before = "[LIVE]\n", after = "\n\nRest: 1-1-1\nDate: ";
    const std::size_t end = text.rfind(after);
    EXPECT_EQ(text.find(before), 0u);
    EXPECT_NE(end, std::string::npos) << text;
    // The end is counted from the start of the whole text, so the length of the mark comes off:
    // for the message "x" the end is at 8, and 8 - 7 leaves one character.
    return text.substr(before.size(), end - before.size());
}

}  // namespace

TEST(ExceptionMan, NamesWhatIsToBlame) {
    TestApp app;
    EXPECT_EQ(Told(ExceptionMan::GetException({})), "(Empty log)");
    EXPECT_EQ(Told(ExceptionMan::GetException({"No dish", nullptr, 0, 1})), "No dish | null | 0 | 1 | ");
    EXPECT_EQ(Told(ExceptionMan::GetException_Bundle("a/b", "grill", {"x"})),
              "x |  | \nPath: a/b | \nNeeded asset: grill | ");
    EXPECT_EQ(Told(ExceptionMan::GetException_DeseriError(R"({"fileVersion": "v3"})", "a.json", "line 2")),
              "Deseri fail: line 2 | v3 | a.json | ");
    // There is no such file to read, so the version stays empty while the path is still named.
    EXPECT_EQ(Told(ExceptionMan::GetException_File("none.json", {7})), "7 | \nPath: none.json\nVersion:  | ");
}

TEST(ExceptionMan, FindsTheVersionOfADataFile) {
    TestApp app;
    const std::string whole = R"({"fileVersion": "5/3/2024v2", "rows": []})";
    // The stray comma keeps this from being parsed. The version is then cut out as raw text, from
    // the name of the field to the end, quotes included.
    const std::string broken = R"({"rows": [, "fileVersion": "5/3/2024v2")";
    const std::string enciphered = EncryptUtils::EncryptStringDefault(whole);
    EXPECT_EQ(ExceptionMan::FileVersionFromFileContent(whole, true), "5/3/2024v2");
    EXPECT_EQ(ExceptionMan::FileVersionFromFileContent(broken, true), R"(fileVersion": "5/3/2024v2")");
    EXPECT_EQ(ExceptionMan::FileVersionFromFileContent(enciphered, true), "5/3/2024v2");
    // With the flag off the enciphered text is not deciphered, and the result is empty rather than
    // an error.
    EXPECT_EQ(ExceptionMan::FileVersionFromFileContent(enciphered, false), "");
}

TEST(LogMan, KeepsTheLogOfALevelAndWritesItWhenThePlayerLeaves) {
    TestApp app;
    SceneObject::Make("hub")->Add<Korvane::MonoManager>();
    const auto log = SceneObject::Make("log")->Add<LogMan>();
    app.Step();

    Log::Info("before the level");
    log->SetIsActive(true);
    // Switching on twice must not listen twice, or the warning below would be entered two times.
    log->SetIsActive(true);
    log->StateContentCmd = [] { return " paused"; };
    App::Paused->Raise(true);
    // The line logged before the log was active does not count, so there is nothing to write yet.
    EXPECT_FALSE(Files::Exists(log->LogFilepath()));

    Log::Warning("the pan is hot");
    Log::Info("the atlasRequested wasn't listened to");
    App::Paused->Raise(false);
    // Coming back writes nothing even though a warning is waiting; leaving does.
    EXPECT_FALSE(Files::Exists(log->LogFilepath()));
    App::Paused->Raise(true);
    const std::string& text = log->Text();
    EXPECT_EQ(log->ReloadFromFile(), text);
    EXPECT_EQ(text.find("[Warning] paused\nthe pan is hot\nDiagnosticsTest.cpp:"), 0u);
    EXPECT_TRUE(text.ends_with("\n----------------------\n\n"));
    // The last mark stands at the very beginning, so there is no second warning behind it.
    EXPECT_EQ(text.rfind("[Warning]"), 0u) << "one entry";

    log->SetIsActive(false);
    log->Clear();
    Log::Info("after the level");
    EXPECT_EQ(log->Text(), "");
}

TEST(LogMan, NeedsSomebodyToTellWhenThePlayerLeaves) {
    TestApp app;
    const auto log = SceneObject::Make("log")->Add<LogMan>();
    app.Step();
    // Without a hub the component is gone after the first step, which the empty reference shows,
    // and one error is reported.
    EXPECT_FALSE(log);
    EXPECT_EQ(app.TakeErrors().size(), 1u);
}
