/*
 * Checks the lookup of texts in a small content folder with a full English file and a German one
 * that has just "hello". The files are written before the app starts with that folder. Two
 * counters then follow the changes of language and the log messages about an unknown term.
 */
#include "ui/Terms.h"

#include <gtest/gtest.h>

#include "base/Log.h"
#include "storage/Files.h"
#include "support/TestApp.h"

using namespace engine;

TEST(TermsTest, TextsFollowTheLanguageAndFallBackToEnglish) {
    const TestFolder content;
    Files::WriteText(content / "index.json", R"({"assets": [{"name": "texts/en", "kind": "text", "file": "en.json"},
                                                            {"name": "texts/de", "kind": "text", "file": "de.json"}]})");
    Files::WriteText(content / "en.json", R"({"hello": "Hello {[WHO]}, {[WHO]}!", "yes": "Yes", "empty": ""})");
    Files::WriteText(content / "de.json", R"({"hello": "Hallo {[WHO]}"})");
    AppConfig config = TestApp::DefaultConfig();
    config.content = content.path;
    TestApp app(config);
    int changes = 0;
    Terms::Changed->Add([&] { ++changes; });
    int told = 0;
    Log::Written->Add([&](const Log::Entry& entry) { told += entry.text.find("no such term") != std::string::npos; });

    const auto expect = [](std::string_view hello) {
        // The value contains a placeholder itself and must come out as it is, not be filled in
        // again.
        EXPECT_EQ(Terms::Translate("hello", {{"WHO", "{[WHO]}x"}}), hello);
        EXPECT_EQ(Terms::Translate("yes"), "Yes");
        // An empty text counts as none, so the key comes back.
        EXPECT_EQ(Terms::Translate("empty"), "empty");
        EXPECT_EQ(Terms::Translate("no such term"), "no such term");
        EXPECT_TRUE(Terms::Known("yes"));
        EXPECT_FALSE(Terms::Known("Yes"));
    };
    expect("Hello {[WHO]}x, {[WHO]}x!");
    Terms::SetLanguage("de");
    expect("Hallo {[WHO]}x");
    Terms::SetLanguage("fr");
    // There is no such language: the old one stays, and one error is logged.
    EXPECT_EQ(Terms::Language(), "de");
    EXPECT_EQ(app.TakeErrors().size(), 1u);
    Terms::SetLanguage("de");
    Terms::SetLanguage("en");
    expect("Hello {[WHO]}x, {[WHO]}x!");
    // To "de" and back to "en"; choosing the current language again is no change. The unknown term
    // was looked up three times but logged once.
    EXPECT_EQ(changes, 2);
    EXPECT_EQ(told, 1);
}
